/*
 * Draws a row of faces in which zeros in staying mark who is gone, and the answer fills those
 * zeros from left to right. A riddle in one part shows outlines or empty seats for them; one in
 * several parts shows everybody on its first part.
 */
#include "movies/riddles/Shadows.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace movies {

Shadows::Told Shadows::tell(const Lock &lock) const
{
	// The drawing takes one face of the answer for each zero, so with more zeros than dials it
	// would read past the end.
	if (std::ranges::count(staying, 0) != lock.length())
		throw std::runtime_error("As many must be gone from the row of shadows as the lock has dials.");
	if (!before.empty() && before.size() != staying.size())
		throw std::runtime_error("Everybody in the row of " + lock.scene + " was somewhere before.");
	return lock.answer;
}

Answers Shadows::readings(const Told &shadows, const Lock &lock)
{
	// A face with the same outline fits the shadow as well, so lookalikes among the lock's faces
	// count as further answers.
	return choicesOf(lock, [&](int place, int face) {
		return face == shadows[place] || lock.look(face).hasOutlineOf(lock.look(shadows[place]));
	});
}

/// How the friends sat about before some of them went: those in front hide a little of those behind.
static std::vector<std::size_t> fromBehind(const std::vector<Point> &places)
{
	std::vector<std::size_t> order(places.size());
	std::iota(order.begin(), order.end(), 0);
	// A smaller y is further up and is drawn first, so that those in front cover it; the stable
	// sort keeps the row's order where heights are equal.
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
	// The order matters: the front of the seat comes last, to lie over the feet. A face of 0
	// leaves the seat empty.
	drawSeat(look.seat);
	if (face > 0)
		sheet.face(sheet.paper, face, square(box.width * 0.7, {box.middle().x, box.y + box.width * 0.37}));
	drawSeat(look.seatFront);
}

void Shadows::draw(const Sheet &sheet, const Told &shadows) const
{
	std::vector<int> faces = staying;
	// With staying 3, 0, 5, 0 and the answer 2, 4, the row becomes 3, 2, 5, 4.
	for (auto gone = shadows.begin(); int &face : faces)
		if (face == 0)
			face = *gone++;
	const bool wasBefore = sheet.parts > 1 && sheet.part == 0;
	const double pitch = Sheet::width / double(faces.size());
	if (wasBefore && !before.empty()) {
		for (const std::size_t place : fromBehind(before))
			drawSeated(sheet, *this, place, faces[place], square(pitch * 1.42, before[place]));
		return;
	}
	const bool sits = !seat.empty();
	const double y = sits || sheet.isCard ? sheet.height / 2 : pitch / 2;
	for (std::size_t place = 0; place < faces.size(); ++place) {
		const Rect box = square(pitch * 0.94, {(double(place) + 0.5) * pitch, y});
		const bool isSeen = wasBefore || staying[place] > 0;
		if (sits)
			drawSeated(sheet, *this, place, isSeen ? faces[place] : 0, box);
		else if (isSeen)
			sheet.face(sheet.paper, faces[place], box);
		else if (sheet.parts == 1)
			sheet.shadow(sheet.paper, faces[place], box, colour);
	}
}

}
