#include "device/Package.h"
#include "stage/Movie.h"

#include <SDL_mixer.h>
#include <algorithm>
#include <cstdlib>
#include <gtest/gtest.h>

/// Listens to the recordings that the movies bring, through the mixer that plays them in the game.
class SoundTest : public testing::Test {
protected:
	void SetUp() override
	{
		SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
		ASSERT_EQ(Mix_OpenAudio(rate, AUDIO_S16SYS, 2, 2048), 0) << SDL_GetError();
	}
	void TearDown() override { Mix_CloseAudio(); }

	/// All values of a recording, left and right in turn.
	static std::vector<int> hear(const std::string &movie, const std::string &name)
	{
		const auto document = device::readWhole(device::packageFolder() / movie);
		const auto recording = stage::Movie::read(document.value())->sound(name);
		if (!recording)
			return {};
		Mix_Chunk *chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(recording->data(), int(recording->size())), 1);
		if (!chunk)
			return {};
		const auto *first = reinterpret_cast<const Sint16 *>(chunk->abuf);
		std::vector<int> values(first, first + chunk->alen / sizeof(Sint16));
		Mix_FreeChunk(chunk);
		return values;
	}

	static int loudest(const std::vector<int> &values, std::size_t from, std::size_t to)
	{
		int loudest = 0;
		for (std::size_t index = from; index < to; ++index)
			loudest = std::max(loudest, std::abs(values[index]));
		return loudest;
	}

	static constexpr int rate = 44100;
	static constexpr std::size_t second = 2 * rate;
	static constexpr int quiet = 330;
};

TEST_F(SoundTest, EffectsAreShortAndEndInSilence)
{
	const std::map<std::string, double> longest = {
		{"arrowsnd", 0.5}, {"click", 0.2}, {"itemcollect", 2.5}, {"slide", 1.2}};
	for (const char *movie : {"Asset/velto1.svg", "Asset/velto22.svg"})
		for (const auto &[name, seconds] : longest) {
			const std::vector<int> values = hear(movie, name);
			ASSERT_GT(values.size(), 1000U) << movie << ' ' << name;
			EXPECT_LT(double(values.size()), seconds * second) << name;
			EXPECT_GT(loudest(values, 0, values.size()), 3000) << name;
			EXPECT_LT(loudest(values, 0, values.size()), 25000) << name;
			EXPECT_LT(loudest(values, values.size() - 100, values.size()), quiet) << name;
		}
}

TEST_F(SoundTest, MusicGoesRoundWithoutAClick)
{
	std::vector<std::string> movies = {"brinmoor.svg"};
	for (int level = 12; level <= 22; ++level)
		movies.push_back("Asset/velto" + std::to_string(level) + ".svg");
	for (const std::string &movie : movies) {
		const std::vector<int> values = hear(movie, "soundBg");
		ASSERT_GT(values.size(), 60 * second) << movie;
		EXPECT_LT(loudest(values, 0, values.size()), 25000) << movie;
		for (const std::size_t ear : {0, 1})
			EXPECT_NEAR(values[ear], values[values.size() - 2 + ear], quiet) << movie << " jumps where it begins again";
		for (std::size_t from = 0; from + 3 * second < values.size(); from += 3 * second)
			EXPECT_GT(loudest(values, from, from + 3 * second), quiet)
				<< movie << " stops after " << from / second << " s";
	}
}
