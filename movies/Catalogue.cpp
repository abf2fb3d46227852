/*
 * Paints all props onto pages of pictures and lists them in a text file, each with its kinds of
 * places and the levels that use it. To learn the levels, findLevels builds every level's movie
 * and notes in levelsOf which drawings it read. The descriptions in both the list and the pages
 * read that map, so findLevels has to run before them. Each page is a movie of its own, which
 * paint reads back as text, puts on a stage and saves as an image.
 */
#include "movies/Catalogue.h"

#include "levels/Levels.h"
#include "movies/LevelMovie.h"
#include "stage/Movie.h"
#include "stage/Painter.h"
#include "stage/Stage.h"

#include <algorithm>
#include <fstream>
#include <iostream>

namespace movies {

namespace {

// The kinds are looked up with at, so a drawing with a data-place kind that has no entry here
// throws.
const std::map<std::string, std::string> colours = {{"lock", "#1858c8"}, {"reward", "#108838"}, {"item", "#108838"},
	{"plate", "#c01890"}, {"clue", "#d01838"}, {"sign", "#8a3ac8"}, {"pieces", "#b86800"}, {"content", "#088888"}};

std::set<std::string> placesOf(pugi::xml_node drawing)
{
	// The set names each kind once and in alphabetical order, however often a drawing has it.
	std::set<std::string> places;
	for (const pugi::xpath_node &place : drawing.select_nodes(".//@data-place"))
		places.insert(place.attribute().value());
	return places;
}

/// A place is seen as a coloured frame.
void showPlace(pugi::xml_node place, double line)
{
	// The kind is copied into a string because its attribute is removed before the colour is
	// looked up.
	const std::string kind = place.attribute("data-place").value();
	for (const char *said : {"data-place", "data-stands", "data-lies"})
		place.remove_attribute(said);
	place.attribute("fill") = "none";
	place.append_attribute("stroke") = colours.at(kind).c_str();
	place.append_attribute("stroke-width") = line;
}

/// One page of the catalogue, which is a small movie of its own.
class Page {
public:
	explicit Page(Sources &sources) : pen(movie, sources)
	{
		movie.addDefs(sources.drawing("materials/common.svg"));
		Pen::rectangle(movie.svg(), {0, 0, 800, 500}, {{"fill", "#d8d2c8"}});
	}

	void add(const std::string &prop, const std::string &caption, const Rect &cell)
	{
		// The lowest 20 units of the cell are kept for the two lines of text.
		const Rect picture = shrunk({cell.x, cell.y, cell.width, cell.height - 20}, 0.94);
		if (prop.starts_with("faces/"))
			addFaces(prop.substr(prop.find('/') + 1), picture);
		else if (pen.props.opens(prop)) {
			// A prop that opens is shown twice, side by side: in its first frame and in its last.
			const Rect half = {picture.x, picture.y, picture.width / 2, picture.height};
			addProp(prop, half, 1);
			addProp(prop, {half.x + half.width, half.y, half.width, half.height}, pen.props.framesOf(prop));
		} else
			addProp(prop, picture, 1);
		write(prop.substr(prop.find('/') + 1), {cell.middle().x, cell.y + cell.height - 12}, 7.5);
		write(caption, {cell.middle().x, cell.y + cell.height - 4}, 6);
	}

	std::string text(const Words &words)
	{
		words.writeInto(movie.svg());
		movie.dropUnused({});
		return movie.text();
	}

private:
	void addProp(const std::string &prop, const Rect &box, int frame)
	{
		// Here data-frames is the frame to show and not the number that the prop has, since paint
		// goes to the last one. A prop with four frames that opens gets clips with 1 and 4.
		const pugi::xml_node clip = Pen::clip(movie.svg(), "prop",
			{{"data-frames", std::to_string(frame)}, {"transform", layInto(pen.props.sizeOf(prop), box)},
				{"color", "#a8323e"}});
		pen.copy(prop, clip);
		// The frame is drawn in the prop's own units, so its line is widened by as much as the
		// prop is shrunk: a prop 400 wide in a box of 100 gets a line of 4, about one unit on the
		// page.
		const double line = pen.props.sizeOf(prop).width / box.width;
		for (const pugi::xpath_node &found : clip.select_nodes(".//*[@data-place]"))
			showPlace(found.node(), line);
	}

	void addFaces(const std::string &family, const Rect &box)
	{
		const int count = pen.props.faceCount(family);
		const std::vector<Rect> places = cells(count, box);
		const pugi::xml_node clip = Pen::clip(movie.svg(), "faces");
		for (int face = 1; face <= count; ++face)
			pen.face(clip, family, face, places[face - 1]);
	}

