#pragma once

#include "device/Device.h"

#include <sys/types.h>
#include <vector>

namespace device {

/// Hands links to whatever the player has chosen for web pages and mails.
class SystemBrowser : public Browser {
public:
	void open(const std::string &link) override;

private:
	/// Openers that may still be running.
	std::vector<pid_t> started;
};

}
