#pragma once

#include "engine/Play.h"

#include <functional>
#include <random>
#include <string>
#include <vector>

namespace levels {

/// Plays a level by its table alone and does whatever is possible, in any order.
class Wanderer {
public:
	Wanderer(const engine::Level &level, unsigned seed) : play(level), level(level), chance(seed) {}

	/// Does so many things, or all that there is to do.
	void playOn(int most = 1000);

	/// What is left to do, for whoever wants to know why a play got stuck.
	std::string closed() const;
	std::string held() const;

	engine::Play play;
	std::size_t mostHeld = 0;

private:
	bool isFinished(const engine::Row &row) const;
	bool canReach(const engine::Row &row) const;
	std::vector<std::function<void()>> possible();
	void addMoves(const engine::Row &row, std::vector<std::function<void()>> &moves);

	const engine::Level &level;
	std::mt19937 chance;
};

}
