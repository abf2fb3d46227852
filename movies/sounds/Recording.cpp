#include "movies/sounds/Recording.h"

#include <algorithm>
#include <cmath>
#include <sndfile.hh>
#include <stdexcept>

namespace sounds {

void Recording::close(double seconds)
{
	const auto length = std::size_t(seconds * rate);
	for (Sound *channel : {&left, &right}) {
		for (std::size_t moment = length; moment < channel->size(); ++moment)
			(*channel)[moment % length] += (*channel)[moment];
		channel->resize(length);
		// A file doesn't know that its end meets its beginning, and would leap there. Nobody hears so short a breath.
		constexpr std::size_t breath = rate / 100;
		for (std::size_t moment = 0; moment < breath; ++moment) {
			const float loudness = float(moment) / breath;
			(*channel)[moment] *= loudness;
			(*channel)[length - 1 - moment] *= loudness;
		}
	}
}

void Recording::level(double peak)
{
	float loudest = 0;
	for (const Sound *channel : {&left, &right})
		for (float value : *channel)
			loudest = std::max(loudest, std::abs(value));
	for (Sound *channel : {&left, &right})
		for (float &value : *channel)
			value *= float(peak) / loudest;
}

void Recording::balance()
{
	constexpr double average = 0.058;
	constexpr double highest = 0.7;
	double energy = 0;
	float loudest = 0;
	for (const Sound *channel : {&left, &right})
		for (const float value : *channel) {
			energy += double(value) * value;
			loudest = std::max(loudest, std::abs(value));
		}
	const double now = std::sqrt(energy / double(left.size() + right.size()));
	level(std::min(highest, loudest * average / now));
}

void Recording::trim()
{
	constexpr float audible = 0.0004f;
	std::size_t length = left.size();
	while (length > 0 && std::max(std::abs(left[length - 1]), std::abs(right[length - 1])) < audible)
		--length;
	left.resize(length);
	right.resize(length);
}

void Recording::write(const std::filesystem::path &path, int channels, double quality) const
{
	SndfileHandle file(path, SFM_WRITE, SF_FORMAT_OGG | SF_FORMAT_VORBIS, channels, rate);
	file.command(SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
	for (std::size_t moment = 0; moment < left.size() && !file.error(); ++moment) {
		const float both[] = {left[moment], right[moment]};
		file.writef(both, 1);
	}
	if (file.error())
		throw std::runtime_error("The sound " + path.string() + " can't be written: " + file.strError());
}

}
