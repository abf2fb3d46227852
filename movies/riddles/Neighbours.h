#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Photos each show a part of one row: two who are neighbours, or two with something in front of those between them.
/// Below stands the whole row, empty: so readers know who leads it.
///
/// Suits four to six dials, or as many buttons, with all faces different, and what really stands in a row: waggons,
/// huts, a bench. Every neighbour looks the same but for his face.
struct Neighbours {
	/// Drawings in props for what has the beginning of the row, for what bears each face, and for what hides others.
	std::string first = "clues/engine";
	std::string carrier = "clues/waggon";
	std::string cover = "clues/hill";
	/// The colour of what they stand on.
	std::string ground = "#8fbf78";
	/// One photo has been taken off the sheet and hangs in a room, for a lock that a thing there tells too.
	bool lacksOne = false;
	/// The lock itself looks like the row, so that none needs to stand below the photos.
	bool isLock = false;

	struct Photo {
		int left = 0;
		int right = 0;
		/// How many are hidden between them; readers only know whether there are some.
		int hidden = 0;
		/// Its left one is the first of the row.
		bool isFirst = false;

		bool operator==(const Photo &) const = default;
	};
	using Told = std::vector<Photo>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &photos, const Lock &lock);
	void draw(const Sheet &sheet, const Told &photos) const;
};

}
