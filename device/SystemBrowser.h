#pragma once

#include "device/Device.h"

#include <utility>

namespace device {

/// Hands links to whatever the player has chosen for web pages and mails.
class SystemBrowser : public Browser {
public:
	void open(const std::string &link) override;
	/// Whether the player has left for a page since the last time.
	bool hasOpened() { return std::exchange(opened, false); }

private:
	bool opened = false;
};

}
