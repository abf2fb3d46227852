#include "device/TestDevice.h"
#include "engine/Told.h"
#include "levels/Levels.h"
#include "movies/riddles/Lock.h"
#include "movies/scenes/AnswerArt.h"
#include "stage/Geometry.h"
#include "stage/Values.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <sstream>

using engine::Row;
using movies::Point;
using stage::operator*;

namespace {

/// A face as a player sees it on a clue; face 0 is an empty frame. Where buttons have no faces, a line leads over them.
struct Sign {
	int face = 0;
	std::vector<int> line;
	Point at;
	double size = 0;

	bool isTold() const { return face || !line.empty(); }
	/// Wherever they stand.
	bool operator==(const Sign &other) const { return face == other.face && line == other.line; }
};

using Signs = std::vector<Sign>;

/// Reads the clues in the scenes of a level's movie, line by line, whoever drew them.
class Reader {
public:
	explicit Reader(pugi::xml_node svg) : svg(svg), gameMc(named(svg, "gameMc")) {}

	Signs scene(const std::string &label)
	{
		read(sceneNode(label), stage::readTransform(""));
		return inOrder();
	}

	/// What a thing in a room has of a lock's answer; nothing where no such thing is.
	Signs inSight(const std::string &lock)
	{
		read(named(gameMc, "sight-" + lock), stage::readTransform(""));
		return inOrder();
	}

	Signs hintIn(const std::string &label)
	{
		read(named(sceneNode(label), "hint_btn").first_child().parent(), stage::readTransform(""), true);
		return inOrder();
	}

private:
	static constexpr char ink[] = "#6b4a2a";

	static bool is(pugi::xml_node node, const char *attribute, std::string_view value)
	{
		return node.attribute(attribute).value() == value;
	}

	/// A seal bears a sign of its own, until it is broken.
	static bool isGoneOnceOpen(pugi::xml_node node)
	{
		const std::string_view frames = node.attribute("data-on").value();
		return frames.starts_with("1-") && frames != "1-";
	}

	/// A room shows it only to those who have looked at the thing closely.
	static bool isForReaders(pugi::xml_node node)
	{
		return is(node.parent(), "data-name", engine::told::clip) &&
			   is(node, "data-on", std::to_string(engine::told::read));
	}

	static pugi::xml_node named(pugi::xml_node around, const std::string &name)
	{
		return around.select_node((".//*[@data-name='" + name + "']").c_str()).node();
	}

	pugi::xml_node sceneNode(const std::string &label) const
	{
		std::istringstream labels(gameMc.attribute("data-labels").value());
		std::string word;
		int frame = 1;
		while (labels >> word && word != label)
			++frame;
		return gameMc.find_child_by_attribute("data-on", std::to_string(frame).c_str());
	}

	void read(pugi::xml_node node, const cairo_matrix_t &around, bool isHint = false)
	{
		const std::string_view name = node.attribute("data-name").value();
		const bool isAsked = name == "hint_btn" || name.starts_with("closer-");
		if ((isAsked && !isHint) || isGoneOnceOpen(node) || isForReaders(node))
			return;
		const cairo_matrix_t place = stage::readTransform(node.attribute("transform").value()) * around;
		const std::string href = node.attribute("href").value();
		if (href.starts_with("#prop-faces-"))
			add(place, std::stoi(href.substr(href.rfind('-') + 1)));
		if (href.starts_with("#thing-"))
			read(svg.select_node(("defs/*[@id='" + href.substr(1) + "']").c_str()).node(), place);
		if (node.attribute("stroke-dasharray") && is(node, "stroke", ink))
			add(around, 0, movies::boxOf(node));
		readLine(node, around);
		for (const pugi::xml_node child : node.children())
			read(child, place);
	}

	void add(const cairo_matrix_t &place, int face, const movies::Rect &box = movies::square(100))
	{
		signs.push_back({face, {}, stage::through(place, box.middle()), stage::through(place, box).width});
	}

	/// The buttons are there, small, and a line leads from one to the next.
	void readLine(pugi::xml_node node, const cairo_matrix_t &around)
	{
		if (is(node, "fill", "#241428")) {
			add(around, 0, movies::boxOf(node));
			studs.clear();
		}
		if (is(node, "href", "#locks-button-up")) {
			std::istringstream place(std::string(node.attribute("transform").value()).substr(10));
			std::pair<std::string, std::string> &at = studs.emplace_back();
			std::getline(place >> at.first >> std::ws, at.second, ')');
		}
		if (!studs.empty() && is(node, "stroke", "#c2591f")) {
			std::string way = node.attribute("d").value();
			std::replace_if(
				way.begin(), way.end(), [](char letter) { return letter == 'M' || letter == 'L'; }, ' ');
			std::istringstream numbers(way);
			std::pair<std::string, std::string> from;
			std::pair<std::string, std::string> to;
			numbers >> from.first >> from.second >> to.first >> to.second;
			if (signs.back().line.empty())
				signs.back().line.push_back(stud(from));
			signs.back().line.push_back(stud(to));
		}
	}

	int stud(const std::pair<std::string, std::string> &at) const
	{
		return int(std::ranges::find(studs, at) - studs.begin()) + 1;
	}

