/*
 * Tells an answer of two faces by pairs of unequal things, with one thing missing from some pairs.
 * tell() sets the answer's face near and the other one far, and then leaves out a side by a fixed
 * pattern of three. readings() rebuilds the answers that fit, place by place. draw() puts the
 * pairs along the trail, with another drawing for what is gone.
 */
#include "movies/ways/Opposites.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// Whole pairs show the rule, and neither row can be copied.
Opposites::Told Opposites::tell(const Lock &lock) const
{
	if (lock.faces.size() != 2)
		throw std::runtime_error("Only one of two faces has an opposite, but " + lock.scene + " has " +
								 std::to_string(lock.faces.size()) + ": tell it in another way.");
	Told pairs;
	for (int place = 0; place < lock.length(); ++place) {
		const int face = lock.answer[place];
		// The sum of both faces less one of them is the other: with faces 1 and 2, 1 + 2 - 2 = 1.
		const int other = lock.faces[0] + lock.faces[1] - face;
		// In turn a pair is whole, lacks its near one, and lacks its far one. The answer 1 2 2
		// becomes {1, 2}, {0, 1}, {2, 0}. As 0 means gone, it can't be a face as well.
		pairs.push_back({place % 3 == 1 ? 0 : face, place % 3 == 2 ? 0 : other});
	}
	return pairs;
}

Answers Opposites::readings(const Told &pairs, const Lock &lock)
{
	// Starts with one empty answer, since each step lengthens those found so far. A pair that fits
	// both faces doubles their number, and one that fits neither leaves none.
	Answers found = {{}};
	for (const Pair &pair : pairs) {
		Answers longer;
		for (const int face : lock.faces)
			if ((pair.near == 0 || pair.near == face) && pair.far != face)
				for (Answer answer : found) {
					answer.push_back(face);
					longer.push_back(answer);
				}
		found = longer;
	}
	return found;
}

void Opposites::draw(const Sheet &sheet, const Told &pairs) const
{
	sheet.scene(scene);
	const std::vector<int> own = sheet.ownOf(int(pairs.size()));
	const Rect room = shrunk(sheet.whole(), 0.96);
	const std::vector<Rect> places = way.draw(sheet, room, int(own.size()));
	// The far ones need room above the first line too.
	const double above = places.front().y + places.front().height - room.y;
	// A pair is 1.86 sizes high: the near one, and the far one raised by 0.86. The far one is
	// drawn first, so the near one covers its lowest part.
	const double size = std::min(places.front().width * 0.84, above / 1.86);
	const auto put = [&](int face, const Rect &box) {
		if (face == 0)
			sheet.put(sheet.paper, gone, box);
		else
			sheet.picture(sheet.paper, pictures, face, box);
	};
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Rect &place = places[index];
		const Point foot = {place.middle().x, place.y + place.height};
		const Rect near = {foot.x - size / 2, foot.y - size, size, size};
		const Rect far = {near.x, near.y - size * 0.86, size, size};
		Pen::rectangle(sheet.paper, {place.x, far.y + size * 0.06, place.width, foot.y - far.y},
			{{"rx", number(size * 0.3)}, {"fill", "#b87c3c"}, {"fill-opacity", ".2"}});
		put(pairs[own[index]].far, far);
		put(pairs[own[index]].near, near);
	}
}

}
