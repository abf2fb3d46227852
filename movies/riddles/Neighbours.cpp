#include "movies/riddles/Neighbours.h"

#include <algorithm>
#include <set>
#include <stdexcept>

namespace movies {

static std::set<int> facesIn(const Neighbours::Told &photos)
{
	std::set<int> faces;
	for (const Neighbours::Photo &photo : photos)
		faces.insert({photo.left, photo.right});
	return faces;
}

/// Something may hide nobody, as far as anyone can tell.
static bool fits(const Neighbours::Photo &photo, const Answer &row)
{
	const auto left = std::ranges::find(row, photo.left);
	const auto right = std::ranges::find(row, photo.right);
	if (left == row.end() || right == row.end() || (photo.isFirst && left != row.begin()))
		return false;
	return photo.hidden ? right > left : right == left + 1;
}

/// Where as many faces are seen as the row has places, each stands there once.
Answers Neighbours::readings(const Told &photos, const Lock &lock)
{
	const auto fitsAll = [&](const Answer &row) {
		return std::ranges::all_of(photos, [&](const Photo &photo) { return fits(photo, row); });
	};
	const std::set<int> seen = facesIn(photos);
	return int(seen.size()) < lock.length() ? ordersThat(lock, fitsAll) : rowsThat(lock, seen, fitsAll);
}

/// All photos that could be taken of the row.
static Neighbours::Told photosOf(const Answer &row)
{
	Neighbours::Told photos;
	for (int left = 0; left < int(row.size()); ++left)
		for (int right = left + 1; right < int(row.size()) && right < left + 4; ++right)
			photos.push_back({row[left], row[right], right - left - 1, left == 0});
	return photos;
}

/// Adds photos until only the answer is left.
static bool addPhotos(
	const Neighbours::Told &album, std::size_t from, int count, const Lock &lock, Neighbours::Told &told)
{
	lock.patience.spend();
	if (count == 0)
		return int(facesIn(told).size()) == lock.length() && Neighbours::readings(told, lock).size() == 1;
	for (std::size_t index = from; index < album.size(); ++index) {
		told.push_back(album[index]);
		if (addPhotos(album, index + 1, count - 1, lock, told))
			return true;
		told.pop_back();
	}
	return false;
}

/// The fewest photos that tell the row, so that none can be spared.
Neighbours::Told Neighbours::tell(const Lock &lock) const
{
	Chance chance(lock.scene);
	Told album = photosOf(lock.answer);
	chance.mix(album);
	// Something that hides others asks for more thought.
	std::ranges::stable_partition(album, [](const Photo &photo) { return photo.hidden > 0; });
	const bool areDifferent = int(facesIn(album).size()) == lock.length();
	for (int count = 2; areDifferent && count < lock.length(); ++count) {
		Told told;
		if (!addPhotos(album, 0, count, lock, told))
			continue;
		chance.mix(told);
		return told;
	}
	throw std::runtime_error("No photos of neighbours tell the answer of " + lock.scene + '.');
}

}
