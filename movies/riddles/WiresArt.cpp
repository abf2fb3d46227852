#include "movies/riddles/Wires.h"

#include <algorithm>
#include <array>
#include <stdexcept>

namespace movies {

namespace {

/// Wires between two posts. There is none in between, or somebody would count what sits in each field.
struct Posts {
	Rect room;
	int wires = 1;
	double places = 1;
	/// Where they stand, which may be lower than the last wire has room.
	double ground = 0;
	/// How large the faces at their beginning are at most.
	double mostForFace = 130;
	/// Whether faces stand before them, or they go on from another sheet right away.
	bool hasFaces = true;

	double gap() const { return room.height / wires; }
	double faceSize() const { return std::min(mostForFace, gap() * 0.9); }
	double left() const { return room.x + (hasFaces ? faceSize() + 16 : 30); }
	double right() const { return room.x + room.width - 8; }
	double pitch() const { return (right() - left() - 44) / places; }
	double height(double wire) const { return room.y + gap() * (wire + 0.72); }
	double sag() const { return std::min(18.0, gap() * 0.12); }

	Point seat(double along, double wire) const
	{
		const double share = (along + 0.5) / places;
		return {left() + 22 + (along + 0.5) * pitch(), height(wire) + sag() * 4 * share * (1 - share)};
	}
};

/// A paper that goes on elsewhere ends in teeth, and the next one begins with the gaps between them.
std::string tornOutline(const Sheet &sheet)
{
	constexpr std::array<double, 15> teeth = {0, 22, 6, 27, 12, 17, -4, 20, 3, 30, 15, 24, 1, 14, 8};
	const auto edge = [&](double from) {
		std::vector<Point> points;
		for (std::size_t tooth = 0; tooth < teeth.size(); ++tooth)
			points.push_back({from + teeth[tooth], sheet.height * tooth / (teeth.size() - 1)});
		return points;
	};
	const auto straight = [&](double x) { return std::vector<Point>{{x, 0}, {x, sheet.height}}; };
	std::vector<Point> around = sheet.part == sheet.parts - 1 ? straight(Sheet::width - 6) : edge(Sheet::width - 38);
	const std::vector<Point> left = sheet.part == 0 ? straight(6) : edge(10);
	around.insert(around.end(), left.rbegin(), left.rend());
	std::string outline;
	for (const Point &point : around)
		outline += (outline.empty() ? 'M' : 'L') + numbers(point);
	return outline + 'Z';
}

void drawTornPaper(const Sheet &sheet, const std::string &colour)
{
	const std::string outline = tornOutline(sheet);
	Pen::add(sheet.paper, "path",
		{{"d", outline}, {"fill", "#3c2028"}, {"fill-opacity", ".45"}, {"transform", "translate(5 8)"}});
	Pen::add(sheet.paper, "path",
		{{"d", outline}, {"fill", colour}, {"stroke", "#a88468"}, {"stroke-width", "2.5"},
			{"stroke-linejoin", "round"}});
}

/// Where the riddle has parts, the wires run on from one sheet to the next: only the first one tells what they are.
void drawPosts(const Sheet &sheet, const Posts &posts, const Wires &look, const std::vector<int> &faces)
{
	const bool begins = sheet.part == 0;
	const bool ends = sheet.part == sheet.parts - 1;
	const double from = begins ? posts.left() : 0;
	const double to = ends ? posts.right() : Sheet::width;
	const auto drawPost = [&](double post) {
		Pen::rectangle(sheet.paper, {post - 6, posts.room.y, 12, posts.ground - posts.room.y},
			{{"rx", "4"}, {"fill", "url(#wood-dark)"}});
	};
	if (begins)
		drawPost(from);
	if (ends)
		drawPost(to);
	pugi::xml_node wires = Pen::add(sheet.paper, "g", {});
	if (!look.torn.empty())
		wires.append_attribute("clip-path") = sheet.clip(tornOutline(sheet)).c_str();
	for (std::size_t wire = 0; wire < faces.size(); ++wire) {
		const double height = posts.height(double(wire));
		const std::string middle = number((from + to) / 2) + ' ' + number(height + posts.sag() * 2);
		Pen::add(wires, "path",
			{{"d", 'M' + number(from) + ' ' + number(height) + 'Q' + middle + ' ' + number(to) + ' ' + number(height)},
				{"fill", "none"}, {"stroke", look.wire}, {"stroke-width", "5"}});
		if (!begins)
			continue;
		const Rect place = square(posts.faceSize(), {posts.room.x + posts.faceSize() / 2, height - posts.gap() * 0.2});
		if (look.houses.empty())
			sheet.face(sheet.paper, faces[wire], place);
		else
			sheet.picture(sheet.paper, look.houses, faces[wire], place);
	}
}

}

/// Faint lines down to whatever passes below say that all are met one after the other, and not counted.
static void drawOrder(
	const Sheet &sheet, const std::vector<double> &columns, const Rect &room, const std::string &colour)
{
	std::string lines;
	for (const double x : columns)
		lines += 'M' + number(x) + ' ' + number(room.y) + 'v' + number(room.height);
	Pen::add(sheet.paper, "path",
		{{"d", lines}, {"stroke", colour}, {"stroke-opacity", ".3"}, {"stroke-width", "3"},
			{"stroke-dasharray", "3 12"}, {"stroke-linecap", "round"}});
}

/// Says the same as a little story: each of them loses something, which falls on the road.
static void drawTrickle(const Sheet &sheet, const std::vector<Point> &seats, double road, const std::string &colour)
{
	std::string falls;
	for (const Point &seat : seats)
		falls += 'M' + number(seat.x) + ' ' + number(seat.y + 14) + 'V' + number(road);
	Pen::add(sheet.paper, "path",
		{{"d", falls}, {"stroke", colour}, {"stroke-width", "8"}, {"stroke-dasharray", "0.1 19"},
			{"stroke-linecap", "round"}});
}

void Wires::drawHouses(const Sheet &sheet, std::vector<int> faces) const
{
	if (sheet.parts == 1)
		throw std::runtime_error("The houses on the wires of " + sheet.lock.scene + " stand in no room.");
	std::ranges::sort(faces);
	const std::vector<Rect> places = cells(int(faces.size()), sheet.whole(), int(faces.size()));
	for (std::size_t index = 0; index < faces.size(); ++index) {
		const Rect &place = places[index];
		sheet.picture(sheet.paper, houses, faces[index], place);
		sheet.face(sheet.paper, faces[index],
			square(place.width * 0.4, {place.middle().x, place.middle().y + place.height * 0.1}));
	}
}

Wires::Company Wires::companyOn(const Sheet &sheet) const
{
	return sheet.part > 0 && sheet.part <= int(further.size()) ? further[sheet.part - 1] : Company{sitter, passer};
}

void Wires::drawWires(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	if (!torn.empty())
		drawTornPaper(sheet, torn);
	const Company company = companyOn(sheet);
	const std::vector<int> own = sheet.ownOf(int(told.sitters.size()));
	Rect room = shrunk(sheet.whole(), 0.96);
	const double road = room.y + room.height;
	const double low = company.passer.empty() ? 0 : std::min(90.0, room.height * 0.17);
	if (!company.passer.empty()) {
		Pen::line(sheet.paper, {room.x, road}, {room.x + room.width, road}, wire.c_str(), 4);
		room.height -= low + 8;
	}
	const double first = told.sitters[own.front()].along;
	// Somebody's house has to be known again in its room.
	const Posts posts = {room, int(told.faces.size()), told.sitters[own.back()].along - first + 1, road,
		houses.empty() ? 130.0 : 180.0, torn.empty() || sheet.part == 0};
	drawPosts(sheet, posts, *this, told.faces);
	// One of several sheets is seen smaller than a single one.
	const double most = sheet.parts > 1 ? 220 : 120;
	const double size = std::min({posts.pitch() * 1.08, posts.gap() * 0.66, most});
	std::vector<Point> seats;
	std::vector<double> columns;
	for (const int index : own) {
		seats.push_back(posts.seat(told.sitters[index].along - first, told.sitters[index].wire));
		columns.push_back(seats.back().x);
	}
	if (trickle.empty())
		drawOrder(sheet, columns, {room.x, room.y, room.width, room.height + 8}, wire);
	else
		drawTrickle(sheet, seats, road - 8, trickle);
	if (!company.passer.empty())
		sheet.put(sheet.paper, company.passer, {room.x + room.width * 0.2, road - low, low * 3.4, low});
	for (const Point &seat : seats)
		sheet.put(sheet.paper, company.sitter, {seat.x - size / 2, seat.y - size, size, size});
}

void Wires::draw(const Sheet &sheet, const Told &told) const
{
	if (houses.empty())
		drawWires(sheet, told);
	else if (sheet.part == sheet.parts - 1)
		drawHouses(sheet, told.faces);
	else
		drawWires(sheet.withoutLastPart(), told);
}

}
