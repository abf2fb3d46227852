#pragma once

#include "movies/riddles/Sheet.h"

#include <concepts>

namespace movies {

/// A kind of riddle tells an answer so that players understand it instead of copying it. Each is a struct with the
/// drawings that an artist may choose for it, and
///
/// - `Told`: all that its picture says, as plain data;
/// - `tell(lock)`: makes that from the lock's answer;
/// - `draw(sheet, told)`: one part of it;
/// - `readings(told, lock)`, only where there is something to conclude: every answer that a reader may come to from all
///   its parts together. Where each thing tells one face by itself, there is nothing to prove.
/// - `drawPlate(plate)`, only for kinds that need a word on the lock itself, such as "small to large"; and
///   `needsPlate()`, where only some of them do;
/// - `faceCount`, only for kinds that tell of exactly so many buttons or faces;
/// - `liesMixed`, only for kinds whose found pieces mustn't lie in the order of the answer.
template<class Kind>
concept KindOfRiddle = requires(const Kind kind, const typename Kind::Told told, const Lock &lock, const Sheet &sheet)
{
	requires std::same_as<decltype(kind.tell(lock)), typename Kind::Told>;
	kind.draw(sheet, told);
};

/// Draws what belongs on a sheet.
using Draw = std::function<void(const Sheet &sheet)>;

/// How the clues of a lock tell its answer, where players are to find it out themselves. A level's scenery names the
/// lock and the kind; `levels/README.md` tells how to choose one.
class Riddle {
public:
	template<KindOfRiddle Kind>
	Riddle(std::string scene, const Kind &kind) : scene(std::move(scene))
	{
		pictureFor = [kind](const Lock &lock) -> Draw {
			typename Kind::Told told;
			suit(lock, [&] {
				if constexpr (requires { Kind::faceCount; })
					checkFaces(lock, Kind::faceCount);
				checkLength(lock);
				told = kind.tell(lock);
				if constexpr (requires { &Kind::readings; })
					check(Kind::readings(told, lock), lock);
			});
			return [kind, told](const Sheet &sheet) { suit(sheet.lock, [&] { kind.draw(sheet, told); }); };
		};
		if constexpr (requires(const Sheet &sheet) { kind.drawPlate(sheet); })
			plate = [kind](const Sheet &sheet) { suit(sheet.lock, [&] { kind.drawPlate(sheet); }); };
		if constexpr (requires { kind.needsPlate(); })
			if (!kind.needsPlate())
				plate = nullptr;
		if constexpr (requires { Kind::liesMixed; })
			liesMixed = Kind::liesMixed;
	}

	std::string scene;
	/// Makes the riddle of that answer. Throws where the answer doesn't suit it, or isn't the only one
	/// that can be concluded from it.
	std::function<Draw(const Lock &lock)> pictureFor;
	/// What the lock itself says of it; empty for nothing.
	Draw plate;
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
	/// Does a part of the work. Where the lock doesn't suit the riddle, its author learns where to find another one.
	static void suit(const Lock &lock, const std::function<void()> &work);
	static void checkFaces(const Lock &lock, int count);
	static void checkLength(const Lock &lock);
	static void check(Answers readings, const Lock &lock);
};

}
