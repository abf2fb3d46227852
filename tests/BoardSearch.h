#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <vector>

/// Looks for the fewest moves that solve a board, by trying all of them. Empty when there are none, or too many to try.
///
/// Each move changes a copy of the model or says that it can't be made; the state tells positions apart.
template<class Model>
std::optional<std::vector<int>> fewestMoves(const Model &start, int moves,
	const std::function<bool(Model &, int move)> &make, const std::function<std::string(const Model &)> &state,
	std::size_t most = 200'000)
{
	struct Position {
		Model model;
		std::size_t before;
		int move;
	};
	std::vector<Position> positions = {{start, 0, 0}};
	std::set<std::string> known = {state(start)};
	for (std::size_t at = 0; at < positions.size() && positions.size() < most; ++at)
		for (int move = 1; move <= moves; ++move) {
			Model next = positions[at].model;
			if (!make(next, move) || !known.insert(state(next)).second)
				continue;
			positions.push_back({next, at, move});
			if (!next.isSolved())
				continue;
			std::vector<int> way;
			for (std::size_t back = positions.size() - 1; back; back = positions[back].before)
				way.insert(way.begin(), positions[back].move);
			return way;
		}
	return {};
}
