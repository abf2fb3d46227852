#include "device/SystemNetwork.h"

#include <ifaddrs.h>
#include <memory>
#include <net/if.h>
#include <sys/socket.h>

namespace device {

bool SystemNetwork::connected()
{
	ifaddrs *first = nullptr;
	if (getifaddrs(&first) != 0)
		return false;
	const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> all(first, freeifaddrs);
	for (const ifaddrs *one = first; one; one = one->ifa_next) {
		const bool isUp = (one->ifa_flags & IFF_UP) && (one->ifa_flags & IFF_RUNNING);
		const bool hasAddress =
			one->ifa_addr && (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
		if (isUp && hasAddress && !(one->ifa_flags & IFF_LOOPBACK))
			return true;
	}
	return false;
}

}
