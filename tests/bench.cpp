#include "app/Game.h"
#include "device/FolderFiles.h"
#include "levels/Levels.h"
#include "script/FreshFolder.h"
#include "script/Player.h"
#include "tests/GameWindow.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <functional>
#include <iostream>
#include <numeric>
#include <sys/resource.h>
#include <unistd.h>

/// Measures what players feel and what their batteries pay: in the real game, in a real window. It judges nothing.

using Clock = std::chrono::steady_clock;
using Milliseconds = std::chrono::duration<double, std::milli>;

static double now()
{
	return Milliseconds(Clock::now().time_since_epoch()).count();
}

/// Lets the game live for a while.
static void live(app::Game &game, double milliseconds)
{
	const double end = now() + milliseconds;
	while (now() < end)
		game.turn(end - now());
}

/// Until a change that was just made can be seen.
static void untilShown(app::Game &game)
{
	do
		game.turn(0);
	while (game.owesPicture());
}

static double processorSeconds()
{
	rusage usage = {};
	getrusage(RUSAGE_SELF, &usage);
	const auto seconds = [](timeval time) { return double(time.tv_sec) + double(time.tv_usec) / 1e6; };
	return seconds(usage.ru_utime) + seconds(usage.ru_stime);
}

static double memoryMegabytes()
{
	std::ifstream file("/proc/self/statm");
	double all = 0;
	double resident = 0;
	file >> all >> resident;
	return resident * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

static void print(const std::string &what, std::vector<double> values, const char *unit)
{
	std::sort(values.begin(), values.end());
	std::printf(
		"%-46s median %8.2f %-3s worst %8.2f %s\n", what.c_str(), values[values.size() / 2], unit, values.back(), unit);
	std::fflush(stdout);
}

/// Starts this program again and again for one picture each; the new process says when it was there.
static void measureStart(const std::string &program, const std::filesystem::path &home)
{
	std::vector<double> values;
	for (int run = 0; run < 9; run++) {
		const double start = now();
		FILE *child = popen(("'" + program + "' first-picture '" + home.string() + "'").c_str(), "r");
		double shown = 0;
		if (!child || std::fscanf(child, "%lf", &shown) != 1)
			throw std::runtime_error("the game did not start");
		pclose(child);
		values.push_back(shown - start);
	}
	print("from the start to the splash's first picture", values, "ms");
}

/// From the change of a scene to its picture, the first time and later.
static void measureChange(app::Game &game, const std::string &what, const std::vector<std::function<void()>> &changes)
{
	std::vector<double> fresh;
	std::vector<double> known;
	for (int round = 0; round < 6; round++) {
		for (const auto &change : changes) {
			live(game, 100);
			const double start = now();
			change();
			untilShown(game);
			(round == 0 ? fresh : known).push_back(now() - start);
		}
	}
	print(what + ", never seen before", fresh, "ms");
	print(what + ", seen before", known, "ms");
}

static void measureStill(app::Game &game, const std::string &what)
{
	live(game, 2000);
	std::vector<double> shares;
	for (int run = 0; run < 3; run++) {
		const double before = processorSeconds();
		live(game, 10'000);
		shares.push_back((processorSeconds() - before) / 10 * 100);
	}
	print("processor time of " + what + " that stands still", shares, "%");
	print("memory on " + what, {memoryMegabytes()}, "MB");
}

/// A purse and a map on which every level is open.
static void unlockAll(const std::filesystem::path &home)
{
	device::FolderFiles files(home);
	app::HubRecord record(files);
	for (int level = 1; level <= levels::count; ++level)
		record.unlockLevel(level);
	record.storeData1();
}

/// Scripted touches don't count as a player's, and the game pauses when nobody has touched it for a minute.
static void stayAwake()
{
	SDL_Event touch = {};
	touch.type = SDL_MOUSEMOTION;
	SDL_PushEvent(&touch);
}

static bool isThere(const script::Player &player, const std::string &name)
{
	try {
		return player.shows(player.find(name));
	} catch (const script::Obstacle &) {
		return false;
	}
}

/// Walks through all scenes of a level, and then from room to room.
static void measureLevel(app::Game &game, script::Player &player, int number, const std::string &where = "")
{
	const std::string icon = 'a' + std::to_string(number);
	for (const char *arrow : {"L1", "L2"})
		while (!isThere(player, icon) && isThere(player, arrow)) {
			player.tap(arrow);
			live(game, 600);
		}
	player.tap(icon);
	live(game, 2000);
	const stage::Clip level = player.find("gamecontainer.gameMc");
	player.tap(isThere(player, "btnContinue") ? "btnContinue" : "btnPlay");
	live(game, 1000);

	const auto change = [&](const std::string &scene) {
		stayAwake();
		live(game, 100);
		const double start = now();
		level.goTo(scene);
		untilShown(game);
		return now() - start;
	};
	// A player looks around for a moment, and comes back from each thing to its room.
	constexpr double aLook = 600;
	std::vector<double> fresh;
	std::vector<double> known;
	std::string dearest;
	const auto changeAnew = [&](const std::string &scene) {
		fresh.push_back(change(scene));
		if (fresh.back() == std::ranges::max(fresh))
			dearest = scene;
	};
	const std::vector<engine::Row> rows = levels::level(number).rows;
	for (const std::string &room : level.labels()) {
		if (!room.starts_with("main"))
			continue;
		changeAnew(room);
		live(game, aLook);
		for (const engine::Row &row : rows)
			if (row.room == room) {
				changeAnew(row.scene);
				live(game, aLook);
				known.push_back(change(room));
			}
	}
	const std::string name = "level " + std::to_string(number) + where;
	print(name + ", never seen, worst " + dearest, fresh, "ms");
	print(name + ", back in a room", known, "ms");
	print(name + ", memory after it", {memoryMegabytes()}, "MB");
	player.tap("Home_btn");
	live(game, 500);
}

/// The same on one of the largest screens, whatever this machine has: a window may reach beyond its edges.
static void measureOnLargeScreen(app::Game &game, script::Player &player, int number)
{
	SDL_SetWindowSize(gameWindow(), 3840, 2160);
	live(game, 2000);
	int width = 0;
	int height = 0;
	SDL_GetWindowSizeInPixels(gameWindow(), &width, &height);
	measureLevel(game, player, number, " at " + std::to_string(width) + 'x' + std::to_string(height));
}

/// Takes the numbers of the levels to measure; without any, it measures all of them.
int main(int count, char **words)
{
	try {
		if (count == 3 && words[1] == std::string("first-picture")) {
			const app::Game game(words[2]);
			std::printf("%f\n", now());
			return 0;
		}
		const script::FreshFolder fresh;
		const std::filesystem::path &home = fresh.path;
		measureStart(words[0], home);
		std::filesystem::remove_all(home);
		unlockAll(home);

		app::Game game(home);
		script::Player player(game.stage(), [&](double milliseconds) { live(game, milliseconds); });
		live(game, 6000);
		const stage::Clip app = player.find("AppRoot");
		measureStill(game, "the title");
		measureChange(game, "title and hub", {[&] { app.goTo("Levels"); }, [&] { app.goTo(4); }});

		app.goTo("Levels");
		player.tap("gift_Mc.closebtn");
		player.tap("mcGame1");
		std::vector<int> numbers(levels::count);
		std::iota(numbers.begin(), numbers.end(), 1);
		if (count > 1) {
			numbers.resize(count - 1);
			std::transform(words + 1, words + count, numbers.begin(), [](const char *word) { return std::stoi(word); });
		}
		for (const int number : numbers)
			measureLevel(game, player, number);
		measureOnLargeScreen(game, player, numbers.front());
		return 0;
	} catch (const std::exception &problem) {
		std::cerr << problem.what() << '\n';
		return 1;
	}
}
