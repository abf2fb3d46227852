/*
 * Turns each press into a won round of the game and draws the rounds as photos along a trail.
 * tell() makes the won rounds first and slips the draws in afterwards, so the winners keep the
 * order of the answer. draw() looks up by index the rounds that fall to its sheet.
 */
#include "movies/riddles/Duels.h"

#include <stdexcept>

namespace movies {

static constexpr int kinds = 3;

static int beatenBy(int thing)
{
	// 1 beats 2, 2 beats 3, and 3 % 3 + 1 leads back to 1.
	return thing % kinds + 1;
}

Duels::Told Duels::tell(const Lock &lock) const
{
	if (draws > lock.length())
		throw std::runtime_error("More rounds of the duels for " + lock.scene + " end in a draw than are won.");
	Chance chance(lock.scene);
	Told rounds;
	int thing = 1 + chance.below(kinds);
	for (const int winner : lock.answer) {
		rounds.push_back(winner == lock.faces[0] ? Round{thing, beatenBy(thing)} : Round{beatenBy(thing), thing});
		// Nothing wins twice running.
		thing = (thing + chance.below(kinds - 1)) % kinds + 1;
	}
	// Neither the first round nor the last one.
	for (int draw = 0; draw < draws; ++draw) {
		const int same = 1 + chance.below(kinds);
		// Among 5 rounds this gives index 2 or 3. There must be at least 4, or below() gets no
		// positive range.
		rounds.insert(rounds.begin() + 2 + chance.below(int(rounds.size()) - 3), {same, same});
	}
	return rounds;
}

void Duels::draw(const Sheet &sheet, const Told &rounds) const
{
	const std::vector<int> own = sheet.ownOf(int(rounds.size()));
	const std::vector<Rect> places = trail.draw(sheet, shrunk(sheet.whole(), 0.98), int(own.size()));
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Rect &place = places[index];
		sheet.put(sheet.paper, photo, place);
		const Round &round = rounds[own[index]];
		// The transform works from right to left: a hand is moved left by 0.21 of the width and
		// tilted, then side 1 is flipped over to the right.
		for (const int side : {0, 1}) {
			// The second one is the first one's mirror image.
			const pugi::xml_node hand = Pen::add(sheet.paper, "g",
				{{"transform", translate(place.middle()) + (side ? " scale(-1 1)" : "") + " rotate(7) translate(" +
								   number(place.width * -0.21) + ')'}});
			sheet.picture(
				hand, things, side ? round.second : round.first, square(place.width * 0.44, {0, place.width * -0.14}));
			sheet.face(hand, sheet.lock.faces[side], square(place.width * 0.48, {0, place.width * 0.2}));
		}
	}
}

}
