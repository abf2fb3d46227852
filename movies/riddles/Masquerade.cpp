#include "movies/riddles/Masquerade.h"

namespace movies {

/// Those who are what they seem are too few for the dials. Their faces may be the same, so that only masks count.
Masquerade::Told Masquerade::tell(const Lock &lock) const
{
	Chance chance(lock.scene);
	std::vector<int> faces = lock.faces;
	chance.mix(faces);
	Told guests;
	for (const int face : lock.answer)
		guests.push_back({face, true});
	for (int index = 0; index + 3 < lock.length(); ++index)
		guests.insert(guests.begin() + chance.below(int(guests.size()) + 1), {faces[index % faces.size()], false});
	return guests;
}

void Masquerade::draw(const Sheet &sheet, const Told &guests) const
{
	const std::vector<int> own = sheet.ownOf(int(guests.size()));
	const std::vector<Rect> places = trail.draw(sheet, shrunk(sheet.whole(), 0.98), int(own.size()));
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Guest &guest = guests[own[index]];
		const Rect &place = places[index];
		sheet.picture(sheet.paper, pictures, guest.isMasked ? 2 : 1, place);
		const double flag = place.width * 0.46;
		sheet.face(sheet.paper, guest.face, {place.x + place.width * 0.56, place.y - flag * 0.1, flag, flag});
	}
}

}
