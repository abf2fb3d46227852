#pragma once

#include "device/Device.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace app {

/// Tells the time by a server's clock, so that nobody gains a day by turning the phone's. Without a server's address
/// the phone's must do.
class TimeServer {
public:
	struct Answers {
		/// Seconds since 1970.
		std::function<void(std::int64_t now)> time = {};
		/// No network, an error of the server, a reply that is no time, or a clock that was never set.
		std::function<void()> failed = {};
	};

	TimeServer(device::Device &device, std::string address) : device(device), address(std::move(address)) {}

	/// Letting go of the transfer calls the question off. The phone's own clock answers before this returns.
	[[nodiscard]] std::unique_ptr<device::Transfer> gettime(Answers answers) const;

private:
	device::Device &device;
	std::string address;
};

}
