#include "movies/riddles/Turns.h"

#include <algorithm>
#include <array>
#include <stdexcept>

namespace movies {

namespace {

/// Up, right, down, left: one further is a turn to the right.
constexpr std::array<Turns::Corner, 4> headings = {{{0, 1}, {1, 0}, {0, -1}, {-1, 0}}};

/// Looks for a way on a grid that turns as it should and never meets itself.
class Surveyor {
public:
	Surveyor(const Lock &lock, int width, int height) : lock(lock), width(width), height(height) {}

	/// Empty if there is none from there.
	Turns::Told from(int across)
	{
		const Turns::Corner start = {across, 0};
		way = {start};
		trodden = {start};
		return goOn(0) ? way : Turns::Told();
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
		constexpr int longest = 3;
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
			const std::size_t corner = way.size() - 1;
			way.push_back(place);
			const bool isLast = int(corner) == lock.length();
			if (isLast || goOn((heading + (lock.answer[corner] == lock.faces[0] ? 3 : 1)) % 4))
				return true;
			way.pop_back();
		}
		trodden.resize(before);
		return false;
	}

	const Lock &lock;
	int width;
	int height;
	Turns::Told way;
	std::vector<Turns::Corner> trodden;
};

}

Turns::Told Turns::tell(const Lock &lock) const
{
	constexpr int largest = 12;
	if (lock.faces.size() != 2)
		throw std::runtime_error(lock.scene + " has no left and right: turns tell only of two buttons.");
	for (int height = 3; height <= largest; ++height) {
		const int width = height + 2;
		for (int across = 1; across + 1 < width; ++across)
			if (const Told way = Surveyor(lock, width, height).from(across); !way.empty())
				return way;
	}
	throw std::runtime_error("There is no room for a way that turns as " + lock.scene + " needs it.");
}

}
