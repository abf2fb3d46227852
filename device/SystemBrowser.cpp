#include "device/SystemBrowser.h"

#include "device/Links.h"

#include <glib.h>

namespace device {

/// SDL_OpenURL() does the same, but says that all is well where nothing can open a page.
void SystemBrowser::open(const std::string &link)
{
	if (!mayOpen(link))
		return;
	std::string program = "xdg-open";
	std::string page = link;
	char *call[] = {program.data(), page.data(), nullptr};
	if (g_spawn_async(nullptr, call, nullptr, G_SPAWN_SEARCH_PATH, nullptr, nullptr, nullptr, nullptr))
		opened = true;
}

}
