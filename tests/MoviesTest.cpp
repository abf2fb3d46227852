/*
 * Opens a movie whose check blocks, lets go of it, and expects a second one to open all the same.
 */
#include "device/Movies.h"
#include "tests/Patience.h"

#include <atomic>
#include <future>
#include <gtest/gtest.h>

TEST(MoviesTest, NobodyWaitsForAMovieThatWasLeft)
{
	std::atomic<bool> news = false;
	std::promise<void> end;
	device::Movies movies([&news] { news = true; });
	const std::string document = "<svg xmlns='http://www.w3.org/2000/svg'/>";
	const auto never = [](const auto &) { ADD_FAILURE() << "The game let go of this movie"; };
	const auto waits = [ended = end.get_future().share()](const auto &) { ended.wait(); };
	auto left = movies.open(document, {.check = waits, .opened = never, .refused = never});
	movies.deliver();
	left.reset();

	bool isOpen = false;
	const auto wanted = movies.open(document, {.opened = [&isOpen](const auto &) { isOpen = true; }});
	EXPECT_TRUE(comes([&] {
		if (news.exchange(false))
			movies.deliver();
		return isOpen;
	}));
	// An EXPECT that fails doesn't leave the test, so this line is reached in either case and a
	// check that still waits can end before movies is destroyed.
	end.set_value();
}
