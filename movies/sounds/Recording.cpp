#include "movies/sounds/Recording.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <stdexcept>
#include <vorbis/vorbisenc.h>

namespace sounds {

namespace {

/// An echo that feeds itself and grows duller with each round.
class Comb {
public:
	explicit Comb(int delay) : line(delay) {}

	float pass(float in)
	{
		const float out = line[at];
		dulled = out * 0.72f + dulled * 0.28f;
		line[at] = in + dulled * 0.82f;
		at = (at + 1) % line.size();
		return out;
	}

private:
	std::vector<float> line;
	std::size_t at = 0;
	float dulled = 0;
};

/// Scatters echoes without colouring them.
class AllPass {
public:
	explicit AllPass(int delay) : line(delay) {}

	float pass(float in)
	{
		const float held = line[at];
		line[at] = in + held * 0.5f;
		at = (at + 1) % line.size();
		return held - in * 0.5f;
	}

private:
	std::vector<float> line;
	std::size_t at = 0;
};

/// Adds the room's answer. It goes round twice, so that the end rings on into the beginning.
void ring(std::vector<float> &channel, int offset, double share)
{
	std::array combs = {Comb(1557 + offset), Comb(1617 + offset), Comb(1491 + offset), Comb(1422 + offset),
		Comb(1277 + offset), Comb(1356 + offset)};
	std::array passes = {AllPass(225 + offset), AllPass(556 + offset), AllPass(441 + offset)};
	std::vector<float> wet(channel.size());
	for (int round = 0; round < 2; ++round)
		for (std::size_t moment = 0; moment < channel.size(); ++moment) {
			float echo = 0;
			for (Comb &comb : combs)
				echo += comb.pass(channel[moment] * 0.16f);
			for (AllPass &pass : passes)
				echo = pass.pass(echo);
			wet[moment] = echo;
		}
	for (std::size_t moment = 0; moment < channel.size(); ++moment)
		channel[moment] += wet[moment] * float(share);
}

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

void Recording::add(std::size_t moment, double value, double pan)
{
	moment %= left.size();
	left[moment] += float(value * (1 - std::max(0.0, pan)));
	right[moment] += float(value * (1 + std::min(0.0, pan)));
}

void Recording::reverberate(double share)
{
	ring(left, 0, share);
	ring(right, 23, share);
}

void Recording::level(double peak)
{
	double loudest = 0;
	for (std::size_t moment = 0; moment < length(); ++moment)
		loudest = std::max<double>({loudest, std::abs(left[moment]), std::abs(right[moment])});
	for (std::vector<float> *channel : {&left, &right})
		for (float &value : *channel)
			value *= float(peak / loudest);
}

void Recording::write(const std::filesystem::path &path, double quality, bool isMono) const
{
	std::filesystem::create_directories(path.parent_path());
	std::ofstream file(path, std::ios::binary);
	if (isMono)
		Packer(file, 1, quality).pack({&left});
	else
		Packer(file, 2, quality).pack({&left, &right});
	if (!file.flush())
		throw std::runtime_error("The sound " + path.string() + " can't be written.");
}

}
