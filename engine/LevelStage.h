#pragma once

#include "engine/Host.h"
#include "engine/Interface.h"
#include "stage/Movie.h"
#include "stage/Stage.h"

#include <map>
#include <string>

namespace engine {

/// The scenes of a level: where players are, whether they may touch anything, and what they hear.
class LevelStage {
public:
	LevelStage(stage::Stage &stage, std::shared_ptr<const stage::Movie> movie, stage::Clip gameMc, Host &host,
		Interface interface);

	stage::Clip operator[](std::string_view path) const { return gameMc[path]; }
	/// What some scenes do without.
	stage::Clip find(std::string_view path) const { return gameMc.find(path); }
	std::string scene() const { return gameMc.label(); }
	bool has(const std::string &scene) const;
	void goTo(const std::string &scene) const { gameMc.goTo(scene); }

	/// One switch for everything inside the level, not a counter.
	void enablefalse() const { gameMc.lockTouches(true); }
	void enabletrue() const;
	/// From here on nothing gives touches back before the play is over.
	void lockForGood();
	void unlock();

	/// A panel of the level's interface, which lies in the library that all levels share.
	stage::Clip make(const std::string &panel) const;
	void playsound(const std::string &name);
	void updateCoins() const;

	stage::Stage &stage;
	std::shared_ptr<const stage::Movie> movie;
	stage::Clip gameMc;
	Host &host;
	const Interface interface;
	/// What stands above the rooms: the clock, the item's name and the buttons.
	stage::Clip bar;

	bool effctsound = false;
	double volumse = 1;

private:
	bool lockedForGood = false;
	/// Which take of each sound was heard last.
	std::map<std::string, int> takes;
};

/// "zoom" and 4 for "zoom4".
struct SceneName {
	explicit SceneName(const std::string &label);

	std::string kind;
	int number = 0;
};

}
