#include "device/SystemBrowser.h"

#include "device/Links.h"

#include <SDL.h>

namespace device {

void SystemBrowser::open(const std::string &link)
{
	if (mayOpen(link))
		SDL_OpenURL(link.c_str());
}

}
