/*
 * Tells each press after the first by a rider in another gondola, as the fixed order round the
 * wheel gives away who is at the top. tell() settles that order and picks the open gondola of each
 * later picture; draw() asks riderSeen() what to show in each. Gondolas count clockwise from 0 at
 * the top, and a rider of 0 stands for closed curtains.
 */
#include "movies/riddles/FerrisWheel.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace movies {

static constexpr int gondolas = 3;

/// Who rides so many gondolas further round, clockwise.
static int riderAfter(const std::vector<int> &riders, int rider, int gondolasOn)
{
	const auto at = std::ranges::find(riders, rider) - riders.begin();
	return riders[(at + gondolasOn + gondolas) % gondolas];
}

/// Who is seen in a gondola; 0 behind its curtains.
static int riderSeen(const FerrisWheel::Told &told, int picture, int behind)
{
	if (picture == 0)
		return told.riders[behind];
	const FerrisWheel::Told::Picture &seen = told.later[picture - 1];
	return seen.behind == behind ? seen.rider : 0;
}

FerrisWheel::Told FerrisWheel::tell(const Lock &lock) const
{
	if (lock.faces.size() != gondolas || lock.hasDials)
		throw std::runtime_error("The big wheel has three gondolas, but not the lock of " + lock.scene + '.');
	Told told = {.riders = lock.faces, .later = {}};
	// Rotating keeps the order round the wheel: faces 1, 2, 3 with 2 pressed first become 2, 3, 1.
	std::ranges::rotate(told.riders, std::ranges::find(told.riders, lock.answer.front()));
	Chance chance(lock.scene);
	int behind = 0;
	for (int press = 1; press < lock.length(); ++press) {
		// If the same rider stays at the top, 1 and 2 are swapped, as two pictures running could
		// otherwise look alike.
		const bool staysThere = lock.answer[press] == lock.answer[press - 1];
		// Where the wheel has gone round once, another gondola is open.
		behind = staysThere && behind ? gondolas - behind : 1 + chance.below(gondolas - 1);
		// With riders 2, 3, 1 and 1 pressed, one gondola on is (2 + 1 + 3) % 3 = 0, so 2 is seen.
		told.later.push_back({riderAfter(told.riders, lock.answer[press], behind), behind});
	}
	return told;
}

void FerrisWheel::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const std::vector<int> own = sheet.ownOf(int(told.later.size()) + 1);
	const std::vector<Rect> places = trail.draw(sheet, shrunk(sheet.whole(), 0.98), int(own.size()));
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Rect &place = places[index];
		sheet.put(sheet.paper, wheel, place);
		for (int behind = 0; behind < gondolas; ++behind) {
			const double angle = 2 * std::numbers::pi * behind / gondolas;
			// y grows downwards, so taking the cosine away puts gondola 0 at the top; gondola 1,
			// at 120 degrees, comes to the lower right.
			const Point middle = {place.middle().x + place.width * 0.28 * std::sin(angle),
				place.middle().y - place.width * (0.01 + 0.28 * std::cos(angle))};
			const int rider = riderSeen(told, own[index], behind);
			sheet.picture(sheet.paper, gondola, rider ? 1 : 2, square(place.width * 0.42, middle));
			if (rider)
				sheet.face(sheet.paper, rider, square(place.width * 0.325, middle));
			else if (!behind)
				Pen::add(sheet.paper, "text",
					{{"x", number(middle.x)}, {"y", number(middle.y + place.width * 0.08)},
						{"font-size", number(place.width * 0.22)}, {"font-weight", "800"}, {"text-anchor", "middle"},
						{"fill", "#fff3cf"}, {"stroke", "#5a3a1e"}, {"stroke-width", number(place.width * 0.012)}})
					.text()
					.set("?");
		}
	}
}

}
