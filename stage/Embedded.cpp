#include "stage/Embedded.h"

#include <algorithm>
#include <glib.h>
#include <memory>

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

/// A recording may say of itself what it likes, so its packets are counted: silence needs hardly a byte for each.
std::optional<double> secondsOf(std::string_view ogg)
{
	// Nothing has to be stretched on the way to the speakers: a few bytes at 4 Hz would fill the memory.
	constexpr unsigned rate = 44100;
	constexpr std::size_t pageHead = 27;
	constexpr std::size_t firstPacket = pageHead + 1;
	constexpr std::size_t soundHead = 30;
	if (ogg.size() < firstPacket + soundHead || ogg.substr(firstPacket, 7) != "\x01vorbis")
		return {};
	const auto channels = static_cast<unsigned char>(ogg[firstPacket + 11]);
	if (channels < 1 || channels > 2 || wholeNumber(ogg.substr(firstPacket + 12, 4), false) != rate)
		return {};
	const unsigned samples = 1u << (static_cast<unsigned char>(ogg[firstPacket + 28]) >> 4) >> 1;
	double packets = 0;
	for (std::size_t page = 0; page + pageHead <= ogg.size();) {
		const bool beginsAnew = page > 0 && (ogg[page + 5] & 2) != 0;
		if (ogg.substr(page, 4) != "OggS" || beginsAnew)
			return {};
		const std::string_view segments = ogg.substr(page + pageHead, static_cast<unsigned char>(ogg[page + 26]));
		page += pageHead + segments.size();
		for (const unsigned char size : segments) {
			packets += size < 255;
			page += size;
		}
	}
	return packets * samples / rate;
}

std::optional<double> pointsOf(std::string_view reference)
{
	constexpr std::string_view opening = "data:image/png;base64,";
	if (!reference.starts_with(opening))
		return {};
	const std::string head = fromBase64(std::string(reference.substr(opening.size(), 100)));
	if (head.size() < 24 || !head.starts_with("\x89PNG"))
		return {};
	const std::string_view sides = head;
	return double(wholeNumber(sides.substr(16, 4), true)) * wholeNumber(sides.substr(20, 4), true);
}

}
