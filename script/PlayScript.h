#pragma once

#include "app/AppRoot.h"
#include "device/FolderFiles.h"
#include "device/TestDevice.h"
#include "script/Player.h"
#include "stage/Painter.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace script {

/// The game in the hands of a script, line by line: "tap Titlecontinue", "use 4 zm10_mc", "expect scene main2".
///
/// It is the real app with its real movies, without a window, and its clock moves only as the script says. What a
/// player couldn't do is an Obstacle that says why. README.md explains all words.
class PlayScript {
public:
	/// The app keeps its files in the home folder, and its movies come from the package.
	PlayScript(const std::filesystem::path &home, unsigned seed,
		const std::filesystem::path &package = device::packageFolder());
	~PlayScript();

	/// Does what a line says and returns what there is to tell: the lines of a list, or nothing.
	std::string run(const std::string &line);

private:
	using Words = std::vector<std::string>;
	/// The colours of all points of the screen.
	using Picture = std::vector<std::uint32_t>;

	/// A line that scripts may hold; see forms().
	struct Form {
		std::string pattern;
		std::function<void(const Words &)> run;
	};

	struct Phone : device::TestDevice {
		Phone(const std::filesystem::path &home, const std::filesystem::path &package)
			: TestDevice(package), folder(home)
		{
		}
		device::Files &files() override { return *patient; }
		device::FolderFiles folder;
		/// It ends with the app.
		std::optional<device::PatientFiles> patient;
	};

	/// From one start of the app to its end.
	struct Session {
		Session(PlayScript &script, unsigned seed);

		stage::Stage stage;
		Player player;
		/// What the game has asked its movies for in vain.
		std::string missing;
		/// Begins once somebody listens for that.
		std::optional<app::AppRoot> app;
		stage::Painter painter;
	};

	std::vector<Form> forms();
	void start();
	void restart();
	void wait(double milliseconds);
	Session &game();
	Player &player() { return game().player; }

	void enter(int level);
	void earnCoins();
	void tap(const std::string &name, int times);
	void turn(const std::string &name, int face);
	void follow(const std::string &board, int count);
	std::string slotOf(const std::string &item);
	void scrollTo(const stage::Clip &slot);
	void expect(bool holds, const std::string &otherwise);
	void expectScene(const std::string &label);
	bool isSeen(const stage::Clip &clip);
	Picture look();
	void expectFrame(const std::string &name, int frame);
	void expectText(const std::string &name, const std::string &text);
	void expectValue(const std::string &field, int value);
	void key(device::Lifecycle::Key key);
	void tellOfVideo(bool watched);
	void savePicture(const std::string &file);
	void list();

	Phone phone;
	unsigned seed;
	std::unique_ptr<Session> session;
	std::string told;
};

}
