#pragma once

#include "engine/Level.h"
#include "movies/drawing/PropFacts.h"

#include <set>

namespace movies {

struct Spot;

using Answer = std::vector<int>;
using Answers = std::vector<Answer>;

/// Ends what would go on for far too long, such as a search for an answer among thousands of millions. It counts steps
/// and no time, so that all machines say the same.
class Patience {
public:
	/// One more step. Throws when there have been too many.
	void spend();

private:
	int spent = 0;
};

/// A lock as somebody sees it who stands before it: what it can take, and what opens it.
struct Lock {
	std::string scene;
	/// The family of its faces, a drawing in props/faces; empty for buttons without any.
	std::string family;
	/// What the dials must show, in the order in which they stand, or the buttons to press one after the other.
	Answer answer = {};
	/// What each dial can show, or the buttons that there are.
	std::vector<int> faces = {};
	bool hasDials = true;
	/// How many dials or buttons stand in a row.
	int columns = 1;
	/// The button at each place, row by row.
	std::vector<int> field = {};
	/// What each face looks like without its colours.
	std::function<const Look &(int face)> look = {};
	/// The thing that carries it, a drawing in props, and the one colour that this leaves open.
	std::string prop = "";
	std::string colour = "";

	/// For all that is searched to make its riddle. Whoever looks through many answers spends some of it on each step.
	mutable Patience patience = {};

	int length() const { return int(answer.size()); }
	/// Where a button lies, from 0 on.
	int placeOf(int button) const;
};

/// What a row of a level's table and its spot say of a lock. Throws for a row that is none.
Lock lockOf(const PropFacts &props, const engine::Row &row, const Spot &spot);

/// All settings of its dials, or orders of as many presses, that fit. Mind that there may be millions.
Answers settingsThat(const Lock &lock, const std::function<bool(const Answer &)> &fit);
/// The same, where no face comes twice.
Answers ordersThat(const Lock &lock, const std::function<bool(const Answer &)> &fit);
/// All rows that fit of just these faces, each once.
Answers rowsThat(const Lock &lock, const std::set<int> &faces, const std::function<bool(const Answer &)> &fit);
/// All answers whose face at each place, from 0 on, is one of those that fit there. Throws when there are far too many
/// to try.
Answers choicesOf(const Lock &lock, const std::function<bool(int place, int face)> &fits);

/// The faces of its answer among a few others, so that nobody takes them for the answer. A dial may have far more than
/// a picture has room for.
std::vector<int> facesAround(const Lock &lock, std::size_t enough = 6);

/// How high something stands at first and after each press, where one of two buttons raises it and the other lowers it.
std::vector<int> heightsOf(const Lock &lock, int rising);

// The dials or buttons at each place of a lock, counted from 1. They lie mixed where the answer would simply go along
// them: nobody would need its clue. Scenery may lay buttons and sockets out itself.
std::vector<int> dialsByPlace(const Answer &answer);
std::vector<int> buttonsByPlace(const engine::SequenceLock &lock, const Spot &spot);
std::vector<int> socketsByPlace(const engine::Placement &placement, const Spot &spot);
/// A button and how many times in a row it is pressed.
using Runs = std::vector<std::pair<int, int>>;
Runs runsOf(const Answer &order);
/// The buttons in the order in which a finger goes over them, anew wherever it must be lifted to get to the next one.
/// It may hop as a knight does, between the buttons on its way.
Answers strokesOf(const Answer &order, const std::vector<int> &placeOf, int columns);
/// How many faces a dial shows, from the first one on: as many as the answer needs, and false ones where these are few.
/// A family of two can't have any: such dials are switches.
int facesOn(const Answer &answer, int known);

}
