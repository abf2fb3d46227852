#include "stage/Embedded.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cctype>
#include <cmath>
#include <cstdint>
#include <functional>
#include <glib.h>
#include <memory>
#include <ogg/ogg.h>
#include <utility>

namespace stage {

std::string fromBase64(const std::string &text)
{
	gsize size = 0;
	const std::unique_ptr<guchar, void (*)(gpointer)> bytes(g_base64_decode(text.c_str(), &size), g_free);
	return {reinterpret_cast<const char *>(bytes.get()), size};
}

std::string toBase64(const std::string &bytes)
{
	const std::unique_ptr<char, void (*)(gpointer)> text(
		g_base64_encode(reinterpret_cast<const guchar *>(bytes.data()), bytes.size()), g_free);
	return text.get();
}

/// Reads a whole number of so many bytes.
static unsigned wholeNumber(std::string_view bytes, bool beginsWithHighest)
{
	unsigned number = 0;
	for (std::size_t i = 0; i < bytes.size(); ++i)
		number = number << 8 | static_cast<unsigned char>(bytes[beginsWithHighest ? i : bytes.size() - 1 - i]);
	return number;
}

/// Takes an Ogg file apart with the library that the decoder uses too: what was looked at here is what will be played.
/// False where something is damaged, where a second recording begins, or as soon as a packet isn't welcome.
static bool eachPacket(std::string_view ogg, const std::function<bool(const ogg_packet &)> &isWelcome)
{
	ogg_sync_state file = {};
	ogg_stream_state recording = {};
	const std::unique_ptr<ogg_sync_state, decltype(&ogg_sync_clear)> closesFile(&file, ogg_sync_clear);
	const std::unique_ptr<ogg_stream_state, decltype(&ogg_stream_clear)> endsRecording(&recording, ogg_stream_clear);
	std::ranges::copy(ogg, ogg_sync_buffer(&file, long(ogg.size())));
	ogg_sync_wrote(&file, long(ogg.size()));

	ogg_page page = {};
	ogg_packet packet = {};
	bool isFirst = true;
	while (const int pages = ogg_sync_pageout(&file, &page)) {
		if (pages < 0 || (ogg_page_bos(&page) != 0) != isFirst)
			return false;
		if (std::exchange(isFirst, false))
			ogg_stream_init(&recording, ogg_page_serialno(&page));
		if (ogg_stream_pagein(&recording, &page) != 0)
			return false;
		while (const int packets = ogg_stream_packetout(&recording, &packet))
			if (packets < 0 || !isWelcome(packet))
				return false;
	}
	return true;
}

/// Reads over the lengths of the words that stand for a codebook's entries.
static void skipLengths(oggpack_buffer &bits, long entries)
{
	constexpr int length = 5;
	const bool isOrdered = oggpack_read(&bits, 1) == 1;
	if (isOrdered) {
		// It counts how many have each length, from the shortest on.
		oggpack_adv(&bits, length);
		for (long alike = 0; alike >= 0 && entries > 0; entries -= alike)
			alike = oggpack_read(&bits, std::bit_width(std::uint32_t(entries)));
		return;
	}
	const bool isSparse = oggpack_read(&bits, 1) == 1;
	for (; entries > 0; --entries)
		if (!isSparse || oggpack_read(&bits, 1) == 1)
			oggpack_adv(&bits, length);
}

/// Reads over a codebook. False where it is damaged, or the decoder would unfold it to more values than there is room.
static bool skipCodebook(oggpack_buffer &bits, double &room)
{
	constexpr long sign = 0x564342;
	const bool isSigned = oggpack_read(&bits, 24) == sign;
	const long dimensions = oggpack_read(&bits, 16);
	const long entries = oggpack_read(&bits, 24);
	room -= double(entries) * double(dimensions);
	if (!isSigned || dimensions < 1 || entries < 1 || room < 0)
		return false;

	skipLengths(bits, entries);
	const long kind = oggpack_read(&bits, 4);
	if (kind == 0)
		return true;
	oggpack_adv(&bits, 2 * 32);
	const long valueBits = oggpack_read(&bits, 4) + 1;
	oggpack_adv(&bits, 1);
	// The values of a lattice are told once for all dimensions.
	const long edge = long(std::pow(entries, 1.0 / double(dimensions)) + 1e-9);
	oggpack_adv(&bits, int((kind == 1 ? edge : entries * dimensions) * valueBits));
	return kind <= 2;
}

/// A few bytes may speak of books that fill the memory, or more than the decoder's thread can hold.
static bool hasFairCodebooks(const ogg_packet &setup)
{
	// Whatever the quality, our own encoder writes no more than 64,000 values.
	double room = 100'000;
	oggpack_buffer bits = {};
	oggpack_readinit(&bits, setup.packet, int(setup.bytes));
	oggpack_adv(&bits, 7 * 8);
	for (long books = oggpack_read(&bits, 8) + 1; books > 0; --books)
		if (!skipCodebook(bits, room))
			return false;
	return true;
}

/// Nothing has to be stretched on the way to the speakers: a few bytes at 4 Hz would fill the memory.
static constexpr unsigned rate = 44100;

/// How many moments a packet brings at most. None where the recording isn't made for these speakers.
static unsigned momentsInPacket(const ogg_packet &head)
{
	const std::string_view bytes(reinterpret_cast<const char *>(head.packet), std::size_t(head.bytes));
	if (bytes.size() < 30 || !bytes.starts_with("\x01vorbis") || wholeNumber(bytes.substr(12, 4), false) != rate)
		return 0;
	const int channels = head.packet[11];
	return channels == 1 || channels == 2 ? 1u << (head.packet[28] >> 4) >> 1 : 0;
}

/// A recording may say of itself what it likes, so its packets are counted: silence needs hardly a byte for each.
std::optional<double> secondsOf(std::string_view ogg)
{
	unsigned moments = 0;
	double packets = 0;
	const bool isWhole = eachPacket(ogg, [&](const ogg_packet &packet) {
		++packets;
		if (packets == 1)
			moments = momentsInPacket(packet);
		return packets == 3 ? hasFairCodebooks(packet) : moments > 0;
	});
	if (!isWhole || packets < 3)
		return {};
	return packets * moments / rate;
}

static constexpr std::string_view pictureOpening = "data:image/png;base64,";

std::optional<std::string> readPicture(std::string_view reference)
{
	constexpr std::string_view beginning("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16);
	constexpr std::size_t headSize = 33;
	constexpr std::array pieces = {"PLTE", "tRNS", "IDAT", "IEND"};
	if (!reference.starts_with(pictureOpening))
		return {};
	std::string text(reference.substr(pictureOpening.size()));
	std::erase_if(text, [](unsigned char c) { return std::isspace(c); });
	const std::string bytes = fromBase64(text);
	const std::string_view all = bytes;
	// What isn't Base64 through and through means something else to everybody.
	if (toBase64(bytes) != text || !all.starts_with(beginning) || all.size() < headSize)
		return {};

	std::string own(all.substr(0, headSize));
	for (std::size_t at = headSize; at + 8 <= all.size();) {
		const std::size_t size = std::size_t(12) + wholeNumber(all.substr(at, 4), true);
		if (std::ranges::find(pieces, all.substr(at + 4, 4)) != pieces.end())
			own += all.substr(at, size);
		at += size;
	}
	return std::string(pictureOpening) + toBase64(own);
}

double pointsOf(std::string_view picture)
{
	if (picture.empty())
		return 0;
	const std::string head = fromBase64(std::string(picture.substr(pictureOpening.size(), 32)));
	const std::string_view sides = std::string_view(head).substr(16);
	return double(wholeNumber(sides.substr(0, 4), true)) * wholeNumber(sides.substr(4, 4), true);
}

}
