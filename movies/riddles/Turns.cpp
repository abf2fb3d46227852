#include "movies/riddles/Turns.h"

#include <algorithm>
#include <array>
#include <stdexcept>

namespace movies {

namespace {

/// Up, right, down, left: one further is a turn to the right.
constexpr std::array<Turns::Corner, 4> headings = {{{0, 1}, {1, 0}, {0, -1}, {-1, 0}}};

using Way = std::vector<Turns::Corner>;

/// Where he walks on after a corner, counted from 1.
int turned(int heading, const Lock &lock, std::size_t corner)
{
	return (heading + (lock.answer[corner - 1] == lock.faces[0] ? 3 : 1)) % 4;
}

/// Looks for a way on a grid that turns as it should and never meets itself.
class Surveyor {
public:
	Surveyor(const Lock &lock, int width, int height) : lock(lock), width(width), height(height) {}

	/// Empty if there is none from there.
	Way from(int across)
	{
		const Turns::Corner start = {across, 0};
		way = {start};
		trodden = {start};
		return goOn(0) ? way : Way();
	}

private:
	/// The lowest line is free for whoever starts there.
	bool isFree(Turns::Corner place) const
	{
		return place.across >= 0 && place.across < width && place.up > 0 && place.up < height &&
			   !std::ranges::count(trodden, place);
	}

	bool goOn(int heading)
	{
		// Short lines are followed most easily, but some ways only lead round themselves on longer ones.
		const int longest = std::max(3, height - 3);
		lock.patience.spend();
		if (int(way.size()) == lock.length() + 2)
			return true;
		const std::size_t before = trodden.size();
		const Turns::Corner step = headings[heading];
		Turns::Corner place = way.back();
		for (int length = 1; length <= longest; ++length) {
			place = {place.across + step.across, place.up + step.up};
			if (!isFree(place))
				break;
			trodden.push_back(place);
			way.push_back(place);
			const std::size_t corner = way.size() - 1;
			const bool isLast = int(corner) > lock.length();
			if (isLast || goOn(turned(heading, lock, corner)))
				return true;
			way.pop_back();
		}
		trodden.resize(before);
		return false;
	}

	const Lock &lock;
	int width;
	int height;
	Way way;
	Way trodden;
};

/// The first two corners show their buttons: so everybody sees that each corner counts, not each line. A later one
/// leads the same way on the map as one of these, but by the other button: so it is the walker's left and right that
/// count, and the buttons don't merely take turns.
std::vector<int> shownCorners(const Lock &lock)
{
	std::vector<int> lines = {0};
	for (int corner = 1; corner <= lock.length(); ++corner)
		lines.push_back(turned(lines.back(), lock, corner));
	std::vector<int> shown = {1, 2};
	const auto showFirstAgainst = [&](auto lineAt) {
		for (int corner = 3; corner <= lock.length(); ++corner)
			for (const int known : {1, 2})
				if (lineAt(corner) == lineAt(known) && lock.answer[corner - 1] != lock.answer[known - 1])
					return shown.push_back(corner);
	};
	showFirstAgainst([&](int corner) { return lines[corner]; });
	// Who turns twice to the same side could as well press for the line that leads to each corner.
	if (lock.answer[0] == lock.answer[1])
		showFirstAgainst([&](int corner) { return lines[corner - 1]; });
	return shown;
}

}

Turns::Told Turns::tell(const Lock &lock) const
{
	constexpr int largest = 12;
	for (int height = 3; height <= largest; ++height) {
		const int width = height + 2;
		for (int across = 1; across + 1 < width; ++across)
			if (const Way way = Surveyor(lock, width, height).from(across); !way.empty())
				return {way, shownCorners(lock)};
	}
	throw std::runtime_error("There is no room for a way that turns as " + lock.scene + " needs it.");
}

}
