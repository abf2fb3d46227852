#pragma once

#include "movies/riddles/Trail.h"

namespace movies {

/// A big wheel turns at the fair, and each picture shows it some time later: as far round as it happens to be, but with
/// its riders in the same order. Whoever rides at the very top is pressed. In the first picture all gondolas are open;
/// then the curtains are drawn but for one further down, and from that one players work out who is at the top.
///
/// Suits three buttons with 5 to 10 presses.
struct FerrisWheel {
	/// A drawing of the wheel with room for three gondolas, one at its top, and one of a gondola: open, then closed.
	std::string wheel = "clues/ferris-wheel";
	std::string gondola = "clues/gondola";
	Trail trail = {};
	/// A drawing in props of the fair, 1000 wide and 600 high.
	std::string backdrop = "";

	struct Told {
		/// Who rides in each gondola, clockwise from the top of the first picture.
		std::vector<int> riders;
		struct Picture {
			/// Who is seen, and how many gondolas behind the top one, clockwise.
			int rider = 0;
			int behind = 0;
		};
		/// After the first one.
		std::vector<Picture> later;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
