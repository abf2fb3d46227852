/*
 * Changes two channels in place, from folding the end into the beginning to cutting off silence,
 * and writes them to a file. Balance first brings the average to a fixed height and then leaves it
 * to hold to lower the surroundings of peaks that stand too high. Hold and clear treat the end as
 * the neighbour of the beginning, as in a recording that goes round. Encode fills a fresh file,
 * which write opens again to count what arrived.
 */
#include "movies/sounds/Recording.h"

#include "movies/InPlace.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>
#include <sndfile.hh>
#include <stdexcept>

namespace sounds {

void Recording::close(double seconds)
{
	const auto length = std::size_t(seconds * rate);
	for (Sound *channel : {&left, &right}) {
		// With a length of 100, the value at 130 is added to the one at 30, and so is the one at
		// 230. A channel that is too short gets silence from resize.
		for (std::size_t moment = length; moment < channel->size(); ++moment)
			(*channel)[moment % length] += (*channel)[moment];
		channel->resize(length);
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

void Recording::clear()
{
	constexpr double from = 1400;
	constexpr float more = 0.9f;
	// This comes to about 0.18: at each value, low covers that share of its distance to the sound.
	// What it can't follow is high, and 0.9 of that is added once more.
	const auto follows = float(1 - std::exp(-2 * std::numbers::pi * from / rate));
	for (Sound *channel : {&left, &right}) {
		// The end goes on in the beginning.
		float low = channel->back();
		for (float &value : *channel) {
			low += follows * (value - low);
			value += more * (value - low);
		}
	}
}

void Recording::balance()
{
	constexpr double average = 0.118;
	double energy = 0;
	for (const Sound *channel : {&left, &right})
		for (const float value : *channel)
			energy += double(value) * value;
	const double now = std::sqrt(energy / double(left.size() + right.size()));
	for (Sound *channel : {&left, &right})
		for (float &value : *channel)
			value *= float(average / now);
	hold(0.8f);
}

void Recording::hold(float highest)
{
	// The hand is on the knob for some steps before and after each peak, and turns it gradually.
	constexpr std::size_t step = rate / 200;
	constexpr std::size_t slow = 10;
	const std::size_t steps = left.size() / step + 1;
	// Both channels share one factor a step, so a peak on one side doesn't shift the sound to the
	// other. Silence divides to infinity and leaves the 1.
	std::vector<float> needed(steps, 1);
	for (const Sound *channel : {&left, &right})
		for (std::size_t moment = 0; moment < channel->size(); ++moment)
			needed[moment / step] = std::min(needed[moment / step], highest / std::abs((*channel)[moment]));

	const auto around = [steps](const std::vector<float> &values, std::size_t at, std::size_t reach) {
		std::vector<float> found;
		// Adding steps first keeps the unsigned numbers from falling below zero near the
		// beginning.
		for (std::size_t near = at + steps - reach; near <= at + steps + reach; ++near)
			found.push_back(values[near % steps]);
		return found;
	};
	std::vector<float> held(steps);
	// The minimum reaches one step farther than the mean below, because each moment lies between
	// two turned values. A peak of 1.6 in step 50 needs 0.5: held is at most 0.5 from 39 to 61,
	// and so are the means at 50 and 51, taken over 40 to 60 and 41 to 61.
	for (std::size_t at = 0; at < steps; ++at)
		held[at] = std::ranges::min(around(needed, at, slow + 1));
	std::vector<float> turned(steps + 1);
	for (std::size_t at = 0; at <= steps; ++at) {
		const std::vector<float> near = around(held, at % steps, slow);
		turned[at] = std::accumulate(near.begin(), near.end(), 0.0f) / float(near.size());
	}
	for (Sound *channel : {&left, &right})
		for (std::size_t moment = 0; moment < channel->size(); ++moment) {
			const std::size_t at = moment / step;
			(*channel)[moment] *= std::lerp(turned[at], turned[at + 1], float(moment % step) / step);
		}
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
	movies::putInPlace(path, [&](const std::filesystem::path &fresh) {
		encode(fresh, channels, quality);
		// Nobody tells what fails as a file is closed.
		if (SndfileHandle(fresh).frames() != sf_count_t(left.size()))
			throw std::runtime_error("The sound " + path.string() + " can't be written whole.");
	});
}

void Recording::encode(const std::filesystem::path &path, int channels, double quality) const
{
	SndfileHandle file(path, SFM_WRITE, SF_FORMAT_OGG | SF_FORMAT_VORBIS, channels, rate);
	file.command(SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
	constexpr std::size_t atOnce = 4096;
	for (std::size_t from = 0; from < left.size() && !file.error(); from += atOnce) {
		Sound heard;
		for (std::size_t moment = from; moment < std::min(left.size(), from + atOnce); ++moment) {
			heard.push_back(left[moment]);
			if (channels == 2)
				heard.push_back(right[moment]);
		}
		// The count is one of single values, so it is twice the moments when there are two
		// channels.
		file.write(heard.data(), sf_count_t(heard.size()));
	}
	if (file.error())
		throw std::runtime_error("The sound " + path.string() + " can't be written: " + file.strError());
}

}
