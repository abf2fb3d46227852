/*
 * Sells one level at a time. levelUnlockFun stores the level and the callback, open draws the
 * panel, and a press is told apart by the name of the button touched. Both stay stored while the
 * player is away earning coins, so that enoughCoinsAvailble_levelSelection can bring back the same
 * offer.
 */
#include "app/LevelUnlockPanel.h"

#include "app/AppRoot.h"

#include <utility>

namespace app {

LevelUnlockPanel::LevelUnlockPanel(AppRoot &app, stage::Clip root, HubRecord &record)
	: app(app), root(std::move(root)), record(record)
{
}

void LevelUnlockPanel::levelUnlockFun(int level, Answer answer)
{
	this->level = level;
	this->answer = std::move(answer);
	open();
}

void LevelUnlockPanel::open()
{
	earning = false;
	container().show();
	checkframenum();
	container()["mcLevelSection"].onPress(
		[this](const stage::Touch &touch) { mcLevelSectionAction(touch.target.name()); }, stage::Pointer::handInside);
}

void LevelUnlockPanel::checkframenum()
{
	const stage::Clip panel = container()["mcLevelSection"];
	panel.goTo(affordable() ? 1 : 2);
	panel["txtCoins"].setText(std::to_string(record.totalCoins()));
	panel.find("mcWatchVideo").onTap([this] { app.showPendingRewardedVideo(); });
}

void LevelUnlockPanel::mcLevelSectionAction(const std::string &button)
{
	if (button == "btnConfirm" && affordable()) {
		deductCoins_LevelSection();
	} else if (button == "btnConfirm") {
		container().hide();
		// The callback isn't answered here: the sale is only suspended, and closing the reopened
		// panel still gives false.
		earning = true;
		app.showCoinsPanel(true);
	} else if (button == "btnClose") {
		container().hide();
		answer(false);
	}
}

void LevelUnlockPanel::deductCoins_LevelSection()
{
	record.addCoins(-REQUIRED_LEVEL_UNLOCK_COINS);
	record.unlockLevel(level);
	record.set("SnumLevelPlaying", level);
	record.storeData1();
	container().hide();
	// The answer comes last, because LevelMap's callback redraws its locks from the record and
	// loads the level at once.
	answer(true);
}

bool LevelUnlockPanel::enoughCoinsAvailble_levelSelection()
{
	if (!earning || !affordable())
		return false;
	open();
	return true;
}

}
