#include "movies/sounds/Recording.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <stdexcept>
#include <vorbis/vorbisenc.h>

namespace sounds {

namespace {

/// Packs a recording into an Ogg Vorbis stream.
class Packer {
public:
	Packer(std::ofstream &file, int channels, double quality) : file(file)
	{
		vorbis_info_init(&info);
		if (vorbis_encode_init_vbr(&info, channels, rate, float(quality)) != 0)
			throw std::runtime_error("This sound can't be packed.");
		vorbis_comment_init(&comment);
		vorbis_analysis_init(&analysis, &info);
		vorbis_block_init(&analysis, &block);
		ogg_stream_init(&stream, 1);
		ogg_packet header[3];
		vorbis_analysis_headerout(&analysis, &comment, &header[0], &header[1], &header[2]);
		for (ogg_packet &packet : header)
			ogg_stream_packetin(&stream, &packet);
		writePages(true);
	}

	~Packer()
	{
		ogg_stream_clear(&stream);
		vorbis_block_clear(&block);
		vorbis_dsp_clear(&analysis);
		vorbis_comment_clear(&comment);
		vorbis_info_clear(&info);
	}

	Packer(const Packer &) = delete;
	Packer &operator=(const Packer &) = delete;

	void pack(const std::vector<const std::vector<float> *> &channels)
	{
		constexpr std::size_t portion = 4096;
		const std::size_t length = channels.front()->size();
		for (std::size_t from = 0; from < length; from += portion) {
			const std::size_t count = std::min(portion, length - from);
			float **buffer = vorbis_analysis_buffer(&analysis, int(count));
			for (std::size_t channel = 0; channel < channels.size(); ++channel)
				std::copy_n(channels[channel]->begin() + from, count, buffer[channel]);
			vorbis_analysis_wrote(&analysis, int(count));
			writeBlocks();
		}
		vorbis_analysis_wrote(&analysis, 0);
		writeBlocks();
	}

private:
	void writeBlocks()
	{
		while (vorbis_analysis_blockout(&analysis, &block) == 1) {
			vorbis_analysis(&block, nullptr);
			vorbis_bitrate_addblock(&block);
			ogg_packet packet;
			while (vorbis_bitrate_flushpacket(&analysis, &packet)) {
				ogg_stream_packetin(&stream, &packet);
				writePages(false);
			}
		}
	}

	void writePages(bool all)
	{
		ogg_page page;
		while (all ? ogg_stream_flush(&stream, &page) : ogg_stream_pageout(&stream, &page)) {
			file.write(reinterpret_cast<const char *>(page.header), page.header_len);
			file.write(reinterpret_cast<const char *>(page.body), page.body_len);
		}
	}

	std::ofstream &file;
	vorbis_info info;
	vorbis_comment comment;
	vorbis_dsp_state analysis;
	vorbis_block block;
	ogg_stream_state stream;
};

}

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
	std::ofstream file(path, std::ios::binary);
	Packer packer(file, channels, quality);
	if (channels == 1)
		packer.pack({&left});
	else
		packer.pack({&left, &right});
	if (!file.flush())
		throw std::runtime_error("The sound " + path.string() + " can't be written.");
}

}
