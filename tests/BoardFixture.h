#pragma once

#include "movies/sceneries/Scenery.h"
#include "tests/LevelFixture.h"

/// A board as the maker draws it, in the hands of a player. It is the first challenge of the moonlit ship.
class BoardFixture : public LevelFixture {
protected:
	BoardFixture() : LevelFixture(2) {}

	void play(engine::Board board, const movies::BoardLook &look);
	void tapAll(const std::vector<std::string> &names);
	stage::Clip part(const std::string &name) const { return gameMc.find("puzz61." + name); }
	/// The frames of the parts of that family, from the first on.
	std::vector<int> frames(const std::string &family, int count) const;
	bool isWon() const { return value("puzzle61") == 1; }
};
