/*
 * Sets out the answer as a row of dark birds that is read from the right, where the cat is. tell()
 * reverses the presses and readings() turns them back before Shadows judges them, so the two must
 * change together. The plate explains the direction with three birds, however long the answer is.
 */
#include "movies/riddles/Fright.h"

#include "movies/riddles/Shadows.h"

#include <algorithm>

namespace movies {

Fright::Told Fright::tell(const Lock &lock) const
{
	return {lock.answer.rbegin(), lock.answer.rend()};
}

Answers Fright::readings(const Told &told, const Lock &lock)
{
	return Shadows::readings({told.rbegin(), told.rend()}, lock);
}

void Fright::draw(const Sheet &sheet, const Told &told) const
{
	// The spare 1.4 pitches are for the cat, who takes 1.3 at most: of 6 birds the last ends at
	// 5.98, and she begins at 6.1 or later.
	const double pitch = Sheet::width / (double(told.size()) + 1.4);
	const double size = std::min(pitch * 0.96, sheet.height);
	// Sheets lower than 1.6 sizes have their ground at seven eighths; on higher ones the row stays
	// near the middle.
	const double ground = std::min(sheet.height * 7 / 8, sheet.height / 2 + size * 0.6);
	// A card has no wire of its own.
	if (sheet.height > 2 * size)
		Pen::line(sheet.paper, {0, ground}, {Sheet::width, ground}, colour.c_str(), 6);
	for (std::size_t place = 0; place < told.size(); ++place)
		// Faces of birds have their feet a tenth above their lower edge.
		sheet.shadow(
			sheet.paper, told[place], square(size, {pitch * (double(place) + 0.5), ground - size * 0.4}), colour);
	const double tall = std::min(pitch * 1.3, ground);
	sheet.put(sheet.paper, cat, square(tall, {Sheet::width - tall / 2, ground - tall / 2}));
}

/// The nearest one has one dot, and so on.
void Fright::drawPlate(const Sheet &plate) const
{
	constexpr int birds = 3;
	const double wire = plate.height * 0.68;
	const double tall = std::min(wire * 0.9, 330.0);
	const double pitch = (Sheet::width - 40 - tall) / birds;
	Pen::line(plate.paper, {20, wire}, {Sheet::width - 20, wire}, "#5a3c2c", 10);
	plate.put(plate.paper, cat, square(tall, {Sheet::width - 20 - tall / 2, wire - tall / 2}));
	for (int turn = 1; turn <= birds; ++turn) {
		// Turn 1 comes to 2.5 pitches, next to the cat, and turn 3 to 0.5.
		const double x = 10 + pitch * (birds - turn + 0.5);
		const double size = std::min(pitch * 0.92, tall);
		plate.put(plate.paper, bird, square(size, {x, wire - size / 2}));
		const double apart = pitch * 0.29;
		for (int dot = 0; dot < turn; ++dot)
			Pen::dot(plate.paper, {x + (dot - (turn - 1) / 2.0) * apart, plate.height * 0.84}, apart * 0.4, "#c2402e");
	}
}

}
