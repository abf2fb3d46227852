#pragma once

#include "engine/Host.h"
#include "engine/Level.h"
#include "stage/Movie.h"
#include "stage/Stage.h"

#include <memory>
#include <optional>
#include <string>

namespace engine {

/// Plays a level: what its table says, with the scenes of its movie. So far it opens and leaves its start scene.
class LevelEngine {
public:
	/// The clip holds the level's scenes, and shows "add" once the host sends it there.
	LevelEngine(const Level &level, stage::Stage &stage, std::shared_ptr<const stage::Movie> movie, stage::Clip gameMc,
		Host &host);

	/// Writes the record of the player's progress.
	void saveData() {}
	/// Stops the clock; the app has silenced everything already.
	void pause() {}
	/// The clock runs again, and so does the music where it should.
	void resume() {}
	/// How far a progress variable has come. Empty for a name that the level doesn't know.
	std::optional<int> value(const std::string &) const { return {}; }
};

}
