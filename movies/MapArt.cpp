/*
 * Fills the map with one painting per level and one dot per page. The map's drawing holds samples
 * with words in braces; each sample is copied as often as needed, and the words are replaced by
 * numbers and places. Afterwards, levels without a painting get their first room drawn into the
 * map's library.
 */
#include "movies/MapArt.h"

#include "levels/Levels.h"
#include "movies/drawing/Pen.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

namespace {

/// What stands in the place of each word in braces.
using Meanings = std::map<std::string, std::string>;

constexpr int columns = 3;
constexpr int onPage = 2 * columns;

/// One more place is for what comes after the last level.
int pages()
{
	// The division drops the rest, and the added page always has room for one more: 11 levels take
	// 2 pages, but 12 take 3.
	return levels::count / onPage + 1;
}

Meanings meaningsOfLevel(int level)
{
	constexpr Point first = {392, 92};
	constexpr double pitch = 134;
	// Level 5 has place 4, so it hangs in column 1 of row 1, at 392 + 134 = 526 and 92 + 134 =
	// 226, on page 1.
	const int place = (level - 1) % onPage;
	return {{"{level}", std::to_string(level)}, {"{page}", std::to_string((level - 1) / onPage + 1)},
		{"{place}", number(first.x + pitch * (place % columns)) + ' ' + number(first.y + pitch * (place / columns))}};
}

Meanings meaningsOfPage(int page)
{
	constexpr double middle = 582;
	constexpr double pitch = 20;
	// The dots are centred around the middle: 3 pages give 562, 582 and 602.
	return {{"{page}", std::to_string(page)}, {"{dot}", number(middle + pitch * (page - (pages() + 1) / 2.0))}};
}

void replaceAll(std::string &text, const std::string &old, const std::string &fresh)
{
	// The search goes on behind the new text. A prefix such as "url(#levels-3-" contains the
	// "url(#" that it replaces, and looking there again would never end.
	for (auto at = text.find(old); at != text.npos; at = text.find(old, at + fresh.size()))
		text.replace(at, old.size(), fresh);
}

void replaceIn(pugi::xml_node node, const Meanings &meanings)
{
	const auto replaced = [&](std::string text) {
		for (const auto &[word, meaning] : meanings)
			replaceAll(text, word, meaning);
		return text;
	};
	for (pugi::xml_attribute attribute : node.attributes())
		attribute = replaced(attribute.value()).c_str();
	if (node.type() == pugi::node_pcdata)
		node.set_value(replaced(node.value()).c_str());
	for (pugi::xml_node child : node.children())
		replaceIn(child, meanings);
}

void repeat(pugi::xml_node map, const std::string &what, int count, Meanings (*meaningsOf)(int number))
{
	for (const pugi::xpath_node &found : map.select_nodes((".//*[@data-each='" + what + "']").c_str())) {
		pugi::xml_node sample = found.node();
		// The mark goes first, so the copies don't carry it. They are put before the sample, which
		// keeps them in rising order, and the sample itself is removed last.
		sample.remove_attribute("data-each");
		for (int number = 1; number <= count; ++number)
			replaceIn(sample.parent().insert_copy_before(sample, sample), meaningsOf(number));
		sample.parent().remove_child(sample);
	}
}

/// Draws the first room into the library. Levels mean different things by "wood", so each has names of its own there.
void addFirstRoom(Document &movie, Sources &sources, int level, const std::string &id)
{
	const Scenery &look = scenery(level);
	Document room;
	room.addDefs(sources.drawing("materials/common.svg"));
	if (!look.materials.empty())
		room.replaceDefs(sources.drawing(look.materials));
	Pen(room, sources).put(Pen::add(room.defs(), "g", {{"id", "room"}}), look.room("main1").backdrop, {0, 0, 320, 200});
	// Only what the room refers to is kept, so the map doesn't carry a whole set of materials for
	// each level.
	room.dropUnused({"room"});
	for (pugi::xml_node definition : room.defs().children()) {
		// References and ids get the same prefix, or the links would miss their targets. For
		// "levels-3", an id "wood" becomes "levels-3-wood", while the room itself becomes just
		// "levels-3".
		replaceIn(definition, {{"url(#", "url(#" + id + '-'}});
		for (const pugi::xpath_node &link : definition.select_nodes(".//@href[starts-with(., '#')]"))
			link.attribute() = ('#' + id + '-' + (link.attribute().value() + 1)).c_str();
		const std::string name = definition.attribute("id").value();
		definition.attribute("id") = (name == "room" ? id : id + '-' + name).c_str();
		movie.defs().append_copy(definition);
	}
}

}

void hangLevels(Document &movie, Sources &sources)
{
	const pugi::xml_node map = movie.svg().select_node(".//*[@data-name='game1']").node();
	// Samples are filled first. The general words come after, because replacing them earlier would
	// give all copies the same level and page.
	repeat(map, "level", levels::count, meaningsOfLevel);
	repeat(map, "page", pages(), meaningsOfPage);
	replaceIn(map, {{"{levels}", std::to_string(levels::count)}, {"{pages}", std::to_string(pages())}});
	// Words still left in braces belong to the place after the last level.
	replaceIn(map, meaningsOfLevel(levels::count + 1));
	for (int level = 1; level <= levels::count; ++level)
		if (const std::string id = "levels-" + std::to_string(level);
			!movie.defs().find_child_by_attribute("id", id.c_str()))
			addFirstRoom(movie, sources, level, id);
}

}
