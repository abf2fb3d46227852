#include "movies/boards/BoardArt.h"
#include "movies/boards/BoardCheck.h"

#include <tuple>

namespace movies {

using engine::Direction;

/// Its fields lie where the rules say; the cross of arrows is at their right, under the thumb.
void layOut(const engine::ArrowMaze &board, BoardLook &look)
{
	const engine::Maze maze(board);
	look.size = board.field;
	look.cells.clear();
	for (int row = 0; row < maze.rows(); ++row)
		for (int column = 0; column < maze.columns(); ++column)
			look.cells.push_back(maze.middleOf({column, row}));
	const Point first = look.cells.front();
	const Point last = look.cells.back();
	if (look.buttons.empty())
		look.buttons = arrowsAround({last.x + board.field / 2 + 98, (first.y + last.y) / 2});
}

/// A small scene above the arrows: for as long as a glove holds one down, the piece goes on.
static void drawHolding(const BoardCanvas &canvas, Point middle)
{
	const auto &[pen, into, look] = canvas;
	const pugi::xml_node card = Pen::clip(into, "holding",
		{{"transform", translate(middle)}, {"data-frames", "84"}, {"data-play", "yes"}, {"data-touch", "no"}});
	Pen::card(card, {-80, -43, 160, 86});
	Pen::rectangle(card, {-16, -34, 88, 40}, {{"rx", "8"}, {"fill", "#2c5c94"}});
	for (int bubble = 0; bubble < 5; ++bubble)
		Pen::dot(card, {-4.0 + bubble * 16, -14}, 2.4, "#a8dcec");
	const pugi::xml_node piece = Pen::add(card, "g",
		{{"data-move", "1 translate(3 -14); 16 translate(3 -14); 56 translate(54 -14); 84 translate(54 -14)"},
			{"data-fade", "1 1; 76 1; 82 0"}});
	pen.face(piece, look.faces, 1, square(38));
	const pugi::xml_node arrow = Pen::add(card, "g",
		{{"data-move",
			"1 translate(-49 -12) scale(.8); 13 translate(-49 -12) scale(.8); 16 translate(-49 -10) scale(.68); "
			"56 translate(-49 -10) scale(.68); 59 translate(-49 -12) scale(.8)"}});
	Pen::add(arrow, "use", {{"href", "#locks-push"}});
	const pugi::xml_node glove = Pen::add(card, "g",
		{{"data-move", "1 translate(-33 6); 10 translate(-33 6); 16 translate(-46 -5); 56 translate(-46 -5); "
					   "62 translate(-33 6)"}});
	const auto line = [&](const char *way, const char *colour, const char *width) {
		Pen::add(glove, "path",
			{{"d", way}, {"fill", "none"}, {"stroke", colour}, {"stroke-width", width}, {"stroke-linecap", "round"},
				{"stroke-linejoin", "round"}});
	};
	for (const auto &[colour, finger, fist] : {std::tuple{"#123c48", "13", "23"}, {"#46b4b0", "9", "19"}}) {
		line("M2 4L12 22", colour, finger);
		line("M17 26L27 23", colour, fist);
	}
	line("M22 17L24 23M29 15L31 21", "#123c48", "2");
}

void drawBoard(const BoardCanvas &canvas, const engine::ArrowMaze &board)
{
	const auto &[pen, into, look] = canvas;
	const engine::Maze maze(board);
	const double half = board.field / 2;
	const Point first = look.cells.front();
	const Point last = look.cells.back();
	const Rect floor = {first.x - half, first.y - half, last.x - first.x + 2 * half, last.y - first.y + 2 * half};
	if (look.ground.empty())
		Pen::rectangle(into, floor, {{"fill", "url(#stone-dark)"}});
	Pen::rectangle(into, floor, {{"fill", "url(#boards-bed)"}});

	const Point goal = maze.middleOf(maze.end());
	Pen::dot(into, goal, half * 0.95, "url(#light)");
	pen.face(Pen::clip(into, "end"), look.faces, 2, square(board.field * 0.66, goal));

	// All walls are one shape, so that light and shadow run round them as a whole.
	const std::string walls = outline(maze.walls());
	const pugi::xml_node relief = Pen::clip(into, "maze", {{"data-touch", "no"}});
	const auto layer = [&](Point aside, const char *fill, const char *opacity) {
		Pen::add(relief, "path",
			{{"d", walls}, {"fill", fill}, {"fill-opacity", opacity}, {"stroke", fill}, {"stroke-opacity", opacity},
				{"stroke-width", "2"}, {"stroke-linejoin", "round"}, {"transform", translate(aside)}});
	};
	layer({3, 5}, "#05030f", ".5");
	layer({0, 1.5}, "#8c3450", "1");
	layer({0, -0.5}, "#ffd8c0", "1");
	layer({0.7, 0.5}, "#f08872", "1");

	const pugi::xml_node player =
		Pen::clip(into, "player", {{"transform", translate(board.start)}, {"data-touch", "no"}});
	Pen::add(player, "ellipse", {{"cx", "2"}, {"cy", "5"}, {"rx", "15"}, {"ry", "13"}, {"fill", "url(#shade)"}});
	pen.face(player, look.faces, 1, square(board.field * 0.66));

	for (int arrow = 0; arrow < 4; ++arrow)
		drawArrow(into, "S" + std::to_string(arrow + 1), look.buttons[int(engine::Maze::arrows[arrow]) - 1],
			engine::Maze::arrows[arrow]);
	drawHolding(canvas, {look.buttons.front().x, first.y + 36});
}

/// The walls, and how the way between them begins.
void drawGoal(const BoardCanvas &canvas, const engine::ArrowMaze &board)
{
	const auto &[pen, into, look] = canvas;
	const engine::Maze maze(board);
	const auto place = [&](engine::Maze::Field field) {
		return canvas.look.cell(field.row * maze.columns() + field.column + 1);
	};
	const double half = look.size / 2;
	for (int row = 0; row < maze.rows(); ++row)
		for (int column = 0; column < maze.columns(); ++column) {
			const auto [x, y] = place({column, row});
			const auto wall = [&](Direction direction, Point from, Point to) {
				if (!maze.isOpen({column, row}, direction))
					Pen::line(canvas.into, from, to, "#8a6238", 3);
			};
			wall(Direction::up, {x - half, y - half}, {x + half, y - half});
			wall(Direction::left, {x - half, y - half}, {x - half, y + half});
			wall(Direction::down, {x - half, y + half}, {x + half, y + half});
			wall(Direction::right, {x + half, y - half}, {x + half, y + half});
		}
	std::string path;
	const std::vector<engine::Maze::Field> way = wayOut(maze);
	for (std::size_t field = 0; field <= way.size() / 3; ++field)
		path += (path.empty() ? 'M' : 'L') + numbers(place(way[field]));
	Pen::add(into, "path",
		{{"d", path}, {"fill", "none"}, {"stroke", "#c2591f"}, {"stroke-width", "5"}, {"stroke-linejoin", "round"}});
	pen.face(into, look.faces, 1, square(look.size * 0.9, place(maze.start())));
	pen.face(into, look.faces, 2, square(look.size * 0.9, place(maze.end())));
}

}
