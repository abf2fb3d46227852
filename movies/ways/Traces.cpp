/*
 * Tells the answer itself, unchanged, and lays the sheet's share of it as pictures on the places
 * that way draws.
 */
#include "movies/ways/Traces.h"

namespace movies {

Traces::Told Traces::tell(const Lock &lock) const
{
	return {lock.answer};
}

Answers Traces::readings(const Told &told, const Lock &)
{
	if (told.isDirected)
		return {told.meanings};
	// Without a direction the row can be read from either end: 1 2 3 also as 3 2 1.
	return {told.meanings, Answer(told.meanings.rbegin(), told.meanings.rend())};
}

void Traces::draw(const Sheet &sheet, const Told &told) const
{
	sheet.scene(scene);
	const std::vector<int> own = sheet.ownOf(int(told.meanings.size()));
	const std::vector<Rect> places = way.draw(sheet, shrunk(sheet.whole(), 0.96), int(own.size()));
	for (std::size_t index = 0; index < own.size(); ++index)
		sheet.picture(sheet.paper, pictures, told.meanings[own[index]], places[index]);
}

}
