#include "engine/Host.h"

#include "device/Links.h"

namespace engine {

using device::encoded;

std::string Pages::shareOnGoogle(const std::string &page) const
{
	return googleShare + "/share?url=" + encoded(page);
}

std::string Pages::shareOnFacebook(const std::string &page, const std::string &title) const
{
	return facebookShare + "/sharer.php?u=" + encoded(page) + "&t=" + encoded(title);
}

std::string Pages::shareOnTwitter(const std::string &page) const
{
	return twitterShare + "/home?status=" + encoded(page);
}

}
