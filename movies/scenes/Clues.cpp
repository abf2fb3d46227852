/*
 * Turns the name of a clue into the picture of what it tells: a share of a lock's answer, the goal
 * of a challenge, or both. The name leads to its lock, all clues of that lock are counted to find
 * which parts this one tells, and the share is drawn by the lock's riddle or, where none was made,
 * in plain signs. Riddles have to be made before anything is drawn, since a lock without an entry
 * shows its plain answer. Clues, room decor and hints all number the parts in the same way, so
 * that together they tell the whole answer once.
 */
#include "movies/scenes/Clues.h"

#include "movies/boards/BoardArt.h"
#include "movies/drawing/FirstFrame.h"
#include "movies/riddles/Lock.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace movies {

Clues::Clues(Pen &pen, const engine::Level &level, const Scenery &scenery)
	: pen(pen), level(level), scenery(scenery), answers(pen, scenery)
{
}

// The scene has to be a row of the level, as the pointer to it is used unchecked.
void Clues::make(const Riddle &riddle)
{
	const Lock lock = lockOf(pen.props, *level.row(riddle.scene), scenery.spot(riddle.scene));
	// Where it can't be made, its clues stay empty: one mistake is told, and not what comes of it as well.
	Draw &picture = riddles.emplace(riddle.scene, std::pair(lock, [](const Sheet &) {})).first->second.second;
	// If this throws, the entry with the empty picture stays. Without any entry, drawShare and
	// drawHint would fall back to the plain answer and give the riddle away.
	picture = riddle.pictureFor(lock);
}

static std::vector<int> numbersFrom0(int count)
{
	std::vector<int> numbers(count);
	std::iota(numbers.begin(), numbers.end(), 0);
	return numbers;
}

static bool isToldBy(const engine::Row &lock, const std::string &clue)
{
	return std::ranges::count(lock.tellingClues(), clue) > 0;
}

/// The lock whose answer a clue tells; null where it tells none.
const engine::Row *Clues::lockFor(const std::string &clue) const
{
	const engine::Row *lock = nullptr;
	for (const engine::Row &row : level.rows)
		if (isToldBy(row, clue)) {
			// The search goes on after the first match just to find a second lock, as drawing
			// could not tell which of the two is meant.
			if (lock)
				throw std::runtime_error(clue + " would tell two answers at once, those of " + lock->scene + " and " +
										 row.scene + ". Say by which clues one of them is told.");
			lock = &row;
		}
	return lock;
}

bool Clues::isAwaited(const std::string &clue) const
{
	const auto waitsForIt = [&](const auto &entry) { return entry.second.clue == clue; };
	// An empty name has to be turned away first, or it would match a challenge whose clue is
	// empty.
	return !clue.empty() && (lockFor(clue) || std::ranges::any_of(level.challenges, waitsForIt));
}

// A clue may tell a lock and a goal at once; then both go into the same box, the goal on top.
void Clues::draw(pugi::xml_node into, const std::string &clue, const Rect &box)
{
	if (const engine::Row *lock = lockFor(clue))
		drawShare(into, *lock, shareOf(*lock, clue), box);
	for (const auto &[number, challenge] : level.challenges)
		if (!clue.empty() && challenge.clue == clue)
			drawGoal(into, number, box);
}

void Clues::drawUnread(pugi::xml_node into, const std::string &clue, const Rect &box, int piece, int pieces)
{
	const pugi::xml_node picture = Pen::add(into, "g", {{"color", scenery.accent}});
	if (pieces > 1)
		drawPiece(picture, clue, piece, pieces, box);
	else
		draw(picture, clue, box);
	// The group is made before it is known whether the clue tells anything, so an empty one is
	// left without blur.
	if (picture.first_child())
		pen.blur(picture, box);
}

// Goals of challenges are not drawn here, so in several pieces a clue shows no more than its share
// of a lock.
void Clues::drawPiece(pugi::xml_node into, const std::string &clue, int piece, int pieces, const Rect &box)
{
	if (const engine::Row *lock = lockFor(clue)) {
		Share share = shareOf(*lock, clue);
		share.piece = piece;
		share.pieces = pieces;
		drawShare(into, *lock, share, box);
	}
}

