#pragma once

#include "app/HubRecord.h"
#include "stage/Clip.h"

#include <functional>
#include <string>

namespace app {

class AppRoot;

/// Sells a level for coins. Who is short of them can watch a video here or go and earn some, and finds the panel open
/// again as soon as there are enough.
class LevelUnlockPanel {
public:
	static constexpr int REQUIRED_LEVEL_UNLOCK_COINS = 100;

	/// True once the level is bought, false when the player closes the panel.
	using Answer = std::function<void(bool unlocked)>;

	LevelUnlockPanel(AppRoot &app, stage::Clip root, HubRecord &record);

	void levelUnlockFun(int level, Answer answer);
	/// Shows the balance and what it allows.
	void checkframenum();
	/// Opens again for a player who went to earn coins and has enough now. False when there is no such player.
	bool enoughCoinsAvailble_levelSelection();
	/// The player earns coins for something else now, or no more.
	void stopEarning() { earning = false; }

private:
	stage::Clip container() const { return root["mcLevelSectionContainer"]; }
	bool affordable() const { return record.totalCoins() >= REQUIRED_LEVEL_UNLOCK_COINS; }
	void open();
	void mcLevelSectionAction(const std::string &button);
	void deductCoins_LevelSection();

	AppRoot &app;
	stage::Clip root;
	HubRecord &record;
	int level = 0;
	Answer answer;
	bool earning = false;
};

}
