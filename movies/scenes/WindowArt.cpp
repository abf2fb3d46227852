/*
 * Lays out the close-up for an inner window as layers: the table at the back, then the content,
 * and the close button last, so that it lies on top. A row without a collection is left to the
 * drawing of things. For a collection, one size and a corner for each place are worked out first,
 * and then each piece is drawn there twice, faint and as a clip.
 */
#include "movies/scenes/WindowArt.h"

#include <algorithm>

namespace movies {

static constexpr Rect closeUp = InterfaceArt::closeUp;

void WindowArt::draw(pugi::xml_node into, const engine::Row &row)
{
	Pen::backdrop(into, pen.symbol(scenery.table));
	const std::string prop = scenery.item(row.openedBy.front()).insideProp();
	const auto *collection = std::get_if<engine::Collection>(&row.mechanism);
	if (!collection)
		things.draw(into, row, closeUp);
	else
		layPiecesTogether(Pen::add(into, "g", {{"data-name", level.clipOf(row)}}), row, prop, collection->items);
	interface.addControl(into, "closeBtn");
}

/// Where so many equal pieces of paper lie, and how large: side by side, unless they are much larger in several lines.
struct SideBySide {
	SideBySide(int count, const Rect &paper, bool isTorn)
	{
		constexpr double gap = 10;
		// Measured in papers instead of points, so a square cell in it stands for an area of the
		// paper's own proportions.
		const Rect room = {0, 0, closeUp.width / paper.width, closeUp.height / paper.height};
		// One line stays if its cells are more than 0.8 times as wide: 50 against 60 is enough, as
		// 48 is the limit.
		const bool fitsOneLine = cells(count, room, count).front().width > 0.8 * cells(count, room).front().width;
		const int columns = isTorn || fitsOneLine ? count : columnsFor(count, room);
		const int lines = largestShare(count, columns);
		scale = fit(paper,
			{0, 0, (closeUp.width - gap * (columns - 1)) / columns, (closeUp.height - gap * (lines - 1)) / lines});
		const double width = paper.width * scale + gap;
		const double height = paper.height * scale + gap;
		const double top = closeUp.middle().y - (height * lines - gap) / 2;
		for (int index = 0; index < count; ++index) {
			const int line = index / columns;
			// The last line may be shorter and is centred by itself: of five papers in three
			// columns, it holds min(3, 5 - 3) = 2.
			const int inLine = std::min(columns, count - line * columns);
			const double left = closeUp.middle().x - (width * inLine - gap) / 2;
			corners.push_back({left + width * (index % columns), top + height * line});
		}
	}

	double scale = 1;
	std::vector<Point> corners;
};

/// Pieces that carry the clue themselves. Torn halves are one drawing: turned round, it fits itself.
void WindowArt::layPiecesTogether(
	pugi::xml_node into, const engine::Row &row, const std::string &prop, const std::vector<int> &items)
{
	const int count = int(items.size());
	const Rect size = pen.props.sizeOf(prop);
	const Rect clue = pen.props.placeIn(prop, "clue");
	const bool isTorn = pen.props.isTorn(prop);
	const SideBySide places(count, size, isTorn);
	const std::vector<int> lying = clues.placesOf(row.var, count);
	for (int index = 0; index < count; ++index) {
		const bool isTurned = isTorn && index % 2 == 1;
		const Point corner = places.corners[lying[index]];
		// Takes off the scaled origin of the drawing, which needn't be at zero.
		const std::string place =
			translate({corner.x - size.x * places.scale, corner.y - size.y * places.scale}, places.scale);
		const auto layPaper = [&](pugi::xml_node on) {
			pugi::xml_node paper = pen.put(on, prop, size, scenery.item(items[index]).colour);
			// pugixml ignores assignment to a missing attribute, so this relies on the paper
			// having a transform already.
			if (isTurned)
				paper.attribute("transform") = turnedRound(size.middle()).c_str();
		};
		layPaper(Pen::add(into, "g", {{"transform", place}, {"opacity", ThingArt::missing}}));
		// Numbered by the order of the items, not by where the piece lies.
		const pugi::xml_node piece = Pen::clip(into, "i" + std::to_string(index + 1), {{"transform", place}});
		layPaper(piece);
		// Turning swaps left and right: on a paper from 0 to 100, a clue at 10 that is 30 wide
		// begins at 100 - 10 - 30 = 60.
		const double clueLeft = isTurned ? 2 * size.middle().x - clue.x - clue.width : clue.x;
		clues.drawPiece(piece, row.var, index, count, {clueLeft, clue.y, clue.width, clue.height});
	}
}

}
