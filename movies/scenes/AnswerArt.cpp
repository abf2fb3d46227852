#include "movies/scenes/AnswerArt.h"

#include "movies/riddles/Lock.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

static constexpr char ink[] = "#6b4a2a";
static constexpr char lineColour[] = "#c2591f";
static constexpr char cordEdge[] = "#5c1c1c";

/// So many things in a row, from one on.
struct Range {
	int first = 0;
	int size = 0;

	int end() const { return first + size; }
	bool holds(int number) const { return first <= number && number < end(); }
	/// One or more equal shares of them; what is left over goes to the last ones.
	Range share(int part, int parts, int shares = 1) const
	{
		const int from = size * part / parts;
		return {first + from, size * (part + shares) / parts - from};
	}
};

/// What has a place on one of several pieces: what other clues tell stands before the first and after the last.
static Range ownOf(int piece, int pieces, const Range &told, int count)
{
	const Range own = told.share(piece, pieces);
	const int first = piece == 0 ? 0 : own.first;
	const int end = piece == pieces - 1 ? count : own.end();
	return {first, end - first};
}

/// The signs that stand for an answer, one after the other.
struct AnswerArt::Signs {
	int count = 0;
	std::function<void(pugi::xml_node into, int sign, const Rect &place)> draw;
	/// Whether arrows lead from one to the next.
	bool haveOrder = false;
	/// How much higher than wide each one is.
	double height = 1;
	/// How many stand in a line; 0 for as many as fit best.
	int columns = 0;
};

/// The signs that have a place on one piece, and where.
struct AnswerArt::Page {
	std::vector<int> signs;
	std::vector<Rect> places;
};

/// Orders are read line by line, as a text is; what stands side by side stands in the middle. Signs are equally large
/// on all pieces.
AnswerArt::Page AnswerArt::layOut(const Signs &signs, const Range &told, const Share &share, Rect box)
{
	box.y /= signs.height;
	box.height /= signs.height;
	int most = 0;
	for (int piece = 0; piece < share.pieces; ++piece)
		most = std::max(most, ownOf(piece, share.pieces, told, signs.count).size);
	const bool fitsOneLine = signs.haveOrder && box.width / most > 0.7 * cells(most, box).front().width;
	const int fitting = signs.columns ? std::min(signs.columns, most) : fitsOneLine ? most : columnsFor(most, box);
	const double size = cells(most, box, fitting).front().width;

	Page page;
	const Range own = ownOf(share.piece, share.pieces, told, signs.count);
	int columns = std::clamp(own.size, 1, fitting);
	int lines = largestShare(own.size, columns);
	// Several lines run on over all pieces, since these look like one sheet again.
	const bool runOn = share.pieces > 1 && most > fitting;
	if (runOn) {
		columns = fitting;
		lines = largestShare(signs.count, columns * share.pieces);
	}
	for (int sign = 0; sign < signs.count; ++sign)
		if (runOn ? sign / columns % share.pieces == share.piece : own.holds(sign))
			page.signs.push_back(sign);

	const Point middle = box.middle();
	const Rect filled = {middle.x - size * columns / 2, middle.y - size * lines / 2, size * columns, size * lines};
	page.places = cells(signs.haveOrder ? lines * columns : int(page.signs.size()), filled, columns);
	for (Rect &place : page.places) {
		place.y *= signs.height;
		place.height *= signs.height;
	}
	return page;
}

void AnswerArt::draw(pugi::xml_node into, const engine::Row &lock, const Rect &box, const Share &share)
{
	const Signs signs = signsOf(lock, share);
	if (signs.count < share.parts)
		throw std::runtime_error("The answer of " + lock.scene + " is too short for the " +
								 std::to_string(share.parts) + " things that each tell a part of it.");
	const Range told = Range{0, signs.count}.share(share.part, share.parts, share.pieces);
	const Page page = layOut(signs, told, share, box);
	for (std::size_t index = 0; index < page.signs.size(); ++index) {
		const Rect &place = page.places[index];
		const bool isTold = told.holds(page.signs[index]);
		if (isTold)
			signs.draw(into, page.signs[index], place);
		else
			drawGap(into, shrunk(place, 0.66));
		if (signs.haveOrder && page.signs[index] + 1 < signs.count)
			drawArrow(into, place);
	}
}

/// Where something stands that another clue tells.
void AnswerArt::drawGap(pugi::xml_node into, const Rect &box)
{
	Pen::rectangle(into, box,
		{{"rx", number(box.width * 0.15)}, {"fill", ink}, {"fill-opacity", ".08"}, {"stroke", ink},
			{"stroke-opacity", ".55"}, {"stroke-width", number(box.width * 0.05)},
			{"stroke-dasharray", number(box.width * 0.14)}});
}

