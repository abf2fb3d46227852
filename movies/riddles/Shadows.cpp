#include "movies/riddles/Shadows.h"

#include "movies/riddles/InOrder.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace movies {

Shadows::Told Shadows::tell(const Lock &lock) const
{
	if (!staying.empty() && std::ranges::count(staying, 0) != lock.length())
		throw std::runtime_error("As many must be gone from the row of shadows as the lock has dials");
	if (!before.empty() && before.size() != staying.size())
		throw std::runtime_error("Everybody in the row of " + lock.scene + " was somewhere before");
	return lock.answer;
}

Answers Shadows::readings(const Told &shadows, const Lock &lock)
{
	return choicesOf(lock, [&](int place, int face) {
		return face == shadows[place] || lock.look(face).hasOutlineOf(lock.look(shadows[place]));
	});
}

/// How the friends sat about before some of them went: those in front hide a little of those behind.
static std::vector<std::size_t> fromBehind(const std::vector<Point> &places)
{
	std::vector<std::size_t> order(places.size());
	std::iota(order.begin(), order.end(), 0);
	std::ranges::stable_sort(order, {}, [&](std::size_t place) { return places[place].y; });
	return order;
}

static void drawSeated(const Sheet &sheet, const Shadows &look, std::size_t place, int face, const Rect &box)
{
	const auto drawSeat = [&](const std::string &seat) {
		if (look.before.empty())
			sheet.put(sheet.paper, seat, box);
		else
			sheet.picture(sheet.paper, seat, int(place) + 1, box);
	};
	drawSeat(look.seat);
	if (face > 0)
		sheet.face(sheet.paper, face, square(box.width * 0.7, {box.middle().x, box.y + box.width * 0.37}));
	drawSeat(look.seatFront);
}

static void drawRow(const Sheet &sheet, const Shadows &look, const Shadows::Told &shadows)
{
	std::vector<int> faces = look.staying;
	for (auto gone = shadows.begin(); int &face : faces)
		if (face == 0)
			face = *gone++;
	const bool wasBefore = sheet.parts > 1 && sheet.part == 0;
	const double pitch = Sheet::width / double(faces.size());
	if (wasBefore && !look.before.empty()) {
		for (const std::size_t place : fromBehind(look.before))
			drawSeated(sheet, look, place, faces[place], square(pitch * 1.42, look.before[place]));
		return;
	}
	const bool sits = !look.seat.empty();
	const double y = sits ? sheet.height / 2 : pitch / 2;
	for (std::size_t place = 0; place < faces.size(); ++place) {
		const Rect box = square(pitch * 0.94, {(double(place) + 0.5) * pitch, y});
		const bool isSeen = wasBefore || look.staying[place] > 0;
		if (sits)
			drawSeated(sheet, look, place, isSeen ? faces[place] : 0, box);
		else if (isSeen)
			sheet.face(sheet.paper, faces[place], box);
		else if (sheet.parts == 1)
			sheet.shadow(sheet.paper, faces[place], box, look.colour);
	}
}

void Shadows::draw(const Sheet &sheet, const Told &shadows) const
{
	if (!staying.empty())
		return drawRow(sheet, *this, shadows);
	Chance chance(sheet.lock.scene + "-shadows");
	const double size = ground.empty() ? 0.92 : tilt > 0 ? 0.6 : 0.7;
	layInOrder(sheet, sheet.paper, shrunk(sheet.whole(), 0.96), [&](int thing, const Rect &place) {
		if (!ground.empty())
			sheet.put(sheet.paper, ground, shrunk(place, 0.97));
		const double turned = (chance.share() * 2 - 1) * tilt;
		const pugi::xml_node own =
			Pen::add(sheet.paper, "g", {{"transform", translate(place.middle()) + " rotate(" + number(turned) + ')'}});
		const double side = place.width * size;
		if (!edge.empty())
			sheet.shadow(own, shadows[thing], square(side, {side * 0.015, side * 0.03}), edge);
		sheet.shadow(own, shadows[thing], square(side), colour);
	});
}

}
