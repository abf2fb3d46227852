/*
 * Gets the time from the server or, without an address, from the device, and passes both through
 * tell, which calls exactly one of the two answers.
 */
#include "app/TimeServer.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <optional>
#include <string_view>

namespace app {

static std::optional<std::int64_t> readTime(std::string_view reply)
{
	constexpr std::string_view space = " \t\r\n";
	// For a blank reply find_last_not_of gives npos, and npos + 1 wraps to 0, which leaves an
	// empty text. The std::min below then keeps remove_prefix within it.
	reply = reply.substr(0, reply.find_last_not_of(space) + 1);
	reply.remove_prefix(std::min(reply.find_first_not_of(space), reply.size()));

	std::int64_t time = 0;
	const char *end = reply.data() + reply.size();
	const auto [stop, error] = std::from_chars(reply.data(), end, time);
	// The number must fill the whole reply: "17x" stops before the end and counts as no time.
	return error == std::errc() && stop == end ? std::optional(time) : std::nullopt;
}

/// A clock that shows a time before the game was made hasn't been set yet, and tells nothing.
static void tell(const TimeServer::Answers &answers, std::optional<std::int64_t> now)
{
	using namespace std::chrono;
	constexpr std::int64_t gameMade = seconds(sys_days(2026y / 1 / 1).time_since_epoch()).count();
	// An empty optional compares less than any value, so an unreadable reply ends in failed too.
	if (now >= gameMade)
		answers.time(*now);
	else
		answers.failed();
}

std::unique_ptr<device::Transfer> TimeServer::gettime(Answers answers) const
{
	if (address.empty()) {
		tell(answers, device.clock() / 1000);
		return nullptr;
	}
	const std::string question = address + "/games/GetDate1.php?id=" + std::to_string(device.clock());
	const auto done = [answers](const std::string &reply) { tell(answers, readTime(reply)); };
	return device.http().get(question, {.done = done, .failed = [answers](int) { answers.failed(); }});
}

}
