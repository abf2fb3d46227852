#include "movies/riddles/Square.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace movies {

static std::vector<int> mixedNumbers(int count, Chance &chance)
{
	std::vector<int> numbers(count);
	std::iota(numbers.begin(), numbers.end(), 0);
	chance.mix(numbers);
	return numbers;
}

/// Fills the fields from one on in all ways that have each face once in each row and column.
static void fill(const Square::Told &rows, const Lock &lock, const Answer &faces, std::vector<Answer> &filled,
	int field, Answers &found)
{
	lock.patience.spend();
	const int size = int(rows.size());
	const int row = field / size;
	const int column = field % size;
	if (row == size) {
		Answer asked(size);
		for (int index = 0; index < size * size; ++index)
			if (rows[index / size][index % size].isAsked)
				asked[index % size] = filled[index / size][index % size];
		found.push_back(asked);
		return;
	}
	const Square::Field &seen = rows[row][column];
	for (const int face : faces) {
		if (seen.isSeen() && seen.face != face)
			continue;
		const auto hasIt = [&](int other) { return filled[row][other] == face || filled[other][column] == face; };
		bool isFree = true;
		for (int other = 0; other < size && isFree; ++other)
			isFree = !hasIt(other);
		if (!isFree)
			continue;
		filled[row][column] = face;
		fill(rows, lock, faces, filled, field + 1, found);
		filled[row][column] = 0;
	}
}

/// The faces that are seen are those that there are.
Answers Square::readings(const Told &rows, const Lock &lock)
{
	Answer faces;
	for (const auto &row : rows)
		for (const Field &field : row)
			if (field.isSeen() && !std::ranges::count(faces, field.face))
				faces.push_back(field.face);
	Answers found;
	if (faces.size() != rows.size())
		return found;
	std::vector<Answer> filled(rows.size(), Answer(rows.size()));
	fill(rows, lock, faces, filled, 0, found);
	std::ranges::sort(found);
	found.erase(std::unique(found.begin(), found.end()), found.end());
	return found;
}

/// A square whose rows and columns have changed places is one again, so there are enough to find a good one among.
Square::Told Square::tell(const Lock &lock) const
{
	constexpr int patience = 3000;
	const int size = lock.length();
	Chance chance(lock.scene);
	for (int attempt = 0; attempt < patience; ++attempt) {
		const std::vector<int> rowOf = mixedNumbers(size, chance);
		const std::vector<int> columnOf = mixedNumbers(size, chance);
		std::vector<int> asked(size);
		for (int &row : asked)
			row = chance.below(size);
		Told rows(size, std::vector<Field>(size));
		// Each face stands for one diagonal; the answer says for which.
		std::vector<int> faceOf(size);
		const auto diagonal = [&](int row, int column) { return (rowOf[row] + columnOf[column]) % size; };
		for (int column = 0; column < size; ++column)
			faceOf[diagonal(asked[column], column)] = lock.answer[column];
		if (std::ranges::count(faceOf, 0))
			continue;
		for (int field = 0; field < size * size; ++field)
			rows[field / size][field % size].face = faceOf[diagonal(field / size, field % size)];
		for (int column = 0; column < size; ++column)
			rows[asked[column]][column].isAsked = true;
		for (int left = covered; left > 0;) {
			Field &field = rows[chance.below(size)][chance.below(size)];
			left -= field.isSeen();
			field.isCovered = !field.isAsked;
		}
		if (readings(rows, lock).size() == 1)
			return rows;
	}
	throw std::runtime_error(
		"No square tells the answer of " + lock.scene + ". Cover less of it, or take another riddle.");
}

}
