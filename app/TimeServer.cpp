#include "app/TimeServer.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <string_view>

namespace app {

static std::optional<std::int64_t> readTime(std::string_view reply)
{
	constexpr std::string_view space = " \t\r\n";
	reply = reply.substr(0, reply.find_last_not_of(space) + 1);
	reply.remove_prefix(std::min(reply.find_first_not_of(space), reply.size()));

	std::int64_t time = -1;
	const char *end = reply.data() + reply.size();
	const auto [stop, error] = std::from_chars(reply.data(), end, time);
	return error == std::errc() && stop == end && time >= 0 ? std::optional(time) : std::nullopt;
}

std::unique_ptr<device::Transfer> TimeServer::gettime(Answers answers) const
{
	if (address.empty()) {
		answers.time(device.clock() / 1000);
		return nullptr;
	}
	const std::string question = address + "/games/GetDate1.php?id=" + std::to_string(device.clock());
	const auto done = [answers](const std::string &reply) {
		if (const auto time = readTime(reply))
			answers.time(*time);
		else
			answers.failed();
	};
	return device.http().get(question, {.done = done, .failed = [answers](int) { answers.failed(); }});
}

}
