#pragma once

#include "device/Device.h"

#include <list>

namespace device {

/// Transfers by HTTP and HTTPS. Each runs in a thread of its own, so that nothing on the screen ever waits for it.
class CurlHttp : public Http {
public:
	/// The news are that there is something to deliver. They come from another thread.
	explicit CurlHttp(std::function<void()> news);
	~CurlHttp() override;

	std::unique_ptr<Transfer> get(const std::string &address, Answers answers) override;
	/// Gives the answers that have come in since the last time.
	void deliver();

private:
	class Exchange;

	std::function<void()> news;
	std::list<std::shared_ptr<Exchange>> exchanges;
};

}
