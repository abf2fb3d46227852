#include "movies/riddles/Halves.h"

#include "movies/riddles/InOrder.h"

#include <algorithm>
#include <array>

namespace movies {

/// The part of a face, in shares of its size, that one of the two sheets shows.
static Rect halfOn(bool isSecond, bool areSides)
{
	const double from = isSecond ? 0.5 : 0;
	return areSides ? Rect{from, 0, 0.5, 1} : Rect{0, from, 1, 0.5};
}

static Rect shownOn(bool isSecond, const Halves::Pair &pair)
{
	return pair.first && pair.second ? halfOn(isSecond, pair.areSides) : Rect{0, 0, 1, 1};
}

/// Whether a face could be the one of which only that is seen.
static bool mayBe(const Lock &lock, int face, int seen, const Rect &part)
{
	constexpr double noticed = 0.1;
	return seen == 0 || face == seen || lock.look(face).differenceFrom(lock.look(seen), part) < noticed;
}

/// The first sheet has its faces where the second has some too if it is laid there the wrong way round. The last two
/// are on the second: so neither seems to show the lock's own row, with only some of it hidden.
static Halves::Told shareOut(const Answer &answer)
{
	Halves::Told pairs;
	for (std::size_t place = 0; place < answer.size(); ++place) {
		const bool isOnFirst = place % 2 == 0 && place + 1 < answer.size();
		pairs.push_back({isOnFirst ? answer[place] : 0, isOnFirst ? 0 : answer[place]});
	}
	return pairs;
}

/// Each face is cut so that either half could belong to as many others as possible.
Halves::Told Halves::tell(const Lock &lock) const
{
	if (!cover.empty())
		return shareOut(lock.answer);
	Told pairs;
	for (const int face : lock.answer) {
		const auto doubts = [&](bool areSides) {
			const auto on = [&](bool isSecond) {
				return std::ranges::count_if(
					lock.faces, [&](int other) { return mayBe(lock, other, face, halfOn(isSecond, areSides)); });
			};
			return std::min(on(false), on(true));
		};
		pairs.push_back({face, face, doubts(true) >= doubts(false)});
	}
	return pairs;
}

Answers Halves::readings(const Told &pairs, const Lock &lock)
{
	return choicesOf(lock, [&](int place, int face) {
		const Pair &pair = pairs[place];
		return mayBe(lock, face, pair.first, shownOn(false, pair)) &&
			   mayBe(lock, face, pair.second, shownOn(true, pair));
	});
}

static void drawGlass(const Sheet &sheet, const Rect &pane)
{
	Pen::rectangle(sheet.paper, pane, {{"rx", "22"}, {"fill", "#dfeef2"}, {"fill-opacity", ".9"}});
	Pen::rectangle(sheet.paper, pane, {{"rx", "22"}, {"fill", "url(#gleam)"}});
}

/// One half of the seal at the upper edge.
static void drawSeal(const Sheet &sheet, const Rect &pane, double high, const std::string &seal, bool isSecond)
{
	const pugi::xml_node half =
		Pen::add(sheet.paper, "g", {{"transform", translate({pane.middle().x, pane.y + high * 0.56}, high / 100)}});
	const std::string side = isSecond ? "M0 -60H60V60H0Z" : "M0 -60H-60V60H0Z";
	sheet.put(Pen::add(half, "g", {{"clip-path", sheet.clip(side)}}), seal, square(88));
}

/// The outline of half a card. Its edge is torn so that it fits itself when it is turned round.
static std::string tornOutline(bool isSecond, bool areSides)
{
	constexpr std::array torn = {0.0, 3.0, -2.0, 2.5, 0.0, -2.5, 2.0, -3.0, 0.0};
	const double outside = isSecond ? 50 : -50;
	std::string way = "M";
	const auto add = [&](double across, double along) {
		way += number(areSides ? across : along) + ' ' + number(areSides ? along : across) + ' ';
	};
	for (std::size_t index = 0; index < torn.size(); ++index)
		add(torn[index], 100.0 * index / (torn.size() - 1) - 50);
	add(outside, 50);
	add(outside, -50);
	return way + 'Z';
}

/// Half a card, for what stands on it: 100 wide and high around its middle.
static pugi::xml_node drawTornCard(
	const Sheet &sheet, const std::string &card, bool isSecond, bool areSides, const Rect &frame)
{
	const std::string outline = tornOutline(isSecond, areSides);
	const pugi::xml_node own =
		Pen::add(sheet.paper, "g", {{"transform", translate(frame.middle(), frame.width / 100)}});
	Pen::add(own, "path",
		{{"d", outline}, {"fill", "#2a1a10"}, {"fill-opacity", ".35"}, {"transform", "translate(1.5 2.5)"}});
	const pugi::xml_node half = Pen::add(own, "g", {{"clip-path", sheet.clip(outline)}});
	sheet.put(half, card, square(100));
	return half;
}

/// Only that part of a face, as large as if all of it were there.
static void drawPart(const Sheet &sheet, int face, const Rect &part, const Rect &frame)
{
	// Signs leave more of their box empty than pictures do.
	const double share = sheet.isInk() ? 0.96 : 0.82;
	const std::string outline = 'M' + number(part.x * 100 - 50) + ' ' + number(part.y * 100 - 50) + 'h' +
								number(part.width * 100) + 'v' + number(part.height * 100) + 'h' +
								number(-part.width * 100) + 'Z';
	const pugi::xml_node own =
		Pen::add(sheet.paper, "g", {{"transform", translate(frame.middle(), frame.width * share / 100)}});
	sheet.face(Pen::add(own, "g", {{"clip-path", sheet.clip(outline)}}), face, square(100));
}

static void seeFromBehind(const Sheet &sheet)
{
	pugi::xml_attribute place = sheet.paper.attribute("transform");
	place = (place.value() + (" translate(" + number(Sheet::width) + " 0) scale(-1 1)")).c_str();
}

void Halves::draw(const Sheet &sheet, const Told &pairs) const
{
	const bool isSecond = sheet.part % 2 == 1;
	if (isPaintedOutside && !isSecond)
		seeFromBehind(sheet);
	const Rect pane = shrunk(sheet.whole(), 0.96);
	if (backdrop.empty() && card.empty())
		drawGlass(sheet, pane);
	sheet.backdrop(backdrop);
	const double high = std::min(150.0, pane.height * 0.28);
	if (card.empty())
		drawSeal(sheet, pane, high, seal, isSecond);
	else
		sheet.put(
			drawTornCard(sheet, card, isSecond, true, square(high * 1.15, {pane.middle().x, pane.y + high * 0.56})),
			seal, square(74));
	const Rect room = {pane.x + 20, pane.y + high, pane.width - 40, pane.height - high - 16};
	const std::vector<Rect> places = placesInOrder(sheet, room);
	for (std::size_t index = 0; index < places.size(); ++index) {
		const auto &[first, second, areSides] = pairs[index];
		const Rect frame = shrunk(places[index], card.empty() ? 0.9 : 1.12);
		if (!card.empty()) {
			const int face = isSecond ? second : first;
			const pugi::xml_node half = drawTornCard(sheet, card, isSecond, areSides, frame);
			if (face)
				sheet.face(half, face, square(sheet.isInk() ? 88 : 76));
			continue;
		}
		Pen::rectangle(sheet.paper, frame,
			{{"rx", number(frame.width * 0.1)}, {"fill", "#fffdf4"}, {"stroke", "#6d8b98"},
				{"stroke-width", number(frame.width * 0.03)}});
		if (const int face = isSecond ? second : first)
			drawPart(sheet, face, shownOn(isSecond, pairs[index]), frame);
		else
			sheet.put(sheet.paper, cover, frame);
	}
	leadOn(sheet.lock, sheet.paper, places);
}

}
