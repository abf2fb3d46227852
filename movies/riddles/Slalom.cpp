#include "movies/riddles/Slalom.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

namespace {

int otherThan(int side, const Lock &lock)
{
	return lock.faces[0] + lock.faces[1] - side;
}

/// Whether two tracks change to the same side between the same marks, where eyes slip from one to the other.
bool runTogether(const Slalom::Track &one, const Slalom::Track &other, std::size_t mark)
{
	if (mark + 1 >= std::min(one.sides.size(), other.sides.size()))
		return false;
	return one.sides[mark] == other.sides[mark] && one.sides[mark + 1] == other.sides[mark + 1] &&
		   one.sides[mark] != one.sides[mark + 1];
}

/// It ends on the side that the right track leaves free, so that nothing lies on this.
std::size_t placeForMishap(const Answer &right)
{
	constexpr std::size_t left = 3;
	const std::size_t last = right.size() - left - 1;
	for (std::size_t mark = last; mark >= right.size() / 2; --mark)
		if (right[mark] == right[mark + 1])
			return mark;
	return last;
}

Slalom::Track wrongTrack(const Lock &lock)
{
	const Answer &right = lock.answer;
	Chance chance(lock.scene);
	Slalom::Track wrong = {{otherThan(right.front(), lock)}, false};
	const std::size_t end = placeForMishap(right);
	for (std::size_t mark = 1; mark <= end; ++mark) {
		wrong.sides.push_back(
			mark == end || chance.below(3) == 0 ? otherThan(right[mark], lock) : lock.faces[chance.below(2)]);
		if (runTogether({right}, wrong, mark - 1))
			wrong.sides.back() = otherThan(wrong.sides.back(), lock);
	}
	return wrong;
}

/// Everybody takes the shortest pattern that has begun again; where none has, nobody can tell.
Answers goneOn(const Answer &begun, int left)
{
	for (std::size_t period = 1; period < begun.size(); ++period) {
		if (!std::equal(begun.begin() + period, begun.end(), begun.begin()))
			continue;
		Answer whole = begun;
		for (int mark = 0; mark < left; ++mark)
			whole.push_back(whole[whole.size() - period]);
		return {whole};
	}
	return {};
}

/// Goes on from a mark to the goal, and over to another track wherever that may happen.
void follow(const Slalom::Told &tracks, std::size_t track, std::size_t mark, Answer sofar, Answers &found)
{
	const Slalom::Track &own = tracks[track];
	sofar.push_back(own.sides[mark]);
	if (mark + 1 == own.sides.size()) {
		if (own.arrives)
			found.push_back(sofar);
		return;
	}
	for (std::size_t next = 0; next < tracks.size(); ++next)
		if (next == track || runTogether(own, tracks[next], mark))
			follow(tracks, next, mark + 1, sofar, found);
}

}

Slalom::Told Slalom::tell(const Lock &lock) const
{
	constexpr int shortest = 6;
	if (seen >= lock.length() || (!mishap.empty() && lock.length() < shortest))
		throw std::runtime_error("The way past the marks of " + lock.scene + " is too short for this slalom.");
	if (seen > 0)
		return {{{lock.answer.begin(), lock.answer.begin() + seen}, true, lock.length() - seen}};
	if (mishap.empty())
		return {{lock.answer}};
	return {{lock.answer}, wrongTrack(lock)};
}

Answers Slalom::readings(const Told &tracks, const Lock &lock)
{
	if (const Track &begun = tracks.front(); begun.left > 0) {
		Answer sides = begun.sides;
		sides.push_back(otherThan(begun.sides.back(), lock));
		return goneOn(sides, begun.left - 1);
	}
	Answers found;
	for (std::size_t track = 0; track < tracks.size(); ++track)
		follow(tracks, track, 0, {}, found);
	return found;
}

}
