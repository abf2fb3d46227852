#include "movies/riddles/Missing.h"

#include <algorithm>

namespace movies {

/// The gap is never where that of the last compartment is: nobody is to look along a line.
Missing::Told Missing::tell(const Lock &lock) const
{
	Chance chance(lock.scene);
	Told told;
	std::ptrdiff_t last = -1;
	for (const int wanted : lock.answer) {
		Compartment faces = facesAround(lock);
		std::ranges::replace(faces, wanted, 0);
		const auto gap = [&] { return std::ranges::find(faces, 0) - faces.begin(); };
		do
			chance.mix(faces);
		while (gap() == last);
		last = gap();
		told.push_back(faces);
	}
	return told;
}

}
