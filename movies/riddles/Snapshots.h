#pragma once

#include "movies/riddles/Growing.h"

namespace movies {

/// Photos that were taken one after the other lie mixed, each with a face or with who shows it. Beside him a balloon
/// has got larger from photo to photo, until it burst: so the last one is known, and with it the order.
///
/// Suits four to six dials with all faces different.
struct Snapshots {
	/// A drawing with a picture for each face, which leaves its upper left corner free. Left out, the faces themselves
	/// are in the photos: each moment shows who holds them up, above the right half of its middle.
	std::string pictures = "clues/counting-boy";
	/// A drawing with a picture for each of six moments, which lies over that and is told from its neighbours there.
	std::string moments = "clues/growing-balloon";
	/// Whoever eats what he shows drops what is left of it: on the ground of each photo, which the lower third of a
	/// moment has, lies all that came before. Only where the faces themselves are in the photos.
	bool dropsRest = false;

	/// A thing's size says when the photo was taken.
	using Told = Growing::Told;

	Told tell(const Lock &lock) const { return Growing{}.tell(lock); }
	void draw(const Sheet &sheet, const Told &told) const;
};

}
