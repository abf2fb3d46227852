/*
 * Judges links and addresses by their text alone, without asking the network, and escapes text for
 * queries.
 */
#include "device/Links.h"

#include <algorithm>
#include <array>
#include <glib.h>
#include <memory>
#include <string_view>

namespace device {

bool mayOpen(const std::string &link)
{
	constexpr std::array<std::string_view, 3> kinds = {"https://", "http://", "mailto:"};
	// Signed, the bytes of UTF-8 letters would be negative and count as control characters.
	const bool plain = std::none_of(link.begin(), link.end(), [](unsigned char c) { return c <= ' ' || c == 127; });
	return plain && std::any_of(kinds.begin(), kinds.end(), [&](auto kind) { return link.starts_with(kind); });
}

bool isServer(const std::string &address)
{
	const std::unique_ptr<GUri, void (*)(GUri *)> uri(
		g_uri_parse(address.c_str(), G_URI_FLAGS_NONE, nullptr), g_uri_unref);
	const char *host = uri ? g_uri_get_host(uri.get()) : nullptr;
	return mayOpen(address) && host && *host != '\0' && g_uri_get_port(uri.get()) != 0;
}

std::string encoded(const std::string &text)
{
	// Reserved characters are escaped too: "a&b" becomes "a%26b".
	const std::unique_ptr<char, void (*)(gpointer)> escaped(g_uri_escape_string(text.c_str(), nullptr, false), g_free);
	return escaped.get();
}

}
