#include "movies/riddles/Tries.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

static Tries::Mark markFor(int face, std::size_t place, const Answer &answer)
{
	if (answer[place] == face)
		return Tries::Mark::right;
	return std::ranges::count(answer, face) ? Tries::Mark::elsewhere : Tries::Mark::never;
}

/// A try with all faces different, marked as the lock would mark it.
static Tries::Told::value_type tryAt(const Lock &lock, std::vector<int> faces, Chance &chance)
{
	chance.mix(faces);
	Tries::Told::value_type row;
	for (std::size_t place = 0; place < lock.answer.size(); ++place) {
		const int face = faces.at(place);
		row.emplace_back(face, markFor(face, place, lock.answer));
	}
	return row;
}

/// Either try alone leaves many answers, or players would guess. The right ones are few, so that something is left to
/// think about, and in both tries, so that the marks explain each other.
Tries::Told Tries::tell(const Lock &lock) const
{
	constexpr int patience = 4000;
	constexpr std::size_t fewest = 4;
	// Of more faces, two tries would hardly ever have all that are in the answer.
	constexpr std::size_t most = 12;
	std::vector<int> faces = facesAround(lock, most);
	std::ranges::sort(faces);
	Chance chance(lock.scene);
	const auto ticks = [](const auto &row) {
		return std::ranges::count(row, Mark::right, [](auto &sign) { return sign.second; });
	};
	for (int attempt = 0; attempt < patience; ++attempt) {
		const Told tries = {tryAt(lock, faces, chance), tryAt(lock, faces, chance)};
		if (ticks(tries[0]) != 1 || ticks(tries[1]) < 1 || ticks(tries[1]) > 2)
			continue;
		if (readings(tries, lock).size() == 1 && readings({tries[0]}, lock).size() >= fewest &&
			readings({tries[1]}, lock).size() >= fewest)
			return tries;
	}
	throw std::runtime_error("No two tries tell the answer of " + lock.scene + ". Take another riddle.");
}

/// Whether a face may stand there, as far as the marks tell that without the rest of the answer.
static bool mayStand(const Tries::Told &tries, std::size_t at, int face)
{
	return std::ranges::all_of(tries, [&](const auto &row) {
		const auto [tried, mark] = row[at];
		return (tried == face) == (mark == Tries::Mark::right) &&
			   !std::ranges::count(row, std::pair(face, Tries::Mark::never));
	});
}

/// Whoever takes the marks loosely, without counting on different faces, comes to the same. Of the faces that nobody
/// has tried, two stand for all: nothing tells them apart.
Answers Tries::readings(const Told &tries, const Lock &lock)
{
	Lock seen = lock;
	int untried = 0;
	std::erase_if(seen.faces, [&](int face) {
		const auto hasIt = [&](const auto &row) {
			return std::ranges::any_of(row, [&](const auto &sign) { return sign.first == face; });
		};
		return std::ranges::none_of(tries, hasIt) && ++untried > 2;
	});
	Answers found = choicesOf(seen, [&](int place, int face) { return mayStand(tries, place, face); });
	std::erase_if(found, [&](const Answer &answer) {
		return !std::ranges::all_of(tries, [&](const auto &row) {
			for (std::size_t place = 0; place < row.size(); ++place)
				if (markFor(row[place].first, place, answer) != row[place].second)
					return false;
			return true;
		});
	});
	return found;
}

}
