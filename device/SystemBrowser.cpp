#include "device/SystemBrowser.h"

#include "device/Links.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace device {

void SystemBrowser::open(const std::string &link)
{
	std::erase_if(started, [](pid_t opener) { return waitpid(opener, nullptr, WNOHANG) != 0; });
	if (!mayOpen(link))
		return;
	// The link is one argument of the opener and never passes through a shell.
	std::string name = "xdg-open";
	std::string argument = link;
	char *const words[] = {name.data(), argument.data(), nullptr};
	pid_t opener = 0;
	if (posix_spawnp(&opener, name.c_str(), nullptr, nullptr, words, environ) == 0)
		started.push_back(opener);
}

}
