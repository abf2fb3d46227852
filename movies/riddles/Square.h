#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Everything stands once in each row and once in each column, as in the squares of newspapers. One field of each
/// column is asked, and others are covered, so that rows have to be read too.
///
/// Suits four or five dials with all faces different.
struct Square {
	/// A drawing in props that covers a field: snow, a coffee stain.
	std::string cover = "clues/stain";
	/// How many fields are covered beside those that are asked.
	int covered = 3;

	/// Row by row; the lock's dial `column` stands in the field of that column that is asked.
	struct Field {
		int face = 0;
		bool isAsked = false;
		bool isCovered = false;

		bool isSeen() const { return !isAsked && !isCovered; }
	};
	using Told = std::vector<std::vector<Field>>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &rows, const Lock &lock);
	void draw(const Sheet &sheet, const Told &rows) const;
};

}
