/*
 * Spoils the movie packaged for level 1 in one way per case and expects a MovieError that names
 * the damage.
 */
#include "engine/MovieCheck.h"
#include "device/TestDevice.h"
#include "levels/Levels.h"

#include <gtest/gtest.h>

/// A level's own movie, with one thing in it that no artist would want.
TEST(MovieCheckTest, NamesWhatALevelCantDoWithout)
{
	const std::string whole = device::TestDevice().packaged("Asset/velto1.svg").value();
	const struct {
		std::string said;
		std::string says;
		const char *fault;
	} cases[] = {
		{" main2 ", " main2:4 ", "share a frame"},
		{"data-on=\"5\"", "data-on=\"5-6\"", "left over"},
		{"href=\"#dial-", "href=\"#nothing-", "too few faces"},
		{"data-frames=\"15\"", "data-frames=\"14\"", "too few faces"},
		{"data-labels=\"a1:2\"", "data-labels=\"a2:2\"", "has no label a1"},
		{"thing-zoom4\" data-frames=\"16\"", "thing-zoom4\" data-frames=\"1\"", "never opens"},
	};
	for (const auto &[said, says, fault] : cases) {
		std::string document = whole;
		// Each place where the text occurs is changed, and the search goes on behind what was put
		// in, so it can't find its own replacement. If the text no longer occurs in the movie, the
		// document stays whole and the case doesn't test its fault.
		for (std::size_t at = 0; (at = document.find(said, at)) != document.npos; at += says.size())
			document.replace(at, said.size(), says);
		try {
			engine::checkMovie(levels::level(1), stage::Movie::read(document));
			ADD_FAILURE() << "It should have said: " << fault;
		} catch (const stage::MovieError &error) {
			EXPECT_NE(std::string(error.what()).find(fault), std::string::npos) << error.what();
		}
	}
}
