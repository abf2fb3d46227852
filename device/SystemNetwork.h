#pragma once

#include "device/Device.h"

namespace device {

/// Whether this machine has a way out.
class SystemNetwork : public Network {
public:
	/// All that the game needs is on this machine, so that it never counts as cut off.
	bool needsNoneOutside = false;

	bool connected() override;
};

}