/// Leads from one sign to the next, also to the next line.
void AnswerArt::drawArrow(pugi::xml_node into, const Rect &place)
{
	const Point between = {place.x + place.width, place.y + place.width / 2};
	Pen::add(into, "path",
		{{"d", "M-7 -4H0V-11L11 0L0 11V4H-7Z"}, {"fill", lineColour},
			{"transform", translate(between, place.width / 100)}});
}

// What stands for an answer

AnswerArt::Signs AnswerArt::signsOf(const engine::Row &lock, const Share &share)
{
	const Spot &spot = scenery.spot(lock.scene);
	if (const auto *dials = std::get_if<engine::DialLock>(&lock.mechanism)) {
		std::vector<int> faces;
		for (int dial : dialsByPlace(dials->answer))
			faces.push_back(dials->answer[dial - 1]);
		return faceSigns(faces, spot, share);
	}
	const auto &buttons = std::get<engine::SequenceLock>(lock.mechanism);
	if (spot.faces.empty())
		return strokeSigns(buttons, spot);
	if (buttons.order.size() > 1)
		throw std::runtime_error("The buttons of " + lock.scene + " have faces, so a riddle has to tell their order.");
	return faceSigns(buttons.order, spot, share);
}

/// They stand in the same rows as the dials, or in one row over all pieces.
AnswerArt::Signs AnswerArt::faceSigns(const std::vector<int> &faces, const Spot &spot, const Share &share)
{
	const int count = int(faces.size());
	const int columns = share.pieces > 1 ? count : columnsFor(count, pen.props.placeIn(spot.prop, "lock"));
	return {.count = count,
		.draw = [=, this](pugi::xml_node into, int sign,
					const Rect &place) { pen.face(into, spot.faces, faces[sign], shrunk(place, 0.84)); },
		.columns = columns};
}

/// A cord over buttons of that size, as if somebody had drawn it after pressing them. It begins at a green knot.
static void drawStroke(pugi::xml_node into, const std::vector<Point> &way, double size)
{
	// Hops cross each other, so they are thin and point at where they land.
	const auto isHop = [&](std::size_t step) { return distance(way[step - 1], way[step]) > 2 * size; };
	for (const auto &[colour, width] : {std::pair(cordEdge, 1.8), std::pair(lineColour, 1.0)})
		for (std::size_t step = 1; step < way.size(); ++step)
			Pen::line(into, way[step - 1], way[step], colour, size * width * (isHop(step) ? 0.06 : 0.13));
	for (std::size_t step = 1; step < way.size(); ++step)
		Pen::arrowhead(into, way[step - 1], way[step], isHop(step) ? 0.84 : 0.5, "#fff3d8", size / 60);
	Pen::dot(into, way.front(), size * 0.31, "#1c4c34");
	Pen::dot(into, way.front(), size * 0.25, "#4cb474");
}

AnswerArt::Signs AnswerArt::strokeSigns(const engine::SequenceLock &lock, const Spot &spot)
{
	const int columns = columnsFor(lock.buttons, pen.props.placeIn(spot.prop, "lock"));
	const int lines = largestShare(lock.buttons, columns);
	std::vector<int> placeOf(lock.buttons + 1);
	for (int place = 0; int button : buttonsByPlace(lock, spot))
		placeOf[button] = place++;
	const std::vector<std::vector<int>> strokes = strokesOf(lock.order, placeOf, columns);
	if (strokes.size() > 6)
		throw std::runtime_error(
			"The buttons of " + spot.scene + " need faces and a riddle, since its order jumps about.");
	return {.count = int(strokes.size()),
		.draw =
			[=](pugi::xml_node into, int stroke, const Rect &place) {
				const Rect pad = shrunk(place, strokes.size() > 1 ? 0.78 : 0.96);
				const std::vector<Rect> places = cells(lock.buttons, shrunk(pad, 0.92), columns);
				const double size = places.front().width;
				const auto middle = [&](int button) { return places[placeOf[button]].middle(); };
				Pen::rectangle(into, pad, {{"rx", number(size * 0.3)}, {"fill", "url(#locks-rim)"}});
				Pen::rectangle(into, shrunk(pad, 0.94), {{"rx", number(size * 0.24)}, {"fill", "#241428"}});
				for (int button = 1; button <= lock.buttons; ++button)
					Pen::add(into, "use",
						{{"href", "#locks-button-up"}, {"transform", translate(middle(button), size * 0.0086)}});
				std::vector<Point> way;
				std::ranges::transform(strokes[stroke], std::back_inserter(way), middle);
				drawStroke(into, way, size);
			},
		.haveOrder = true,
		.height = double(lines) / columns};
}

}
