#include "movies/Clues.h"

#include "movies/boards/BoardArt.h"

#include <algorithm>
#include <set>

namespace movies {

/// Whether a sequence is told by how often each button is pressed, one after the other.
static bool isCounting(const std::vector<int> &order)
{
	const std::set<int> buttons(order.begin(), order.end());
	int changes = 1;
	for (std::size_t at = 1; at < order.size(); ++at)
		changes += order[at] != order[at - 1];
	return changes == int(buttons.size()) && order.size() > 2 * buttons.size();
}

const engine::Row *Clues::needing(const std::string &clue) const
{
	for (const engine::Row &row : level.rows)
		if (std::find(row.clues.begin(), row.clues.end(), clue) != row.clues.end())
			return &row;
	return nullptr;
}

bool Clues::tells(const std::string &clue) const
{
	return !clue.empty() && (needing(clue) || level.challenge61.clue == clue || level.challenge62.clue == clue);
}

void Clues::draw(pugi::xml_node into, const std::string &clue, const Rect &box)
{
	if (const engine::Row *lock = needing(clue)) {
		const auto own = std::find(lock->clues.begin(), lock->clues.end(), clue);
		drawPart(into, *lock, int(own - lock->clues.begin()), int(lock->clues.size()), box);
	}
	for (int challenge : {61, 62})
		if (!clue.empty() && level.challenge(challenge).clue == clue)
			drawGoal(into, challenge, box);
}

void Clues::drawPiece(pugi::xml_node into, const std::string &clue, int piece, int pieces, const Rect &box)
{
	if (const engine::Row *lock = needing(clue))
		drawPart(into, *lock, piece, pieces, box);
}

/// An equal share of the answer, in the order in which the shares belong.
void Clues::drawPart(pugi::xml_node into, const engine::Row &lock, int part, int parts, const Rect &box)
{
	if (parts == 1)
		return drawAnswer(into, lock, box);
	auto share = [&](const std::vector<int> &all) {
		const std::size_t count = all.size();
		return std::vector(all.begin() + count * part / parts, all.begin() + count * (part + 1) / parts);
	};
	engine::Row own = lock;
	Rect place = box;
	if (auto *dials = std::get_if<engine::DialLock>(&own.mechanism)) {
		// A smaller share gets less room, so that the faces are equally large in all of them.
		const int largest = (int(dials->answer.size()) + parts - 1) / parts;
		dials->answer = share(dials->answer);
		place.width *= double(dials->answer.size()) / largest;
		place.x += (box.width - place.width) / 2;
	}
	if (auto *buttons = std::get_if<engine::SequenceLock>(&own.mechanism))
		buttons->order = share(buttons->order);
	drawAnswer(into, own, place);
}

void Clues::drawAnswer(pugi::xml_node into, const engine::Row &lock, const Rect &box)
{
	const Spot &spot = scenery.spot(lock.scene);
	if (const auto *dials = std::get_if<engine::DialLock>(&lock.mechanism)) {
		// The faces stand in the same rows as the dials.
		const int count = int(dials->answer.size());
		const std::vector<Rect> places = cells(count, box, columnsFor(count, pen.placeIn(spot.prop, "lock")));
		for (int dial = 0; dial < count; ++dial)
			pen.face(into, spot.faces, dials->answer[dial], shrunk(places[dial], 0.84));
	}
	if (const auto *buttons = std::get_if<engine::SequenceLock>(&lock.mechanism)) {
		if (isCounting(buttons->order))
			drawCounts(into, spot.faces, buttons->order, box);
		else
			drawOrder(into, spot.faces, buttons->order, box);
	}
}

/// The order goes line by line; little dots lead from one to the next.
void Clues::drawOrder(pugi::xml_node into, const std::string &faces, const std::vector<int> &order, const Rect &box)
{
	const int count = int(order.size());
	const int columns = columnsFor(count, {0, 0, box.width, box.height * 1.2});
	// All lines begin at the left, as in a text.
	const int wholeLines = (count + columns - 1) / columns * columns;
	const std::vector<Rect> places = cells(wholeLines, box, columns);
	for (int index = 0; index < count; ++index) {
		const Rect &place = places[index];
		pen.face(into, faces, order[index], shrunk(place, 0.84));
		const bool endsLine = (index + 1) % columns == 0 || index + 1 == count;
		if (!endsLine)
			Pen::add(into, "circle",
				{{"cx", number(place.x + place.width)}, {"cy", number(place.middle().y)},
					{"r", number(place.width * 0.045)}, {"fill", "#6b4a2a"}});
	}
}

/// Under each face stands how often it is pressed.
void Clues::drawCounts(pugi::xml_node into, const std::string &faces, const std::vector<int> &order, const Rect &box)
{
	std::vector<std::pair<int, int>> counts;
	for (int button : order) {
		if (counts.empty() || counts.back().first != button)
			counts.emplace_back(button, 0);
		++counts.back().second;
	}
	const double width = std::min(box.width / counts.size(), box.height / 1.55);
	const double top = box.middle().y - width * 0.75;
	double middle = box.middle().x - width * (counts.size() - 1) / 2;
	for (const auto &[button, times] : counts) {
		pen.face(into, faces, button, square(width * 0.9, {middle, top + width * 0.45}));
		Pen::add(into, "text",
			{{"x", number(middle)}, {"y", number(top + width * 1.42)}, {"font-size", number(width * 0.52)},
				{"font-weight", "800"}, {"text-anchor", "middle"}, {"fill", "#5a3a1e"}})
			.text()
			.set(times);
		middle += width;
	}
}

void Clues::drawGoal(pugi::xml_node into, int challenge, const Rect &box)
{
	movies::drawGoal(pen, into, level.challenge(challenge).board, scenery.board(challenge), box);
}

}