// The index is the piece, the value the place where it lies.
std::vector<int> Clues::placesOf(const std::string &clue, int pieces) const
{
	const engine::Row *lock = lockFor(clue);
	return lock ? placesFor(*lock, pieces) : numbersFrom0(pieces);
}

/// Where they lie mixed, none is at its own place.
std::vector<int> Clues::placesFor(const engine::Row &lock, int pieces) const
{
	std::vector<int> places = numbersFrom0(pieces);
	const Riddle *riddle = scenery.riddle(lock.scene);
	// A single piece has to leave here: it could lie nowhere but at its own place, and the loop
	// below would never end.
	if (!riddle || !riddle->liesMixed || pieces < 2)
		return places;
	Chance chance(lock.scene);
	const auto isAtOwnPlace = [&](int piece) { return places[piece] == piece; };
	// Mixes again until no piece is at home: two pieces always end as 1, 0 and three as 1, 2, 0 or
	// 2, 0, 1.
	do
		chance.mix(places);
	while (std::ranges::any_of(numbersFrom0(pieces), isAtOwnPlace));
	return places;
}

/// The parts that a clue tells, on one piece.
Share Clues::shareOf(const engine::Row &lock, const std::string &clue) const
{
	// Parts begin at 0, not at the usual 1, because they are summed up. With a clue of one piece,
	// then one of three, and a decor that tells the rest, the second clue gets part 1 of 5 and the
	// decor is left with part 4. For a name that is not among the clues just the sum has a
	// meaning.
	Share share = {0, 0};
	for (const std::string &other : lock.tellingClues()) {
		if (other == clue)
			share.part = share.parts;
		share.parts += piecesOf(other);
	}
	share.parts += lastPartOf(lock) ? 1 : 0;
	return share;
}

/// A thing in a room that players have seen long before its clues, and that tells what these leave out; null for a lock
/// that has none, or that is told by such a thing alone.
const Decor *Clues::lastPartOf(const engine::Row &lock) const
{
	if (lock.tellingClues().empty())
		return nullptr;
	for (const Room &room : scenery.rooms)
		for (const Decor &decor : room.decor)
			if (decor.toldLock == lock.scene)
				return &decor;
	return nullptr;
}

void Clues::drawDecor(pugi::xml_node into, const Decor &decor)
{
	const Rect size = pen.props.sizeOf(decor.prop);
	const std::string place = layInto(size, standing(size, {decor.x, decor.y}, decor.height));
	const pugi::xml_node own = Pen::add(into, "g", {{"transform", place}, {"color", scenery.accent}});
	if (pen.props.hasToy(decor.prop))
		pen.copyEmpty(decor.prop, own);
	else
		pen.put(own, decor.prop, size);
	const engine::Row *lock = level.row(decor.toldLock);
	if (!lock)
		return;
	const Rect told = pen.props.placeInGroup(decor.prop, "clue");
	const pugi::xml_node paper = Pen::add(own, "g", {{"transform", pen.props.turnOfPlace(decor.prop, "clue")}});
	// Where no clue tells the lock, the decor tells all of the answer, in plain signs even if
	// there is a riddle.
	if (!lastPartOf(*lock))
		return answers.draw(paper, *lock, told);
	const int parts = shareOf(*lock, "").parts;
	drawShare(paper, *lock, {.part = parts - 1, .parts = parts}, told);
}

void Clues::drawBehind(pugi::xml_node into, const Decor &decor)
{
	const Rect size = pen.props.sizeOf(decor.prop);
	if (decor.toldLock.empty()) {
		pen.put(into, decor.prop, standing(size, {decor.x, decor.y}, decor.height), scenery.accent);
		return;
	}
	// The name is made from the lock alone, so it stands for one decor per lock.
	const std::string picture = pen.shared("told-" + decor.toldLock, [&](pugi::xml_node entry) {
		drawDecor(entry, decor);
		keepStill(entry);
	});
	Pen::add(into, "use", {{"href", picture}});
}

