#pragma once

#include "device/Device.h"

namespace device {

/// Hands links to whatever the player has chosen for web pages and mails.
class SystemBrowser : public Browser {
public:
	void open(const std::string &link) override;
};

}
