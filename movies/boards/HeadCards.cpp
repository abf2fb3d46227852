#include "movies/boards/HeadCards.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

namespace movies {

/// Rows by how far down they are, columns by how far right; each with its cells.
using Lines = std::map<int, std::vector<int>>;

static std::vector<int> whoIsOn(
	const std::vector<int> &line, const std::vector<int> &tray, const std::vector<int> &faces)
{
	std::vector<int> found;
	for (const int cell : line)
		found.push_back(faces[std::ranges::find(tray, cell) - tray.begin()]);
	std::ranges::sort(found);
	return found;
}

static void refuseTwoReadings(const std::vector<Lines> &heads, const std::vector<int> &tray, std::vector<int> faces)
{
	constexpr std::size_t most = 9;
	if (faces.size() > most)
		throw std::runtime_error("Cards at the heads of a board can't tell who belongs where among more than 9 cells.");
	const std::vector<int> right = faces;
	std::ranges::sort(faces);
	do {
		const bool fits = std::ranges::all_of(heads, [&](const Lines &lines) {
			return std::ranges::all_of(lines, [&](const auto &line) {
				return whoIsOn(line.second, tray, faces) == whoIsOn(line.second, tray, right);
			});
		});
		if (fits && faces != right)
			throw std::runtime_error("The cards of a board leave open who belongs on cell " +
									 std::to_string(tray.front()) + " and its neighbours.");
	} while (std::ranges::next_permutation(faces).found);
}

/// It points to its line.
static void drawCard(const BoardCanvas &canvas, const std::vector<int> &faces, Point head, bool isAbove)
{
	const double scale = canvas.look.size / 58;
	const double half = faces.size() * 15.5;
	const std::string side = number(half);
	const std::string shape = "M-" + side + " -16H" + side + "V14H7L0 21L-7 14H-" + side + 'Z';
	const pugi::xml_node card = Pen::add(canvas.into, "g", {{"transform", translate(head, scale)}});
	const pugi::xml_node paper = Pen::add(card, "g", {{"transform", isAbove ? "" : "rotate(-90)"}});
	Pen::add(
		paper, "path", {{"d", shape}, {"fill", "#140806"}, {"fill-opacity", ".5"}, {"transform", "translate(2 3)"}});
	Pen::add(paper, "path", {{"d", shape}, {"fill", "#fff4d8"}, {"stroke", "#d8963c"}, {"stroke-width", "2.5"}});
	for (std::size_t index = 0; index < faces.size(); ++index) {
		const double along = 30 * (index + 0.5 - faces.size() / 2.0);
		canvas.pen.face(
			card, canvas.look.faces, faces[index], square(28, isAbove ? Point{along, -1} : Point{-1, along}));
	}
}

void drawHeadCards(const BoardCanvas &canvas, const std::vector<int> &goal, const std::vector<int> &tray)
{
	Lines rows;
	Lines columns;
	std::vector<int> faces;
	for (const int cell : tray) {
		const Point at = canvas.look.cell(cell);
		rows[int(std::lround(at.y))].push_back(cell);
		columns[int(std::lround(at.x))].push_back(cell);
		faces.push_back(goal[cell - 1]);
	}
	refuseTwoReadings({rows, columns}, tray, faces);

	const double away = canvas.look.size * 1.05;
	for (const auto &[x, column] : columns)
		drawCard(canvas, whoIsOn(column, tray, faces), {double(x), rows.begin()->first - away}, true);
	for (const auto &[y, row] : rows)
		drawCard(canvas, whoIsOn(row, tray, faces), {columns.begin()->first - away, double(y)}, false);
}

}
