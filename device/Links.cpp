#include "device/Links.h"

#include <algorithm>
#include <array>
#include <string_view>

namespace device {

bool mayOpen(const std::string &link)
{
	constexpr std::array<std::string_view, 3> kinds = {"https://", "http://", "mailto:"};
	const bool plain = std::none_of(link.begin(), link.end(), [](unsigned char c) { return c <= ' ' || c == 127; });
	return plain && std::any_of(kinds.begin(), kinds.end(), [&](auto kind) { return link.starts_with(kind); });
}

std::string encoded(const std::string &text)
{
	constexpr std::string_view digits = "0123456789ABCDEF";
	constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
	std::string result;
	for (const unsigned char c : text) {
		if (plain.find(char(c)) != plain.npos)
			result += char(c);
		else
			result += {'%', digits[c / 16], digits[c % 16]};
	}
	return result;
}

}
