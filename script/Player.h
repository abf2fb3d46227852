#pragma once

#include "stage/Stage.h"

#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

namespace script {

/// Says why a player can't do something: the thing isn't there, is hidden, or something else lies in the way.
class Obstacle : public std::runtime_error {
public:
	using std::runtime_error::runtime_error;
};

/// A player's eyes and finger, for scripts that play the game.
///
/// Things are found by their names, and touched at a place where they really show and really hear it. "chest.lid" is a
/// lid somewhere inside a chest, for names that stand more than once.
class Player {
public:
	/// What a touch could reach now, and where.
	struct Touchable {
		stage::Clip clip;
		stage::Point at;
	};

	/// The player takes as much time for a touch as people do; wait lets it go by.
	Player(stage::Stage &stage, std::function<void(double milliseconds)> wait);

	/// The object of that name: one that lies in reach before one in the background, then one that shows before
	/// one that doesn't.
	stage::Clip find(const std::string &name) const;
	bool shows(const stage::Clip &clip) const;
	std::vector<Touchable> touchables() const;
	static std::string path(const stage::Clip &clip);

	void tap(const std::string &name);
	void press(const std::string &name);
	void drag(const std::string &name, const std::string &onto);
	void tap(stage::Point at);
	void press(stage::Point at);
	void drag(stage::Point from, stage::Point to);
	void release();

	/// A place where a touch goes to this object or to a part of it.
	stage::Point reach(const stage::Clip &clip) const;

private:
	std::vector<stage::Clip> all(const std::string &name) const;
	std::optional<stage::Point> placeOf(const stage::Clip &clip) const;
	stage::Point reach(const std::string &name) const;
	/// Where to let go of something so that it lies on this object, which needn't take touches itself.
	stage::Point placeOn(const std::string &name) const;
	std::string obstacle(const stage::Clip &clip) const;

	stage::Stage &stage;
	std::function<void(double)> wait;
};

}
