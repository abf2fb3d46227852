#pragma once

#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <string>

namespace device {

/// What a text says, whichever editor saved it: without the mark that some put before it, and with plain line ends.
/// This header stands alone, so that music isn't played anew whenever something else in this folder changes.
inline std::string readText(const std::filesystem::path &file)
{
	std::ifstream saved(file, std::ios::binary);
	if (saved.peek(); !saved)
		throw std::runtime_error(file.string() + " can't be read.");
	std::string text(std::istreambuf_iterator<char>(saved), {});
	if (text.starts_with("\xEF\xBB\xBF"))
		text.erase(0, 3);
	for (std::size_t at = 0; (at = text.find('\r', at)) != text.npos; ++at) {
		text[at] = '\n';
		if (text[at + 1] == '\n')
			text.erase(at + 1, 1);
	}
	return text;
}

}
