#include "movies/riddles/Wires.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace movies {

Wires::Told Wires::tell(const Lock &lock) const
{
	const std::set<int> faces(lock.answer.begin(), lock.answer.end());
	Told told = {{faces.begin(), faces.end()}, {}};
	// In the order of the buttons nobody would have to look for the houses.
	if (Chance chance(lock.scene + houses); !houses.empty())
		chance.mix(told.faces);
	constexpr double gap = 0.9;
	for (int index = 0; index < lock.length(); ++index) {
		const auto wire = std::ranges::find(told.faces, lock.answer[index]) - told.faces.begin();
		told.sitters.push_back({index + (bar ? index / bar * gap : 0), double(wire)});
	}
	return told;
}

/// The faces of all wires on which somebody may think that it sits: the next one must be twice as far.
static std::vector<int> facesNear(const Wires::Told &told, const Wires::Sitter &sitter)
{
	const auto distance = [&](std::size_t wire) { return std::abs(sitter.wire - double(wire)); };
	double nearest = distance(0);
	for (std::size_t wire = 1; wire < told.faces.size(); ++wire)
		nearest = std::min(nearest, distance(wire));
	std::vector<int> near;
	for (std::size_t wire = 0; wire < told.faces.size(); ++wire)
		if (distance(wire) <= nearest * 2)
			near.push_back(told.faces[wire]);
	return near;
}

Answers Wires::readings(const Told &told, const Lock &)
{
	constexpr double apart = 0.6;
	std::vector<Sitter> sitters = told.sitters;
	std::ranges::stable_sort(sitters, {}, &Sitter::along);
	Answers found = {{}};
	for (std::size_t index = 0; index < sitters.size(); ++index) {
		const bool sharesPlace = index > 0 && sitters[index].along - sitters[index - 1].along < apart;
		Answers longer;
		for (const Answer &sofar : found)
			for (const int face : facesNear(told, sitters[index])) {
				longer.push_back(sofar);
				longer.back().push_back(face);
				if (!sharesPlace)
					continue;
				longer.push_back(longer.back());
				std::swap(longer.back()[index], longer.back()[index - 1]);
			}
		found = longer;
	}
	return found;
}

}
