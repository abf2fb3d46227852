#include "movies/ways/Headstand.h"

#include <stdexcept>

namespace movies {

Headstand::Told Headstand::tell(const Lock &lock) const
{
	if (!lock.hasDials || lock.columns < lock.length())
		throw std::runtime_error(lock.scene + " has no single row of dials that could stand on its head.");
	return {{lock.answer.rbegin(), lock.answer.rend()}};
}

Answers Headstand::readings(const Told &told, const Lock &)
{
	const Answer answer(told.seen.rbegin(), told.seen.rend());
	if (told.showsTop)
		return {answer};
	return {answer, told.seen};
}

/// All is drawn as it stands in the room, and then turned over as a whole. Flat sheets cut off what is far from the
/// dials.
void Headstand::draw(const Sheet &sheet, const Told &) const
{
	const Point middle = sheet.whole().middle();
	const pugi::xml_node window =
		Pen::add(sheet.paper, "g", {{"clip-path", "url(" + sheet.clip(sheet.whole(), 12) + ')'}});
	const pugi::xml_node room =
		Pen::add(window, "g", {{"transform", "rotate(180 " + number(middle.x) + ' ' + number(middle.y) + ')'}});
	sheet.scene(scene, room);
	const std::vector<Rect> dials = sheet.drawLock(room, shrunk(sheet.whole(), 0.97));
	for (std::size_t dial = 0; dial < dials.size(); ++dial)
		sheet.face(room, sheet.lock.answer[dial], shrunk(dials[dial], 0.8));
}

}
