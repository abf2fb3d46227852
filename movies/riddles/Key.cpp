/*
 * Turns the answer into signs, and draws that message and the key to it. tell numbers the faces in
 * a mixed order, writes the answer with these numbers, and only then mixes the key. draw puts the
 * message on the first part and the key on the last, or both on a single sheet. Where the signs
 * are worn or have a front, parts after the first show the figures with their faces instead of a
 * wheel or pairs.
 */
#include "movies/riddles/Key.h"

#include "movies/riddles/InOrder.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace movies {

Key::Told Key::tell(const Lock &lock) const
{
	std::vector<int> faces = facesAround(lock);
	Chance chance(lock.scene);
	chance.mix(faces);
	Told told;
	// Signs count from 1, since 0 stands for a lost one. Faces mixed to 5, 2, 7 become the pairs
	// 1-5, 2-2 and 3-7, and an answer 7, 5, 5 is then written 3, 1, 1.
	for (const int face : faces)
		told.key.emplace_back(int(told.key.size()) + 1, face);
	// Each face of the answer must be among those from facesAround, for what is found is used
	// without a test.
	for (const int face : lock.answer)
		told.message.push_back(std::ranges::find(told.key, face, &std::pair<int, int>::second)->first);
	// Mixed once more, or the signs would stand in the key as 1, 2, 3. The message holds numbers
	// of signs and not places in the key, so it stays right.
	chance.mix(told.key);
	// Done after the message is written, which keeps the sign; in the key alone its face is left
	// with 0.
	if (lostOne)
		std::ranges::find(told.key, lock.answer.back(), &std::pair<int, int>::second)->first = 0;
	return told;
}

// A sign on its card. For 0 the card is empty with a dashed edge, which shows that something is
// missing there.
static void drawSign(const Sheet &sheet, const std::string &signs, int sign, const Rect &box)
{
	if (!sign) {
		Pen::rectangle(sheet.paper, shrunk(box, 0.96),
			{{"rx", number(box.width * 0.14)}, {"fill", "#fffaf0"}, {"stroke", "#8a6a3a"},
				{"stroke-width", number(box.width * 0.04)},
				{"stroke-dasharray", number(box.width * 0.1) + ' ' + number(box.width * 0.08)}});
		return;
	}
	Pen::rectangle(sheet.paper, shrunk(box, 0.96),
		{{"rx", number(box.width * 0.14)}, {"fill", "#f6e8c4"}, {"stroke", "#8a6a3a"},
			{"stroke-width", number(box.width * 0.04)}});
	sheet.picture(sheet.paper, signs, sign, shrunk(box, 0.74));
}

/// Each sign is joined to its face, all around a wheel.
static void drawWheel(const Sheet &sheet, const std::string &signs, const Key::Told &told, const Rect &box)
{
	const Point middle = box.middle();
	const double radius = std::min(box.width, box.height) / 2;
	const int count = int(told.key.size());
	// Up to six pairs have the full 0.36 of the radius. From seven on they shrink so as not to
	// touch: 2.2 / 7 is about 0.31.
	const double size = std::min(radius * 0.36, radius * 2.2 / count);
	const auto ring = [&](double share, const char *fill) { Pen::dot(sheet.paper, middle, radius * share, fill); };
	ring(1, "url(#brass)");
	ring(0.97, "url(#wood)");
	ring(0.57, "url(#wood-dark)");
	// Places count clockwise from the top, and a half lies between two pairs, where the borders of
	// the slices go.
	const auto at = [&](double place, double share) {
		const double angle = 2 * std::numbers::pi * place / count - std::numbers::pi / 2;
		return Point{middle.x + std::cos(angle) * radius * share, middle.y + std::sin(angle) * radius * share};
	};
	// Each pair has a slice of its own, so nobody joins a sign to the face of its neighbour.
	for (int index = 0; index < count; ++index)
		Pen::line(sheet.paper, middle, at(index + 0.5, 0.97), "#e8b878", size * 0.06);
	for (int index = 0; index < count; ++index) {
		const auto &[sign, face] = told.key[index];
		// The spoke comes first, so that sign and face cover its ends.
		Pen::line(sheet.paper, at(index, 0.36), at(index, 0.76), "#f3d894", size * 0.16);
		drawSign(sheet, signs, sign, square(size * 0.9, at(index, 0.37)));
		const Rect place = square(size * 1.12, at(index, 0.77));
		Pen::dot(sheet.paper, place.middle(), size * 0.56, "#fffaf0");
		sheet.face(sheet.paper, face, shrunk(place, 0.74));
	}
}

/// A few signs need no wheel, and a long strip has no room for one: each stands over its face, as large as it can be.
static void drawPairs(const Sheet &sheet, const std::string &signs, const Key::Told &told, const Rect &box)
{
	const double pitch = box.width / double(told.key.size());
	// The two squares reach 0.53 + 0.5 = 1.03 sizes up and down from the middle, so 2.06 sizes in
	// all. At 0.48 of the height, that just fits.
	const double size = std::min(pitch * 0.94, box.height * 0.48);
	double middle = box.x + pitch / 2;
	for (const auto &[sign, face] : told.key) {
		const Rect above = square(size, {middle, box.middle().y - size * 0.53});
		const Rect below = square(size, {middle, box.middle().y + size * 0.53});
		Pen::line(sheet.paper, above.middle(), below.middle(), "#8a6a3a", size * 0.12);
		drawSign(sheet, signs, sign, above);
		sheet.face(sheet.paper, face, shrunk(below, 0.84));
		middle += pitch;
	}
}

