/*
 * Draws a clue in two parts that only tell the lock together: a row of hats, and portraits that
 * pair each hat with a face. Key makes both from the lock, the message for the hats and the key
 * for the portraits. Since both pick hats by the same numbers from the same drawing, a hat means
 * the same in either part.
 */
#include "movies/riddles/Bathers.h"

#include <stdexcept>

namespace movies {

/// At most one more has a hat than has dived.
Bathers::Told Bathers::tell(const Lock &lock) const
{
	// A copy, because the lock itself must keep all its faces while Key sees only the first of
	// them.
	Lock crew = lock;
	crew.faces.resize(1);
	return Key{}.tell(crew);
}

/// Below each hat is an empty dial, where its owner must be.
void Bathers::drawSea(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const std::vector<Rect> places = cells(int(told.message.size()), shrunk(sheet.whole(), 0.95), sheet.lock.columns);
	for (std::size_t index = 0; index < places.size(); ++index) {
		const double size = places[index].width;
		const Point middle = places[index].middle();
		// For a size of 100, the hat reaches from 75 above the middle to 17 below it, and the dial
		// from 36 to 116 below, so they don't touch.
		sheet.gap(sheet.paper, square(size * 0.8, {middle.x, middle.y + size * 0.76}));
		sheet.picture(sheet.paper, hats, told.message[index], square(size * 0.92, {middle.x, middle.y - size * 0.29}));
	}
}

void Bathers::drawPortraits(const Sheet &sheet, const Told &told) const
{
	const std::vector<Rect> places = cells(int(told.key.size()), sheet.whole());
	for (std::size_t index = 0; index < places.size(); ++index) {
		const auto &[hat, face] = told.key[index];
		const Rect frame = shrunk(places[index], 0.92);
		const double size = frame.width;
		const double middle = frame.middle().x;
		Pen::rectangle(sheet.paper, {frame.x + 6, frame.y + 12, size, size},
			{{"rx", "16"}, {"fill", "#000"}, {"fill-opacity", ".3"}});
		Pen::rectangle(sheet.paper, frame, {{"rx", "16"}, {"fill", "url(#brass)"}});
		Pen::rectangle(sheet.paper, shrunk(frame, 0.88), {{"rx", "8"}, {"fill", "#f6ecd2"}});
		// The face goes first, since the hat overlaps its upper part: at a size of 100, the face
		// begins at 29 and the hat ends at 56.
		sheet.face(sheet.paper, face, square(size * 0.64, {middle, frame.y + size * 0.61}));
		sheet.picture(sheet.paper, hats, hat, square(size * 0.5, {middle, frame.y + size * 0.31}));
	}
}

void Bathers::draw(const Sheet &sheet, const Told &told) const
{
	// Checked before anything is drawn: without a second part the portraits would appear nowhere,
	// and the hats alone tell no face.
	if (sheet.parts != 2)
		throw std::runtime_error("Whose hats the clue of " + sheet.lock.scene + " shows is seen in no room.");
	if (sheet.part == 0)
		drawSea(sheet, told);
	else
		drawPortraits(sheet, told);
}

}