	void write(const std::string &text, Point middle, double size)
	{
		Pen::add(movie.svg(), "text",
			{{"x", number(middle.x)}, {"y", number(middle.y)}, {"font-size", number(size)}, {"text-anchor", "middle"}})
			.text()
			.set(text.c_str());
	}

	// It has to stand before pen, which is built from it, because members are constructed in the
	// order of their declaration.
	Document movie;
	Pen pen;
};

/// Each thing on a page ends with the frame that it is to show.
void paint(const std::string &page, const std::filesystem::path &file)
{
	stage::Stage stage(1);
	const stage::Clip shown = stage.make(stage::Movie::read(page));
	stage.root().add(shown);
	for (const stage::Clip &thing : shown.children())
		thing.goTo(thing.frames());
	// Twice the page's 800 by 500 units, so the small captions stay readable.
	stage::Painter painter(stage, 1600, 1000);
	painter.paint();
	painter.savePicture(file);
}

}

void Catalogue::write(const std::filesystem::path &folder)
{
	findLevels();
	// Everything in this folder is deleted, so it must hold nothing but the catalogue.
	std::filesystem::remove_all(folder);
	std::filesystem::create_directories(folder);
	std::ofstream list(folder / "props.txt");
	// With the number of all levels as the limit, the list names each level, where the pages
	// shorten to a count.
	for (const std::string &kind : kinds())
		for (const std::string &prop : sources.props(kind))
			list << prop << ": " << describe(prop, levels::count) << '\n';
	for (const auto &[name, page] : pages())
		paint(page, folder / (name + ".png"));
}

void Catalogue::findLevels()
{
	for (int number = 1; number <= levels::count; ++number) {
		// Each level gets fresh sources, so that files() tells what this level alone has read.
		Sources own(sources.path());
		try {
			LevelMovie(own, words, levels::level(number), scenery(number)).make();
		} catch (const std::exception &error) {
			std::cerr << error.what() << '\n';
		}
		// This also runs after an error, so a level that fails halfway still counts for the
		// drawings it had read until then.
		for (const std::string &file : own.files())
			levelsOf[file].insert(number);
	}
}

std::vector<std::string> Catalogue::kinds() const
{
	// The order of a directory listing is not fixed, so the kinds in props.txt may come in any
	// order.
	std::vector<std::string> names;
	for (const auto &folder : std::filesystem::directory_iterator(sources.path() / "props"))
		names.push_back(folder.path().filename());
	return names;
}

std::map<std::string, std::string> Catalogue::pages()
{
	std::map<std::string, std::string> all;
	for (const std::string &kind : kinds())
		addPages(kind, all);
	return all;
}

void Catalogue::addPages(const std::string &kind, std::map<std::string, std::string> &pages)
{
	constexpr int lines = 5;
	const int columns = kind == "items" || kind == "decor" ? 10 : 5;
	const Rect cell = {0, 0, 800.0 / columns, 500.0 / lines};
	std::vector<std::string> props = sources.props(kind);
	// Each round takes one page from the front of the list: 53 items fill items-01 with 50 and
	// items-02 with 3. A kind without props gets no page.
	for (int number = 1; !props.empty(); ++number) {
		Page page(sources);
		const int count = std::min(columns * lines, int(props.size()));
		for (int place = 0; place < count; ++place)
			page.add(props[place], describe(props[place], 4),
				{place % columns * cell.width, place / columns * cell.height, cell.width, cell.height});
		// The leading zero keeps page 2 before page 10 when names are sorted.
		pages[kind + (number < 10 ? "-0" : "-") + std::to_string(number)] = page.text(words);
		props.erase(props.begin(), props.begin() + count);
	}
}

/// "lock reward: level 3 12"
std::string Catalogue::describe(const std::string &prop, std::size_t mostLevels)
{
	const std::string file = "props/" + prop + ".svg";
	std::string text;
	for (const std::string &place : placesOf(sources.drawing(file)))
		text += (text.empty() ? "" : " ") + place;
	text += text.empty() ? "" : ": ";
	// The key has to be written just as files() gives it, or the prop would seem unused.
	const std::set<int> &levels = levelsOf[file];
	if (levels.empty())
		return text + "unused";
	// With a limit of 4, a prop in five levels gets "5 levels" in place of their numbers, which
	// keeps the caption short.
	if (levels.size() > mostLevels)
		return text + std::to_string(levels.size()) + " levels";
	text += "level";
	for (const int level : levels)
		text += ' ' + std::to_string(level);
	return text;
}

}
