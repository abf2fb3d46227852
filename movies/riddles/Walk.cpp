/*
 * Gives each button an animal and tells the order by what belongs to them. tell picks the animals
 * by the name of the scene and turns each press into the number of the pair at its place; draw
 * shows the board on every sheet, but shares out the things along the trail.
 */
#include "movies/riddles/Walk.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace movies {

/// Nine pairs in clues/owners and clues/belongings which hold in all countries.
static constexpr int pairs = 9;

Walk::Told Walk::tell(const Lock &lock) const
{
	if (int(lock.field.size()) > pairs)
		throw std::runtime_error(lock.scene + " has more buttons than there are animals with a thing of their own.");
	std::vector<int> owners(pairs);
	std::iota(owners.begin(), owners.end(), 1);
	// Mixed before the row is cut, so that chance picks the pairs too, not just their places.
	Chance(lock.scene).mix(owners);
	owners.resize(lock.field.size());
	Told told = {owners, {}};
	// If the owners are 4, 7, 2, a press at place 1 lays down thing 7, and a second press there
	// lays it down again.
	for (const int button : lock.answer)
		told.things.push_back(owners.at(lock.placeOf(button)));
	return told;
}

void Walk::draw(const Sheet &sheet, const Told &told) const
{
	const Rect room = shrunk(sheet.whole(), 0.96);
	// A room of 960 by 576 counts as wide: the board takes 403 on the left and leaves 537 for the
	// path.
	const bool isWide = room.width > room.height * 1.15;
	const double size =
		isWide ? std::min(room.height, room.width * 0.42) : std::min(room.height * 0.5, room.width * 0.7);
	const Rect board = isWide ? Rect{room.x, room.middle().y - size / 2, size, size}
							  : Rect{room.middle().x - size / 2, room.y, size, size};
	const Rect path = isWide ? Rect{room.x + size + 20, room.y, room.width - size - 20, room.height}
							 : Rect{room.x, room.y + size + 16, room.width, room.height - size - 16};
	Pen::rectangle(sheet.paper, board, {{"rx", "26"}, {"fill", "url(#wood-dark)"}});
	const std::vector<Rect> homes = cells(int(told.owners.size()), shrunk(board, 0.92), sheet.lock.columns);
	for (std::size_t place = 0; place < homes.size(); ++place) {
		Pen::add(sheet.paper, "use", {{"href", "#locks-button-up"}, {"transform", layInto(square(100), homes[place])}});
		sheet.picture(sheet.paper, "clues/owners", told.owners[place], shrunk(homes[place], 0.72));
	}
	const std::vector<int> own = sheet.ownOf(int(told.things.size()));
	const std::vector<Rect> places = trail.draw(sheet, path, int(own.size()));
	for (std::size_t index = 0; index < own.size(); ++index)
		sheet.picture(sheet.paper, "clues/belongings", told.things[own[index]], shrunk(places[index], 0.8));
}

}
