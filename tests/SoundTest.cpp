/*
 * Takes recordings out of the packaged movies, plays them through Playback into plain vectors and
 * measures the values. Effects and whole pieces of music go through hear, which plays a recording
 * once to its end. The later tests drive a Playback that goes on forever by hand, past the end of
 * the recording, through fade and through rest. Values of left and right take turns, so lengths
 * and places count both sides.
 */
#include "device/Package.h"
#include "device/Playback.h"
#include "stage/Movie.h"

#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>
#include <map>

using device::Playback;

/// Listens to the recordings that the movies bring, as they reach the speakers.
class SoundTest : public testing::Test {
protected:
	static device::Sounds::Recording recording(const std::string &movie, const std::string &name)
	{
		return stage::Movie::read(device::readWhole(device::packageFolder() / movie).value())->sound(name);
	}

	/// All values of a recording, left and right in turn.
	static std::vector<float> hear(const std::string &movie, const std::string &name)
	{
		// The last argument is 1 throughout these tests, and the recording is played once, as
		// otherwise the loop below wouldn't end.
		Playback playback(recording(movie, name), Playback::Times::once, 1);
		std::vector<float> values;
		while (!playback.isOver()) {
			// The new values are zero, so the sound is mixed into silence. Growing may move the
			// vector, which is why the span is made anew each time round.
			values.resize(values.size() + atOnce);
			playback.mixInto(std::span(values).last(atOnce));
		}
		return values;
	}

	/// Values that are heard at once. What is heard ends with some silence, so that their number comes out even.
	static constexpr std::size_t atOnce = 2000;

	// Looks at values from "from" up to but without "to", which must not lie beyond the end. An
	// empty range gives 0.
	static float loudest(const std::vector<float> &values, std::size_t from, std::size_t to)
	{
		float loudest = 0;
		for (std::size_t index = from; index < to; ++index)
			loudest = std::max(loudest, std::abs(values[index]));
		return loudest;
	}

	/// The greatest leap from one moment to the next.
	static float steepest(std::span<const float> values)
	{
		float steepest = 0;
		// The value before on the same side is two places back. Comparing direct neighbours would
		// measure the difference between left and right.
		for (std::size_t index = 2; index < values.size(); ++index)
			steepest = std::max(steepest, std::abs(values[index] - values[index - 2]));
		return steepest;
	}

	static constexpr std::size_t second = 2 * Playback::rate;
	static constexpr float quiet = 0.01f;
};

TEST_F(SoundTest, EffectsAreShortAndEndInSilence)
{
	// Limits in seconds. For arrowsnd, 0.5 times second is as many values as rate, since a second
	// holds both sides. The silence that hear adds to fill its last block counts, too.
	const std::map<std::string, double> longest = {
		{"arrowsnd", 0.5}, {"click", 0.2}, {"itemcollect", 2.5}, {"slide", 1.2}};
	// One level for each material.
	for (const char *movie : {"Asset/velto1.svg", "Asset/velto7.svg", "Asset/velto8.svg", "Asset/velto9.svg",
			 "Asset/velto14.svg", "Asset/velto15.svg", "Asset/velto22.svg"})
		for (const auto &[name, seconds] : longest) {
			const std::vector<float> values = hear(movie, name);
			// This has to stop the test, as the check of the last 100 values below subtracts from
			// the size.
			ASSERT_GT(values.size(), 1000U) << movie << ' ' << name;
			EXPECT_LT(double(values.size()), seconds * second) << name;
			EXPECT_GT(loudest(values, 0, values.size()), 0.1) << name;
			EXPECT_LT(loudest(values, 0, values.size()), 0.99) << name;
			EXPECT_LT(loudest(values, values.size() - 100, values.size()), quiet) << name;
		}
}

TEST_F(SoundTest, MusicIsLongAndNeverStops)
{
	std::vector<std::string> movies = {"brinmoor.svg"};
	for (int level = 12; level <= 22; ++level)
		movies.push_back("Asset/velto" + std::to_string(level) + ".svg");
	for (const std::string &movie : movies) {
		const std::vector<float> values = hear(movie, "soundBg");
		ASSERT_GT(values.size(), 180 * second) << movie;
		EXPECT_LT(loudest(values, 0, values.size()), 0.99) << movie;
		// The music is cut into pieces of three seconds, and each must hold at least one value
		// above quiet. A shorter rest at the end isn't looked at.
		for (std::size_t from = 0; from + 3 * second < values.size(); from += 3 * second)
			EXPECT_GT(loudest(values, from, from + 3 * second), quiet)
				<< movie << " stops after " << from / second << " s";
	}
}

TEST_F(SoundTest, MusicGoesRoundWithoutATick)
{
	const char *movie = "Asset/velto22.svg";
	// hear rounds up to blocks of atOnce, so this may be a little longer than the recording
	// itself.
	const std::size_t length = hear(movie, "soundBg").size();
	Playback music(recording(movie, "soundBg"), Playback::Times::forever, 1);
	std::vector<float> values(length + 2 * second);
	music.mixInto(values);
	EXPECT_FALSE(music.isOver());
	// A second after the first round has ended, the second round must be heard.
	EXPECT_GT(loudest(values, length + second, values.size()), quiet);
	const std::span seam = std::span(values).subspan(length - atOnce, atOnce);
	EXPECT_LE(steepest(seam), steepest(std::span(values).subspan(length - second, second)));
}

TEST_F(SoundTest, MusicEndsWithAFadeAndNotWithATick)
{
	Playback music(recording("brinmoor.svg", "soundBg"), Playback::Times::forever, 1);
	std::vector<float> before(4 * second);
	music.mixInto(before);
	music.fade();
	// The fade has half a second to finish, and must still be heard in its first tenth of a
	// second.
	std::vector<float> after(second / 2);
	music.mixInto(after);
	EXPECT_TRUE(music.isOver());
	EXPECT_GT(loudest(after, 0, second / 10), quiet) << "it is cut off";

	before.insert(before.end(), after.begin(), after.end());
	EXPECT_LE(steepest(after), steepest(before) * 1.01);
}

TEST_F(SoundTest, MusicGoesOnInOtherSpeakersWithoutATick)
{
	Playback music(recording("brinmoor.svg", "soundBg"), Playback::Times::forever, 1);
	std::vector<float> before(4 * second);
	music.mixInto(before);
	music.rest();
	std::vector<float> after(4 * second);
	music.mixInto(after);
	// Ten values are five moments for both sides. After rest the music has to come in from near
	// silence, and a second later it must be heard again.
	EXPECT_LT(loudest(after, 0, 10), quiet);
	EXPECT_GT(loudest(after, second, 2 * second), quiet);
	EXPECT_NE(after, before) << "It has begun anew";
}