void Clues::drawView(pugi::xml_node into, const Decor &decor, const Rect &box)
{
	// Some room has to hold a decor for this lock, as the result is used unchecked. The decor that
	// drawHint passes was itself found in a room.
	const auto room = std::ranges::find_if(scenery.rooms,
		[&](const Room &room) { return std::ranges::count(room.decor, decor.toldLock, &Decor::toldLock) > 0; });
	const Rect thing = standing(pen.props.sizeOf(decor.prop), {decor.x, decor.y}, decor.height);
	const double scale = fit(thing, shrunk(box, 0.9));
	// Moves the scaled middle of the thing onto that of the box: with middles at 350 and 300 and a
	// scale of 2, the corner is at -400.
	const Point corner = {box.middle().x - thing.middle().x * scale, box.middle().y - thing.middle().y * scale};
	const std::string outline = 'M' + number(box.x) + ' ' + number(box.y) + 'h' + number(box.width) + 'v' +
								number(box.height) + 'h' + number(-box.width) + 'z';
	// The clip is on a group of its own, because on the moved and scaled one its outline would be
	// moved and scaled too.
	const pugi::xml_node window = Pen::add(into, "g", {{"clip-path", pen.clipPath(outline)}});
	const pugi::xml_node view = Pen::add(window, "g", {{"transform", translate(corner, scale)}});
	Pen::add(view, "use", {{"href", pen.symbol(room->backdrop)}});
	drawDecor(view, decor);
	keepStill(view);
}

void Clues::drawShare(pugi::xml_node into, const engine::Row &lock, const Share &share, const Rect &box)
{
	const auto riddle = riddles.find(lock.scene);
	if (riddle == riddles.end())
		return answers.draw(into, lock, box, share);
	const auto &[seen, picture] = riddle->second;
	// A riddle draws one part on each sheet, so the piece is added to the clue's first part: piece
	// 2 of a clue that begins at part 1 shows part 3.
	picture(Sheet(pen, into, box, seen, share.part + share.piece, share.parts));
}

void Clues::drawPlateAbove(pugi::xml_node into, const engine::Row &lock, const Rect &dials)
{
	const Lock seen = lockOf(pen.props, lock, scenery.spot(lock.scene));
	const int parts = seen.hasDials ? seen.length() : int(seen.faces.size());
	const double part = cells(parts, dials, seen.columns).front().width;
	const double width = part * seen.columns;
	constexpr double gap = 0.03;
	const double height = std::min(dials.width * (roomForPlate - gap), part * 0.7);
	// A gap of 0.16 of the height stays free: a plate 50 high begins 58 above the dials and ends 8
	// above them.
	drawPlate(into, lock, {dials.middle().x - width / 2, dials.y - height * 1.16, width, height});
}

void Clues::drawPlate(pugi::xml_node into, const engine::Row &lock, const Rect &plate)
{
	const Riddle *riddle = scenery.riddle(lock.scene);
	if (!riddle || !riddle->plate)
		return;
	// The rim is painted first and juts out by 3 at the sides and below and by 2 above; the card
	// then covers its middle.
	Pen::rectangle(into, {plate.x - 3, plate.y - 2, plate.width + 6, plate.height + 5},
		{{"rx", number(plate.height * 0.24)}, {"fill", "url(#locks-rim)"}});
	Pen::rectangle(into, plate, {{"rx", number(plate.height * 0.2)}, {"fill", "url(#locks-card)"}});
	riddle->plate(Sheet(pen, into, plate, lockOf(pen.props, lock, scenery.spot(lock.scene))));
}

/// Between two papers on a card.
static constexpr double gap = 8;

