/*
 * Tells the answer as a procession towards a goal, where whoever walks nearest to the goal comes
 * first. tell() turns the answer round, as the goal is on the right of the sheet, and readings()
 * turns it back. draw() shows the walkers with the faces above them. On the plate the goal is on
 * the left, so the walkers are mirrored there.
 */
#include "movies/ways/Parade.h"

#include <stdexcept>

namespace movies {

Parade::Told Parade::tell(const Lock &lock) const
{
	if (!lock.hasDials || lock.columns < lock.length())
		throw std::runtime_error(lock.scene + " has no single row of dials that could march.");
	// The answer 3 1 2 is seen from left to right as 2 1 3, with 3 next to the goal.
	return {{lock.answer.rbegin(), lock.answer.rend()}};
}

Answers Parade::readings(const Told &told, const Lock &)
{
	return fromItsBeginning({told.seen.rbegin(), told.seen.rend()}, told.hasGoal);
}

void Parade::draw(const Sheet &sheet, const Told &told) const
{
	sheet.scene(scene);
	const double ground = scene.empty() ? sheet.height : sheet.height * 0.86;
	const double pitch = Sheet::width / double(told.seen.size() + 1);
	const double face = std::min(pitch * 0.98, ground * 0.58);
	// Leaves room above for the face, whose top is 0.94 of its size over the walker. With ground
	// 500 and pitch 400, the face is 290 and the walker 227.4, which together just reach the upper
	// edge.
	const double size = std::min(pitch, ground - face * 0.94);
	for (std::size_t place = 0; place < told.seen.size(); ++place) {
		const double x = pitch * (double(place) + 0.5);
		sheet.put(sheet.paper, walker, square(size, {x, ground - size / 2}), colour);
		sheet.shadow(
			sheet.paper, told.seen[place], square(face, {x + size * 0.1, ground - size - face * 0.44}), colour);
	}
	const double end = std::min(pitch, ground) * 0.94;
	sheet.put(sheet.paper, goal, square(end, {Sheet::width - pitch / 2, ground - end / 2}), colour);
}

/// One walks below each dial and reaches up to it.
void Parade::drawPlate(const Sheet &plate) const
{
	const std::string ink = "#4a2414";
	const double pitch = Sheet::width / (plate.lock.columns + 1);
	const double size = std::min(pitch, plate.height * 0.96);
	const double y = plate.height - size / 2;
	plate.put(plate.paper, goal, square(size * 0.8, {pitch / 2, plate.height - size * 0.42}), "#c47a14");
	// Starts at 1 because the goal takes the first of the columns + 1 slots.
	for (int dial = 1; dial <= plate.lock.columns; ++dial) {
		const pugi::xml_node own =
			Pen::add(plate.paper, "g", {{"transform", translate({pitch * (dial + 0.5), y}) + " scale(-1 1)"}});
		plate.put(own, walker, square(size), ink);
	}
}

}
