#pragma once

#include "app/HubRecord.h"
#include "stage/Clip.h"

#include <string>

namespace app {

class AppRoot;

/// The hub's doors to six worlds. World 1 is always open; each of the others opens when all before it are completed, or
/// for nothing through a panel.
class Worlds {
public:
	Worlds(AppRoot &app, stage::Clip root, HubRecord &record);

	/// The hub is there: its doors hear the player.
	void initilizeGame();
	/// Back from a world to the hub.
	void VisFun();
	/// World 1 is completed.
	void VeltoFin();

private:
	bool isOpen(int world) const;
	void selectGame(int world);
	void updateGameState();
	void showHub(bool show);
	void gameUnlockFun();
	void mcGameSelectionAction(const std::string &button);
	stage::Clip screen() const { return root["game" + std::to_string(selectedGameId)]; }

	AppRoot &app;
	stage::Clip root;
	HubRecord &record;
	int selectedGameId = 1;
};

}
