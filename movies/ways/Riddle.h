#pragma once

#include "movies/ways/Sheet.h"

#include <concepts>

namespace movies {

/// A way of telling an answer so that players understand it instead of copying it. Each is a struct with the drawings
/// that an artist may choose for it, and
///
/// - `Told`: all that its picture says, as plain data;
/// - `tell(lock)`: makes that from the lock's answer;
/// - `readings(told, lock)`: every answer that a reader may conclude from all its parts together;
/// - `draw(sheet, told)`: one part of it;
/// - `drawPlate(plate)`, only for ways that need a word on the lock itself, such as "small to large";
/// - `liesMixed`, only for ways whose found pieces mustn't lie in the order of the answer.
template<class Way>
concept WayOfTelling = requires(const Way way, const typename Way::Told told, const Lock &lock, const Sheet &sheet)
{
	requires std::same_as<decltype(way.tell(lock)), typename Way::Told>;
	requires std::same_as<decltype(Way::readings(told, lock)), Answers>;
	way.draw(sheet, told);
};

/// Draws what belongs on a sheet.
using Picture = std::function<void(const Sheet &sheet)>;

/// How the clues of a lock tell its answer, where players are to find it out themselves. A level's scenery names the
/// lock and the way; `levels/README.md` tells how to choose one.
class Riddle {
public:
	template<WayOfTelling Way>
	Riddle(std::string scene, const Way &way) : scene(std::move(scene))
	{
		pictureFor = [way](const Lock &lock) -> Picture {
			const typename Way::Told told = way.tell(lock);
			check(Way::readings(told, lock), lock);
			return [way, told](const Sheet &sheet) { way.draw(sheet, told); };
		};
		if constexpr (requires(const Sheet &sheet) { way.drawPlate(sheet); })
			plate = [way](const Sheet &sheet) { way.drawPlate(sheet); };
		if constexpr (requires { Way::liesMixed; })
			liesMixed = Way::liesMixed;
	}

	std::string scene;
	/// Makes the riddle of that answer. Throws unless the answer is the only one which can be concluded from it.
	std::function<Picture(const Lock &lock)> pictureFor;
	/// What the lock itself says of it; empty for nothing.
	Picture plate;
	/// Whether found pieces that tell it lie in another order than the answer.
	bool liesMixed = false;

	/// For a lock whose clue already shows what its plate would.
	Riddle withoutPlate() const
	{
		Riddle riddle = *this;
		riddle.plate = nullptr;
		return riddle;
	}

private:
	static void check(Answers readings, const Lock &lock);
};

}