/// All figures, each with its face on the head: in a row, or as for a photograph if they stand and it is high enough.
void Key::drawWearers(const Sheet &sheet, const Told &told, const Rect &box) const
{
	const int count = int(told.key.size());
	const int lines = stands && box.height > box.width / 2 ? 2 : 1;
	const int inLine = largestShare(count, lines);
	const double high = box.height / lines;
	const double pitch = box.width / inLine;
	// The face is 0.72 sizes high with its middle 0.02 below the figure's upper edge, so it rises
	// 0.34 above it. Figure and face need 1.34 sizes, and 1.36 leaves a little air.
	const double size = std::min(pitch, high / 1.36);
	for (int index = 0; index < count; ++index) {
		const auto &[sign, face] = told.key[index];
		const int line = index / inLine;
		const double middle = box.middle().x + fromMiddle(index, count, inLine).x * pitch;
		const Rect figure = square(size, {middle, box.y + (line + 1) * high - size / 2});
		// The string is drawn before the figure, which then hides its lower end.
		if (!stands)
			Pen::line(sheet.paper, {middle, box.y}, figure.middle(), "#f4e4d0", size * 0.03);
		sheet.picture(sheet.paper, signs, sign, figure);
		sheet.face(sheet.paper, face, square(size * 0.72, {middle, figure.y + size * 0.02}));
	}
}

// Up to four pairs, or a box more than twice as wide as high, such as 900 by 400, go side by side;
// others go on the wheel.
static void drawKey(const Sheet &sheet, const std::string &signs, const Key::Told &told, const Rect &box)
{
	constexpr std::size_t few = 4;
	const bool isStrip = box.width > 2 * box.height;
	if (told.key.size() <= few || isStrip)
		drawPairs(sheet, signs, told, box);
	else
		drawWheel(sheet, signs, told, box);
}

/// Each stands before his dial, as if he had just painted it.
void Key::drawBacks(const Sheet &sheet, const Told &told, const Rect &box) const
{
	constexpr double heads = 1.6;
	// A figure is 1.6 dials high and stands below its dial, so the height must hold 2.6 dials.
	// Four dials in a box 800 by 520 can be 200 wide each.
	const double dial = std::min(box.width / double(told.message.size()), box.height / (1 + heads));
	const double ground = box.y + box.height;
	const std::vector<Rect> dials =
		sheet.emptyDials(sheet.paper, {box.x, ground - dial * (1 + heads), box.width, dial});
	// The figures follow the dials that the sheet really drew, so each stays under its own.
	for (std::size_t index = 0; index < dials.size(); ++index)
		sheet.picture(sheet.paper, signs, told.message[index],
			square(dial * heads, {dials[index].middle().x, ground - dial * heads / 2}));
}

/// All of them together, as for a family's picture.
void Key::drawFronts(const Sheet &sheet, const Told &told, const Rect &box) const
{
	const std::vector<Rect> places = cells(int(told.key.size()), box);
	for (std::size_t index = 0; index < places.size(); ++index) {
		const auto &[sign, face] = told.key[index];
		const Rect &place = places[index];
		sheet.picture(sheet.paper, signs, sign, place);
		// The front hides the back on the same place, so it must come after the sign and before
		// the face.
		sheet.put(sheet.paper, front, place);
		sheet.face(sheet.paper, face, square(place.width * 0.45, {place.middle().x, place.y + place.height * 0.74}));
	}
}

void Key::draw(const Sheet &sheet, const Told &told) const
{
	// These cases come before the backdrop, which belongs to the message alone.
	if (!front.empty() && sheet.part > 0)
		return drawFronts(sheet, told, sheet.whole());
	if (isWorn && sheet.part > 0)
		return drawWearers(sheet, told, sheet.whole());
	if (sheet.part == 0)
		sheet.backdrop(backdrop);
	if (!front.empty())
		return drawBacks(sheet, told, {100, sheet.height * 0.04, sheet.width - 200, sheet.height * 0.82});
	Rect room = shrunk(sheet.whole(), 0.95);
	const bool hasMessage = sheet.part == 0;
	const bool hasKey = sheet.part == sheet.parts - 1;
	// A single sheet is first and last part at once: the key gets the lower 70 percent, the
	// message the strip above. The room is cut down only after the key has been measured from it.
	if (hasMessage && hasKey) {
		const double high = room.height * 0.3;
		drawKey(sheet, signs, told, {room.x, room.y + high, room.width, room.height - high});
		room.height = high;
	} else if (hasKey) {
		drawKey(sheet, signs, told, room);
	}
	if (!hasMessage)
		return;
	const std::vector<Rect> places = placesInOrder(sheet, room);
	// Figures that are worn stand without a card. Otherwise the partners, if there are any,
	// replace the signs here, while the key still shows the signs under the same numbers.
	for (std::size_t index = 0; index < places.size(); ++index)
		if (isWorn)
			sheet.picture(sheet.paper, signs, told.message[index], places[index]);
		else
			drawSign(sheet, partners.empty() ? signs : partners, told.message[index], shrunk(places[index], 0.86));
	leadOn(sheet.lock, sheet.paper, places);
}

}
