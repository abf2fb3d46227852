/*
 * Decides which worlds can be entered and moves between the hub and a world's screen. The flags in
 * the record say what is open, and updateGameState draws the locks from them, so it has to run
 * after each change. selectedGameId is shared by the screen, the unlock panel and its buttons.
 */
#include "app/Worlds.h"

#include "app/AppRoot.h"

#include <array>
#include <utility>

namespace app {

static const std::array<std::string, 6> names = {"Velto", "Morrin", "Tashik", "Quellan", "Dravo", "Ilsem"};

// Worlds count from 1 and the array from 0, so world 2 gives "isMorrinOpened". These texts are
// keys of the record: with another name, a flag set earlier would not be found.
static std::string opened(int world)
{
	return "is" + names[world - 1] + "Opened";
}

static std::string completed(int world)
{
	return "is" + names[world - 1] + "Completed";
}

Worlds::Worlds(AppRoot &app, stage::Clip root, HubRecord &record) : app(app), root(std::move(root)), record(record) {}

void Worlds::initilizeGame()
{
	for (int world = 1; world <= int(names.size()); ++world) {
		const stage::Clip slot = root["mcGame" + std::to_string(world)];
		slot.touchAsOne(true);
		slot.onPress([this, world] { selectGame(world); });
	}
	updateGameState();
}

bool Worlds::isOpen(int world) const
{
	if (record.flag(opened(world)))
		return true;
	// World 4 needs worlds 1, 2 and 3 completed. For world 1 there is nothing to check, so it is
	// open.
	for (int before = 1; before < world; ++before) {
		if (!record.flag(completed(before)))
			return false;
	}
	return true;
}

void Worlds::updateGameState()
{
	for (int world = 2; world <= int(names.size()); ++world) {
		const stage::Clip lock = root["mcGame" + std::to_string(world) + ".lock1"];
		lock.goTo(isOpen(world) ? 2 : 1);
		lock.show(!isOpen(world));
	}
}

void Worlds::selectGame(int world)
{
	// Set before the check, since both the panel and screen() go by it.
	selectedGameId = world;
	if (!isOpen(world)) {
		gameUnlockFun();
		return;
	}
	showHub(false);
	screen().show();
	screen().goTo(2);
	screen().find("Homebtn").onPress([this] { VisFun(); });
}

void Worlds::VisFun()
{
	screen().hide();
	showHub(true);
	app.hubShown();
}

void Worlds::VeltoFin()
{
	record.set(completed(1), true);
	updateGameState();
}

void Worlds::showHub(bool show)
{
	for (const char *name : {"mcgameSelect", "earnbtn", "mcGame1", "mcGame2", "mcGame3", "mcGame4", "mcGame5",
			 "mcGame6", "sharebtn", "androidbtn", "commentMc", "bEmail", "iosbtn", "GameRan", "mcc"})
		root[name].show(show);
}

void Worlds::gameUnlockFun()
{
	const stage::Clip container = root["mcGameSelectionContainer"];
	// Only locked worlds get here, so the ids 2 to 6 become frames 1 to 5.
	container.goTo(selectedGameId - 1);
	container.show();
	const stage::Clip panel = container["mcGameSelection"];
	panel["txtCoins"].setText(std::to_string(record.totalCoins()));
	panel.onPress(
		[this](const stage::Touch &touch) { mcGameSelectionAction(touch.target.name()); }, stage::Pointer::handInside);
}

void Worlds::mcGameSelectionAction(const std::string &button)
{
	const bool opensAll = button == "btnConfirm1" || button == "btnConfirm2";
	// A touch on another part of the panel leaves it open.
	if (!opensAll && button != "btnConfirm" && button != "btnClose")
		return;

	root["mcGameSelectionContainer"].hide();
	if (button == "btnClose")
		return;
	for (int world = 2; world <= int(names.size()); ++world) {
		if (opensAll || world == selectedGameId)
			record.set(opened(world), true);
	}
	if (button == "btnConfirm2") {
		// LevelMap tests this flag to see whether its one-time button is still due, so the button
		// won't appear on the map.
		record.set("isRandomLevel", true);
		record.set("randomPlaying", true);
	}
	record.storeData1();
	updateGameState();
}

}
