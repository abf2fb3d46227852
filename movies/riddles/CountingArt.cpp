/*
 * Draws things scattered over a backdrop that several papers can share, and a plate with the kind
 * that each dial asks for. Kinds that are in the room are left off the papers and go on a last
 * sheet of their own. In draw() x runs across the whole picture in drawing units, while y is a
 * share of the height.
 */
#include "movies/riddles/Counting.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// Of a torn picture each sheet shows its part: all of them side by side are as wide as the backdrop.
void Counting::draw(const Sheet &sheet, const Told &told) const
{
	const bool hasRoom = std::ranges::any_of(kinds, &Kind::isInRoom);
	const int papers = sheet.parts - (hasRoom ? 1 : 0);
	// A lone sheet whose clue has a kind in the room leaves no paper to draw on.
	if (papers == 0)
		throw std::runtime_error("What the clue of " + sheet.lock.scene + " leaves out is seen in no room.");
	if (sheet.part == papers) {
		const double sizeInRoom = std::min(220.0, sheet.height);
		for (const auto &[kind, at] : told.things)
			if (kinds[kind].isInRoom)
				sheet.put(sheet.paper, kinds[kind].drawing, square(sizeInRoom, {at.x, at.y * sheet.height}));
		return;
	}
	// With two papers a thing at 0.75 widths comes to 1.5 - 1 = 0.5 widths on part 1. The backdrop
	// is stretched and shifted by the same sum, so both stay together.
	const double left = Sheet::width * sheet.part;
	pugi::xml_node own = sheet.paper;
	pugi::xml_node behind = own;
	if (papers > 1) {
		own = Pen::add(own, "g", {{"clip-path", sheet.clip(sheet.whole(), 8)}});
		behind = Pen::add(own, "g", {{"transform", translate({-left, 0}) + " scale(" + number(papers) + " 1)"}});
	}
	sheet.backdrop(backdrop, behind);
	// On a flat sheet the same things lie closer together.
	const double scale = std::min(double(papers), sheet.height / Sheet::usualHeight);
	// The middle of a thing decides which paper has it, so one that reaches over a tear isn't
	// counted twice.
	for (const auto &[kind, at] : told.things)
		if (const double x = at.x * papers - left; !kinds[kind].isInRoom && x > 0 && x < Sheet::width)
			sheet.put(own, kinds[kind].drawing, square(size * scale, {x, at.y * sheet.height}));
}

void Counting::drawPlate(const Sheet &plate) const
{
	std::vector<std::string> drawings;
	for (const Kind &kind : kinds)
		drawings.push_back(kind.asker.empty() ? kind.drawing : kind.asker);
	drawKinds(plate, drawings);
}

void drawKinds(const Sheet &plate, const std::vector<std::string> &drawings)
{
	// These are indices into the drawings, which must therefore keep the order of the kinds.
	const std::vector<int> asked = kindsOf(plate.lock, drawings.size());
	const double pitch = Sheet::width / plate.lock.columns;
	for (std::size_t dial = 0; dial < asked.size(); ++dial)
		plate.put(plate.paper, drawings.at(asked[dial]),
			square(plate.height * 0.86, {pitch * (dial % plate.lock.columns + 0.5), plate.height / 2}));
}

}
