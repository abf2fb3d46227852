/*
 * Shows an order by numbered tickets, or by signs whose own order is told apart from them. Without
 * signs, each sheet shows who waits. With signs, draw gives the last part to the row of signs and
 * the others to those who wait, so at least two parts are needed, and drawPlate marks the first
 * dial with the first sign.
 */
#include "movies/riddles/Tickets.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

static void drawTicket(pugi::xml_node into, Point at, double height)
{
	Pen::rectangle(into, {at.x - height * 0.7, at.y - height / 2, height * 1.4, height},
		{{"rx", number(height * 0.12)}, {"fill", "#f6c648"}, {"stroke", "#8c2434"},
			{"stroke-width", number(height * 0.07)}});
}

/// A ticket hangs below whom it belongs to.
void Tickets::drawWaiting(const Sheet &sheet, const Told &told) const
{
	const std::vector<int> own = sheet.ownOf(int(told.size()));
	const double width = Sheet::width / double(own.size());
	const double ticket = std::min(width * 0.5, sheet.height * 0.36);
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Growing::Thing &waiting = told[own[index]];
		const double x = width * (double(index) + 0.5);
		// The picture reaches 0.24 of a ticket below the ticket's upper edge. The ticket is drawn
		// later and covers that strip, so it seems to hang on its owner.
		const double room = sheet.height - ticket * 0.8;
		sheet.picture(sheet.paper, pictures, waiting.face, {x - width * 0.48, 0, width * 0.96, room});
		const Point at = {x, sheet.height - ticket * 0.54};
		drawTicket(sheet.paper, at, ticket);
		sheet.sign(sheet.paper, signs.empty() ? "digits" : signs, waiting.size, square(ticket, at));
	}
}

void Tickets::drawOrder(const Sheet &sheet, int count) const
{
	if (sheet.parts == 1)
		throw std::runtime_error("The order of the tickets for " + sheet.lock.scene + " is seen in no room.");
	const double pitch = Sheet::width / count;
	const double size = std::min(pitch * 0.8, sheet.height);
	// Places count from 1 here because they are also the numbers of the signs. drawPlate counts
	// its dials from 0, hence its + 0.5.
	const auto at = [&](int place) { return Point{pitch * (place - 0.5), sheet.height / 2}; };
	for (int place = 1; place <= count; ++place) {
		sheet.sign(sheet.paper, signs, place, square(size, at(place)));
		if (place > 1)
			Pen::arrowhead(sheet.paper, at(place - 1), at(place), 0.5, "#8c2434", size / 110);
	}
}

/// One ticket for each dial. Only the first has its sign, so players see that there is an order to be found.
void Tickets::drawPlate(const Sheet &plate) const
{
	const int count = plate.lock.columns;
	const double pitch = Sheet::width / count;
	const double size = std::min(pitch * 0.5, plate.height * 0.84);
	const auto at = [&](int place) { return Point{pitch * (place + 0.5), plate.height / 2}; };
	for (int place = 0; place < count; ++place) {
		drawTicket(plate.paper, at(place), size);
		if (place > 0)
			Pen::arrowhead(plate.paper, at(place - 1), at(place), 0.5, "#8c2434", size / 40);
	}
	plate.sign(plate.paper, signs, 1, square(size, at(0)));
}

void Tickets::draw(const Sheet &sheet, const Told &told) const
{
	// The sheet without its last part keeps the row of signs out of the count when ownOf shares
	// out those who wait.
	if (signs.empty())
		drawWaiting(sheet, told);
	else if (sheet.part == sheet.parts - 1)
		drawOrder(sheet, int(told.size()));
	else
		drawWaiting(sheet.withoutLastPart(), told);
}

}