/// What hangs in a room is known from there, and leaves most of the card to what was found: beside it, or above what is
/// so wide that it would be tiny there.
static std::pair<Rect, Rect> shareOut(const Rect &card, const Rect &thing, int parts)
{
	// Among many small pieces it needs more room than they do.
	const double width = std::max((card.width - gap * (parts - 1)) / parts * 0.72, card.width * 0.27);
	// On a card 500 wide, two parts make this 177 wide; with three, the least share of 0.27 takes
	// over and gives 135.
	const Rect beside = {card.x + card.width - width, card.y, width, card.height};
	const double height = card.height * 0.42;
	const Rect below = {card.x, card.y + card.height - height, card.width, height};
	// It goes below only where that makes it at least 1.5 times as large. On a card of 500 by 300
	// with two parts, a thing of 100 by 100 stays beside, while one of 400 by 80 goes below.
	if (fit(thing, below) < 1.5 * fit(thing, beside))
		return {{card.x, card.y, card.width - width - gap, card.height}, beside};
	const double left = card.height - height - gap;
	// Not all riddles can be told on sheets that are flatter.
	const double needed = std::min(card.width, left / 0.47 * (parts - 1));
	// Each sheet is at least 0.47 times as high as wide, unless the card's width already keeps it
	// narrower. A card 300 high leaves 166 for the sheets, so a single one is 353 wide and stands
	// in the middle.
	return {{card.middle().x - needed / 2, card.y, needed, left}, below};
}

/// All that tells the answer is there at once.
void Clues::drawHint(pugi::xml_node into, const engine::Row &lock, const Rect &box)
{
	const auto riddle = riddles.find(lock.scene);
	if (riddle == riddles.end())
		return answers.draw(into, lock, box);
	const auto &[seen, picture] = riddle->second;
	const pugi::xml_node sheets = Pen::add(into, "g", {{"color", scenery.accent}});
	// A lock that no clue tells has 0 parts; it still gets one sheet, and the width below is not
	// divided by zero.
	const int parts = std::max(1, shareOf(lock, "").parts);
	const Decor *last = lastPartOf(lock);
	Rect found = box;
	if (last) {
		const auto [rest, view] = shareOut(box, pen.props.sizeOf(last->prop), parts);
		drawView(sheets, *last, view);
		found = rest;
	}
	// The view already shows the last part, so there is one sheet less, but each is still told the
	// full number of parts. With such a view there are at least two parts, so a sheet is always
	// left.
	const std::vector<int> order = placesFor(lock, last ? parts - 1 : parts);
	const double width = (found.width - gap * double(order.size() - 1)) / double(order.size());
	for (int part = 0; part < int(order.size()); ++part) {
		const Rect page = {found.x + order[part] * (width + gap), found.y, width, found.height};
		picture(Sheet(pen, sheets, page, seen, part, parts, true));
	}
}

/// How many things tell a clue together.
int Clues::piecesOf(const std::string &clue) const
{
	const auto row =
		std::ranges::find_if(level.rows, [&](const engine::Row &row) { return level.clueOf(row) == clue; });
	if (row == level.rows.end())
		return 1;
	const auto *collection = std::get_if<engine::Collection>(&row->mechanism);
	const auto *found = std::get_if<engine::TapTrigger>(&row->mechanism);
	// Never less than 1, so that each clue has a part of its own in shareOf even if its list of
	// pieces is empty.
	return std::max(1, int(collection ? collection->items.size() : found ? found->pieces.size() : 1));
}

void Clues::drawSign(pugi::xml_node into, const std::string &clue, const Rect &box)
{
	std::string faces;
	if (const engine::Row *lock = lockFor(clue))
		faces = scenery.spot(lock->scene).faces;
	// The faces of a challenge's board take the place of those of a lock, and a later challenge
	// those of an earlier one.
	for (const auto &[number, challenge] : level.challenges)
		if (!clue.empty() && challenge.clue == clue)
			faces = scenery.board(number).faces;
	if (!faces.empty())
		pen.face(into, faces, pen.props.signOf(faces), box);
}

void Clues::drawGoal(pugi::xml_node into, int challenge, const Rect &box)
{
	// The namespace is needed, since this method hides the free function of the same name.
	movies::drawGoal(pen, into, level.challenges.at(challenge).board, scenery.board(challenge), box);
}

}
