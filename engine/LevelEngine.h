#pragma once

#include "engine/ChallengeScene.h"
#include "engine/LevelRecord.h"
#include "engine/Mechanisms.h"
#include "engine/SoundPanel.h"

#include <optional>

namespace engine {

/// Plays a level: what its table says, with the scenes of its movie.
///
/// Every labelled scene of the movie has one handler here, by its kind, which brings to life what the scene shows. From
/// then on touches do the rest.
class LevelEngine {
public:
	/// The clip holds the level's scenes, and shows "add" once the host sends it there.
	LevelEngine(const Level &level, stage::Stage &stage, std::shared_ptr<const stage::Movie> movie, stage::Clip gameMc,
		Host &host);

	/// Writes the record of the player's progress.
	void saveData();
	/// Stops the clock; the app has silenced everything already.
	void pause() { pausevar = true; }
	/// The clock runs again, and so does the music where it should.
	void resume();
	/// How far a progress variable has come. Empty for a name that the level doesn't know.
	std::optional<int> value(const std::string &var) const;

private:
	void showScene(const std::string &label);
	void startHandler();
	void instHandler();
	void gameHandler();
	void mainHandler(const std::string &label);
	void zoomHandler(const std::string &label);
	void inerHandler(const std::string &label);
	void congHandler();

	void btnPlayclickfun();
	void newGame();
	void bindLinks(stage::Clip around);
	void updateCoins();
	void interaction();
	void timerfun();
	void infrmfun();

	void zoomFun(const std::string &name);
	void moveTo(const std::string &scene);
	void showBarParts(bool visible);
	void saveScene(const std::string &label);
	void tidyStrip();
	bool view(int item);
	void use(int item, stage::Clip slot);
	void showHighlights(bool visible);
	void end(const Ending &ending);
	void removel();

	void sharedfun();
	void resets();
	/// A scene where a saved game may go on.
	bool isPlayable(const std::string &label) const;

	const Level &level;
	Host &host;
	LevelStage scenes;
	LevelRecord record;
	Play play;
	InventoryStrip strip;
	Mechanisms mechanisms;
	ChallengeScene challenge;
	SoundPanel soundmc;

	stage::Clip mc_Indication;
	stage::Clip zoomOverlay;
	stage::Timer clock;

	/// Where play goes on: the last room, close-up or challenge.
	std::string currentlabel;
	/// The room behind the close-up.
	std::string backFrame;
	/// The scene behind the inner window.
	std::string lastFrame;
	int timeCount = 0;
	bool pausevar = false;
	bool isPlaying = false;
	/// Play has begun: there is something to save.
	bool isSaved = false;
	bool isEnding = false;
};

}
