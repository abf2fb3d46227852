#pragma once

#include "engine/LevelClock.h"
#include "engine/LevelRecord.h"
#include "engine/Navigation.h"
#include "engine/SoundPanel.h"

#include <optional>

namespace engine {

/// Plays a level: what its table says, with the scenes of its movie.
///
/// It sees a player in and out: the start scene, all that stays around the rooms, the end, and the record in between.
class LevelEngine {
public:
	/// The clip holds the level's scenes, and shows "add" once the host sends it there. Its movie has passed
	/// checkMovie().
	LevelEngine(const Level &level, stage::Stage &stage, std::shared_ptr<const stage::Movie> movie, stage::Clip gameMc,
		Host &host);

	/// Writes the record of the player's progress.
	void saveData();
	/// Stops the clock; the app has silenced everything already.
	void pause() { clock.pausevar = true; }
	/// The clock runs again, and so does the music where it should.
	void resume();
	/// Shows how many coins the player has now.
	void updateCoins() const { scenes.updateCoins(); }
	/// How far a progress variable has come. Empty for a name that the level doesn't know.
	std::optional<int> value(const std::string &var) const;
	/// Tells this play from all others of the level; 0 before anything of it was saved.
	std::int64_t playNumber() const { return record.play(); }

	// For whoever draws scenes ahead
	/// The clip and its scene to which players return from here.
	std::pair<stage::Clip, std::string> wayBack() const { return {scenes.gameMc, rooms.wayBack()}; }
	/// Shows what players have done in a scene, in a double of it that nobody hears or touches.
	void showDoneIn(const stage::Clip &scene) const { rooms.showDoneIn(scene); }
	/// Grows with all that players do.
	int stepsDone() const { return steps; }

private:
	void showScene(const std::string &label);
	void startHandler();
	void instHandler();
	void gameHandler();
	void congHandler();

	void btnPlayclickfun();
	void newGame();
	void bindButtons();
	void bindLinks(stage::Clip around);
	stage::Action opens(const std::string &page) const;
	void infrmfun();

	void end(const Ending &ending);
	void removel();

	void sharedfun();
	void resets();
	void saveSoon();

	const Level &level;
	Host &host;
	LevelStage scenes;
	LevelRecord record;
	Play play;
	Navigation rooms;
	SoundPanel soundmc;
	LevelClock clock;

	stage::Clip mc_Indication;
	stage::Timer saving;
	int steps = 0;
	bool isPlaying = false;
	bool isEnding = false;
};

}
