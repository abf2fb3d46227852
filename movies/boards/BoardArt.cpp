#include "movies/boards/BoardArt.h"

#include "movies/boards/BoardCheck.h"
#include "movies/boards/HeadCards.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// The room that cells, buttons and cards take.
static Rect roomFor(const engine::Board &board, const BoardLook &look)
{
	constexpr double buttonSize = 64;
	Rect room;
	for (const Point &cell : look.cells)
		room = room.with(square(look.size, cell));
	for (const Point &button : look.buttons)
		room = room.with(square(buttonSize, button));
	if (const auto *cells = std::get_if<engine::CellBoard>(&board); cells && look.hasHeads)
		for (const std::vector<int> &tray : traysOf(*cells))
			room = room.with(roomWithHeads(look, cells->goal, tray));
	return room;
}

static Rect grown(const Rect &box, double edge)
{
	return {box.x - edge, box.y - edge, box.width + 2 * edge, box.height + 2 * edge};
}

/// The slab leaves some wood free around the cells, and a little around their plates.
static Rect slabFor(const PropFacts &props, const engine::Board &board, const BoardLook &look)
{
	constexpr double frame = 18;
	Rect slab = grown(roomFor(board, look), frame + std::min(look.size, 80.0) * 0.4);
	if (const auto *cells = std::get_if<engine::CellBoard>(&board))
		for (const auto &[cell, plate] : platesOf(props, *cells, look))
			slab = slab.with(grown(plate, frame + 4));
	return slab;
}

/// What the board is let into: a framed slab of the level's own wood with brass at its corners.
static void drawSlab(pugi::xml_node into, const Rect &slab)
{
	const auto layer = [&](double inwards, double down, const char *fill, const char *opacity) {
		const Rect box = {
			slab.x + inwards, slab.y + inwards + down, slab.width - 2 * inwards, slab.height - 2 * inwards};
		Pen::rectangle(
			into, box, {{"rx", number(std::max(24 - inwards, 8.0))}, {"fill", fill}, {"fill-opacity", opacity}});
	};
	layer(-3, 8, "#05030f", ".45");
	layer(0, 0, "url(#wood)", "1");
	layer(0, 0, "url(#gleam)", ".6");
	layer(13, 0, "#05030f", ".45");
	layer(15, 0, "url(#boards-brass)", "1");
	layer(17.5, 0, "url(#wood-dark)", "1");
	layer(17.5, 0, "url(#boards-bed)", "1");
	for (int corner = 0; corner < 4; ++corner) {
		const bool isRight = corner % 2;
		const bool isLower = corner / 2;
		const Point at = {slab.x + (isRight ? slab.width : 0), slab.y + (isLower ? slab.height : 0)};
		Pen::add(into, "use",
			{{"href", "#boards-corner"},
				{"transform", translate(at) + " scale(" + (isRight ? "-1 " : "1 ") + (isLower ? "-1)" : "1)")}});
	}
}

static BoardLook laidOut(const engine::Board &board, BoardLook look)
{
	BoardLook own = look;
	own.buttons.clear();
	for (BoardLook *each : {&look, &own})
		std::visit([&](const auto &kind) { layOut(kind, *each); }, board);
	if (const int count = cellCount(board); int(look.cells.size()) != count)
		throw std::runtime_error("A board has " + std::to_string(count) + " cells, but its scenery " +
								 std::to_string(look.cells.size()) + '.');
	if (look.size <= 0)
		throw std::runtime_error("The cells of a board have no size.");
	// Places for more buttons than it has only give a board some room.
	if (look.buttons.size() < own.buttons.size())
		throw std::runtime_error("A board has " + std::to_string(own.buttons.size()) +
								 " buttons, but its scenery places for " + std::to_string(look.buttons.size()) + '.');
	return look;
}

/// The drawing below the cells, also where these have been fitted into a box.
static Rect groundOf(const PropFacts &props, const BoardLook &scenery, const BoardLook &look)
{
	const double scale = look.size / scenery.size;
	const Point first = scenery.cells.front();
	const Rect size = props.sizeOf(scenery.ground);
	return {look.cells.front().x + (size.x - first.x) * scale, look.cells.front().y + (size.y - first.y) * scale,
		size.width * scale, size.height * scale};
}

Rect drawBoard(Pen &pen, pugi::xml_node into, const engine::Board &board, const BoardLook &scenery)
{
	const BoardLook look = laidOut(board, scenery);
	const Rect slab = slabFor(pen.props, board, look);
	drawSlab(into, slab);
	if (!look.ground.empty())
		pen.put(into, look.ground, groundOf(pen.props, look, look));
	std::visit([&](const auto &kind) { drawBoard(BoardCanvas{pen, into, look}, kind); }, board);
	if (scenery.goalCard.width > 0) {
		Pen::card(into, scenery.goalCard);
		drawGoal(pen, into, board, scenery, shrunk(scenery.goalCard, 0.9));
	}
	return slab;
}

/// What lies around the fields that pieces slide on, or before a row, is no part of their goal, and larger than its
/// card. The way through a maze is read on plain paper, and a picture on a card of its own needs all of that.
static bool hasGroundInGoal(const engine::Board &board, const BoardLook &scenery)
{
	return !scenery.ground.empty() && scenery.goalCard.width == 0 &&
		   !std::holds_alternative<engine::SlidingPieces>(board) && !std::holds_alternative<engine::ArrowMaze>(board) &&
		   !std::holds_alternative<engine::SwapCarriage>(board) && !std::holds_alternative<engine::LightMemory>(board);
}

void drawGoal(Pen &pen, pugi::xml_node into, const engine::Board &board, const BoardLook &scenery, const Rect &box)
{
	const BoardLook whole = laidOut(board, scenery);
	BoardLook look = whole.fitted(box.width, box.height);
	Point middle = box.middle();
	if (hasGroundInGoal(board, scenery)) {
		const double share = std::min(1.0, fit(groundOf(pen.props, whole, look), box));
		look = whole.fitted(box.width * share, box.height * share);
		const Point ground = groundOf(pen.props, whole, look).middle();
		middle = {middle.x - ground.x, middle.y - ground.y};
	}
	const pugi::xml_node picture = Pen::add(into, "g", {{"transform", translate(middle)}});
	if (hasGroundInGoal(board, scenery))
		pen.put(picture, scenery.ground, groundOf(pen.props, whole, look));
	std::visit([&](const auto &kind) { drawGoal(BoardCanvas{pen, picture, look}, kind); }, board);
}

}
