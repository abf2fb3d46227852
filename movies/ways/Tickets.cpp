/*
 * Spreads the sheet's own entries evenly over its width, each a picture with a ticket below that
 * shows its size.
 */
#include "movies/ways/Tickets.h"

namespace movies {

/// A ticket hangs below whom it belongs to.
void Tickets::draw(const Sheet &sheet, const Told &told) const
{
	const std::vector<int> own = sheet.ownOf(int(told.size()));
	const double width = Sheet::width / double(own.size());
	const double ticket = std::min(width * 0.5, sheet.height * 0.36);
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Growing::Thing &waiting = told[own[index]];
		const double x = width * (double(index) + 0.5);
		// The picture ends 0.8 tickets above the bottom and the ticket begins at 1.04, so the
		// ticket, drawn later, covers the lowest 0.24.
		const double room = sheet.height - ticket * 0.8;
		sheet.picture(sheet.paper, pictures, waiting.face, {x - width * 0.48, 0, width * 0.96, room});
		const Point at = {x, sheet.height - ticket * 0.54};
		Pen::rectangle(sheet.paper, {at.x - ticket * 0.7, at.y - ticket / 2, ticket * 1.4, ticket},
			{{"rx", number(ticket * 0.12)}, {"fill", "#f6c648"}, {"stroke", "#8c2434"},
				{"stroke-width", number(ticket * 0.07)}});
		sheet.sign(sheet.paper, "digits", waiting.size, square(ticket, at));
	}
}

}
