/*
 * Draws a row of walkers who carry the answer's faces as shadows towards a goal at the right, and
 * a plate on which they walk to the left. The answer is reversed when it is told and turned back
 * when it is read, so whoever is nearest the goal stands for the first dial. One helper works out
 * the places on the street and leaves one free at the end for the goal.
 */
#include "movies/riddles/Parade.h"

#include "movies/riddles/Shadows.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Parade::Told Parade::tell(const Lock &lock) const
{
	if (!lock.hasDials || lock.columns < lock.length())
		throw std::runtime_error(lock.scene + " has no single row of dials that could march.");
	// An answer of 3, 1, 2 is carried as 2, 1, 3 from left to right.
	return {lock.answer.rbegin(), lock.answer.rend()};
}

Answers Parade::readings(const Told &told, const Lock &lock)
{
	return Shadows::readings({told.rbegin(), told.rend()}, lock);
}

namespace {

/// How those who march along a street share it.
struct Places {
	Places(const Rect &street, std::size_t count, bool hasScene)
		: ground(hasScene ? street.height * 0.86 : street.height), pitch(street.width / double(count + 1)),
		  face(std::min(pitch * 0.98, ground * 0.58)), size(std::min(pitch, ground - face * 0.94))
	{
	}

	Rect walker(std::size_t place) const { return square(size, {middle(place), ground - size / 2}); }
	Rect carried(std::size_t place) const
	{
		// The lower edge reaches 0.06 of a face into the walker's square. The upper one stays on
		// the sheet, because size is at most ground - face * 0.94.
		return square(face, {middle(place) + size * 0.1, ground - size - face * 0.44});
	}
	double middle(std::size_t place) const { return pitch * (double(place) + 0.5); }

	// Members are initialised in this order. The face needs ground and pitch, and size needs
	// ground and face, so they can't be reordered freely.
	double ground;
	double pitch;
	double face;
	double size;
};

}

void Parade::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const Places places(sheet.whole(), told.size(), !backdrop.empty());
	for (std::size_t place = 0; place < told.size(); ++place) {
		sheet.put(sheet.paper, walker, places.walker(place), colour);
		// On the card, places 1, 3, 5 and so on are hidden, with the two colours taking turns.
		if (!balloon.empty() && sheet.isCard && place % 2 == 1)
			sheet.put(sheet.paper, balloon, shrunk(places.carried(place), 1.3), place % 4 == 1 ? "#e8405c" : "#2cac9c");
		else
			sheet.shadow(sheet.paper, told[place], places.carried(place), colour);
	}
	const double end = std::min(places.pitch, places.ground) * 0.94;
	sheet.put(sheet.paper, goal, square(end, {Sheet::width - places.pitch / 2, places.ground - end / 2}), colour);
}

/// One walks below each dial and reaches up to it.
void Parade::drawPlate(const Sheet &plate) const
{
	const std::string ink = "#4a2414";
	const double pitch = Sheet::width / (plate.lock.columns + 1);
	const double size = std::min(pitch, plate.height * 0.96);
	const double y = plate.height - size / 2;
	plate.put(plate.paper, goal, square(size * 0.8, {pitch / 2, plate.height - size * 0.42}), "#c47a14");
	for (int dial = 1; dial <= plate.lock.columns; ++dial) {
		// Mirrored about its own middle, so the same drawing walks the other way without leaving
		// its dial.
		const pugi::xml_node own =
			Pen::add(plate.paper, "g", {{"transform", translate({pitch * (dial + 0.5), y}) + " scale(-1 1)"}});
		plate.put(own, walker, square(size), ink);
	}
}

}
