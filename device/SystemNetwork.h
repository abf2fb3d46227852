#pragma once

#include "device/Device.h"

namespace device {

/// Whether this machine has a way out.
class SystemNetwork : public Network {
public:
	bool connected() override;
};

}
