#include "engine/MovieCheck.h"
#include "stage/Movie.h"
#include "stage/Painter.h"
#include "tests/LevelFixture.h"

#include <algorithm>
#include <iostream>
#include <random>

/// Our own levels, after somebody has spoilt their movies at random places.
///
/// --gtest_shuffle --gtest_repeat=1000 does other damage each time, and looks for trouble through a night. It tells the
/// seeds: --gtest_shuffle --gtest_random_seed=7 does that damage again.
class DamagedMovie : public testing::Test {
protected:
	DamagedMovie() { std::cout << "The seed of this damage is " << seed << '.' << std::endl; }

	std::size_t below(std::size_t limit) { return random() % limit; }

	/// Most damage leaves what a movie may say, so that it gets further than the door: something says the same as
	/// another thing of its kind, or another number, or nothing.
	void damage(std::string &text)
	{
		const std::size_t before = text.find("\" ", below(text.size() / 10 * 9));
		const std::size_t begin = text.find("=\"", before) + 2;
		const std::size_t name = text.rfind(' ', begin - 1);
		const std::size_t end = text.find('"', begin);
		const std::string word = text.substr(name, begin - name);
		const std::size_t kind = below(1000);
		if (kind == 0) {
			text[begin] = char(below(256));
		} else if (kind == 1) {
			text.resize(begin);
		} else if (kind < 200) {
			text.erase(name, end + 1 - name);
		} else if (const std::size_t digit = text.find_first_of("123456789", begin); kind < 400 && digit < end) {
			text[digit] = char('0' + below(10));
		} else {
			const std::size_t other = std::min(text.find(word, below(text.size())), name) + word.size();
			text.replace(begin, end - begin, text.substr(other, text.find('"', other) - other));
		}
	}

	/// Looks at some scenes and touches whatever lies there.
	void play(const engine::Level &level, const std::shared_ptr<const stage::Movie> &movie)
	{
		engine::checkMovie(level, movie);
		TestHost host;
		stage::Stage stage{unsigned(random())};
		stage::Painter painter(stage, 400, 250);
		const stage::Clip clip = stage.make(movie);
		stage.root().add(clip);
		const stage::Clip gameMc = clip["gamecontainer.gameMc"];
		engine::LevelEngine engine(level, stage, movie, gameMc, host);
		gameMc.goTo("game");
		const std::vector<std::string> scenes = gameMc.labels();
		for (int scene = 0; scene < 3 && !scenes.empty(); ++scene) {
			gameMc.goTo(scenes[below(scenes.size())]);
			for (int touch = 0; touch < 10; ++touch) {
				stage.press({double(below(800)), double(below(500))});
				stage.move({double(below(800)), double(below(500))});
				stage.advance(100);
				stage.release(stage.finger());
			}
			painter.paint();
		}
	}

	const int seed = testing::UnitTest::GetInstance()->random_seed();
	std::mt19937 random{unsigned(seed)};
};

TEST_F(DamagedMovie, CostsNoMoreThanThatMovie)
{
	for (int movies = 0; movies < 2; ++movies) {
		const int number = int(1 + below(levels::count));
		const engine::Level &level = levels::level(number);
		std::string document = device::TestDevice().packaged("Asset/velto" + std::to_string(number) + ".svg").value();
		// What the sounds say is of no interest here.
		document.erase(document.find("<metadata>"), document.find("</metadata>") - document.find("<metadata>") + 11);
		for (std::size_t damages = 1 + below(30); damages > 0; --damages)
			damage(document);
		try {
			play(level, stage::Movie::read(document));
		} catch (const stage::MovieError &) {
			// Refused at the door.
		}
	}
}