	Signs inOrder()
	{
		std::ranges::stable_sort(signs, [](const Sign &one, const Sign &other) {
			const bool isSameLine = std::abs(one.at.y - other.at.y) < std::min(one.size, other.size) / 2;
			return isSameLine ? one.at.x < other.at.x : one.at.y < other.at.y;
		});
		return std::exchange(signs, {});
	}

	pugi::xml_node svg;
	pugi::xml_node gameMc;
	Signs signs;
	std::vector<std::pair<std::string, std::string>> studs;
};

/// What players do who follow the signs. Parts of an answer complete each other: each leaves frames empty for the
/// others.
std::vector<int> told(const std::vector<Signs> &parts)
{
	std::vector<int> answer;
	for (std::size_t index = 0; index < parts.front().size(); ++index) {
		int tellers = 0;
		for (const Signs &part : parts) {
			EXPECT_EQ(part.size(), parts.front().size());
			if (index >= part.size() || !part[index].isTold())
				continue;
			++tellers;
			const std::vector<int> &line = part[index].line;
			if (line.empty())
				answer.push_back(part[index].face);
			else
				answer.insert(answer.end(), line.begin(), line.end());
		}
		EXPECT_EQ(tellers, 1) << "at sign " << index + 1;
	}
	return answer;
}

/// What opens a lock; empty for anything else.
std::vector<int> answerOf(const Row &row)
{
	if (const auto *buttons = std::get_if<engine::SequenceLock>(&row.mechanism))
		return buttons->order;
	const auto *dials = std::get_if<engine::DialLock>(&row.mechanism);
	if (!dials)
		return {};
	std::vector<int> faces;
	for (const int dial : movies::dialsByPlace(dials->answer))
		faces.push_back(dials->answer[dial - 1]);
	return faces;
}

class EveryLevelsClues : public testing::TestWithParam<int> {};

}

TEST_P(EveryLevelsClues, TellTheAnswersOfTheirLocks)
{
	const engine::Level &level = levels::level(GetParam());
	device::TestDevice phone;
	pugi::xml_document movie;
	movie.load_string(phone.packaged("Asset/velto" + std::to_string(GetParam()) + ".svg").value().c_str());
	Reader reader(movie.document_element());

	for (const Row &lock : level.rows) {
		const std::vector<int> answer = answerOf(lock);
		// The maker proves riddles, which don't show their answer.
		if (answer.empty() || movies::scenery(GetParam()).riddle(lock.scene))
			continue;
		SCOPED_TRACE(lock.scene);
		std::vector<Signs> parts;
		for (const std::string &clue : lock.tellingClues()) {
			std::vector<Signs> tellings;
			for (const Row &row : level.rows)
				if (level.clueOf(row) == clue)
					tellings.push_back(reader.scene(row.scene));
			ASSERT_FALSE(tellings.empty()) << "nothing tells " << clue;
			for (const Signs &telling : tellings)
				EXPECT_TRUE(telling == tellings.front()) << "there are two versions of " << clue;
			parts.push_back(tellings.front());
		}
		if (!parts.empty()) {
			if (const Signs last = reader.inSight(lock.scene); !last.empty())
				parts.push_back(last);
			EXPECT_EQ(told(parts), answer);
		}
		if (lock.hasHint) {
			EXPECT_EQ(told({reader.hintIn(lock.scene)}), answer);
		}
	}

	// From afar, only what no lock waits for is large enough to be read.
	constexpr double readable = 16;
	for (const movies::Room &room : movies::scenery(GetParam()).rooms) {
		// A thing that only has the last part of a riddle is to be read from there, and the maker proves the whole.
		const auto completesClues = [&](const movies::Decor &decor) {
			const Row *lock = level.row(decor.toldLock);
			return lock && !lock->tellingClues().empty();
		};
		if (std::ranges::any_of(room.decor, completesClues))
			continue;
		std::vector<int> answers;
		for (const movies::Decor &decor : room.decor)
			if (const Row *lock = level.row(decor.toldLock))
				for (const int face : answerOf(*lock))
					answers.push_back(face);
		Signs signs = reader.scene(room.label);
		std::erase_if(signs, [](const Sign &sign) { return !sign.isTold() || sign.size < readable; });
		EXPECT_EQ(signs.empty() ? std::vector<int>() : told({signs}), answers)
			<< "A clue can be read from across " << room.label;
	}
}

/// Cards and letters that only tell something have no clip that could open them, so they have to lie open. What plays
/// at a touch is no part of what they tell.
TEST_P(EveryLevelsClues, LieOpenWhereNothingOpensThem)
{
	device::TestDevice phone;
	pugi::xml_document movie;
	movie.load_string(phone.packaged("Asset/velto" + std::to_string(GetParam()) + ".svg").value().c_str());
	for (const Row &row : levels::level(GetParam()).rows) {
		const std::string hidden = "//*[@id='thing-" + row.scene + "-back_" + row.scene +
								   "']//*[@data-on and @display='none' and not(ancestor::*[@data-name='toy'])]";
		EXPECT_FALSE(movie.select_node(hidden.c_str())) << row.scene << " hides what a later frame would show";
	}
}

INSTANTIATE_TEST_SUITE_P(Levels, EveryLevelsClues, testing::Range(1, levels::count + 1));
