#include "engine/MovieCheck.h"
#include "stage/Movie.h"
#include "stage/Painter.h"
#include "tests/LevelFixture.h"

#include <algorithm>
#include <random>

/// Our own levels, after somebody has spoilt their movies at random places.
///
/// The damage differs from run to run: --gtest_shuffle --gtest_repeat=1000
/// looks for trouble through a night.
class DamagedMovie : public testing::Test {
protected:
	std::size_t below(std::size_t limit) { return random() % limit; }

	/// Somewhere in a text, an attribute with its value; where there is none any
	/// more, all the rest.
	std::pair<std::size_t, std::size_t> attribute(const std::string &text)
	{
		const std::size_t value = text.find("=\"", below(text.size()));
		const std::size_t name = text.rfind(' ', value) + 1;
		return {name, std::min(text.find('"', value + 2), text.size() - 1) + 1 - name};
	}

	void damage(std::string &text)
	{
		const auto [at, length] = attribute(text);
		const auto [otherAt, otherLength] = attribute(text);
		const std::size_t value = text.find('"', at) + 1;
		const std::vector<std::string> numbers = {"0", "-1", "1e-9", "9999", "-0.001", "nan", "0.5"};
		// Little is left to play when the document itself is broken.
		const std::size_t kind = below(200);
		if (kind == 0) {
			text[at] = char(below(256));
		} else if (kind == 1) {
			text.resize(at);
		} else if (kind < 40) {
			text.erase(value, at + length - value - 1);
		} else if (kind < 80) {
			text.replace(at, length, text.substr(otherAt, otherLength));
		} else {
			const std::size_t from = std::min(text.find_first_of("0123456789", value), text.size());
			const std::size_t to = std::min(text.find_first_not_of("0123456789.", from), text.size());
			text.replace(from, to - from, below(2) ? numbers[below(numbers.size())] : std::to_string(below(1000)));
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

	std::mt19937 random{unsigned(testing::UnitTest::GetInstance()->random_seed())};
};

TEST_F(DamagedMovie, CostsNoMoreThanThatMovie)
{
	for (int number = 1; number <= 8; ++number) {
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
