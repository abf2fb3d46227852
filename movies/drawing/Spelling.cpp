/*
 * Checks an SVG drawing and throws a std::runtime_error at the first thing that it refuses.
 * checkPage looks at the viewBox alone, while checkSpelling walks the element it gets and all
 * those below it, and hands their attributes to checkAttribute. There the name decides: data-
 * words are looked up in a list, a style is taken apart, and the rest except xmlns goes through
 * checkColour and checkWord. The drawing is only read, and nothing is remembered between calls.
 */
#include "movies/drawing/Spelling.h"

#include "movies/drawing/Pen.h"
#include "movies/drawing/Raster.h"
#include "stage/Values.h"
#include "stage/Vocabulary.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <sstream>
#include <stdexcept>

namespace movies {

/// What drawings say in our own words. FORMAT.md and PROPS.md tell what each means.
static constexpr std::string_view known[] = {"data-borrows", "data-braced", "data-built-in", "data-cast", "data-close",
	"data-each", "data-fade", "data-floor", "data-frames", "data-from", "data-hangs", "data-hinge", "data-ink",
	"data-labels", "data-leans", "data-lies", "data-move", "data-name", "data-on", "data-place", "data-play",
	"data-say", "data-sign", "data-soft", "data-sounds", "data-square", "data-stands", "data-torn", "data-touch",
	"data-way", "data-width"};

/// Asks who will draw it: a colour that he doesn't know leaves that of the group around.
static bool isDrawn(const std::string &colour)
{
	const auto drawnWithin = [&](const char *around) {
		Document page;
		pugi::xml_node group = Pen::add(page.svg(), "g", {});
		group.append_attribute("fill") = around;
		pugi::xml_node all = Pen::add(group, "path", {{"d", "M0 0H800V500H0Z"}});
		all.append_attribute("fill") = colour.c_str();
		std::ostringstream text;
		page.svg().print(text);
		const stage::Surface dot = rasterOf(text.str(), CAIRO_FORMAT_RGB24, 1, 1);
		const unsigned char *light = cairo_image_surface_get_data(dot.get());
		// An RGB24 pixel takes four bytes, and cairo leaves one of them undefined. Comparing that
		// one too could make equal colours look different.
		return std::vector(light, light + 3);
	};
	// With "red", both pixels come out red and are equal. With "rde", the path takes the group's
	// fill, black once and white once, so they differ.
	return drawnWithin("#000") == drawnWithin("#fff");
}

static bool isColour(const std::string &value)
{
	// Most are written so, and asking takes its time.
	if (value.starts_with('#') && (value.size() == 4 || value.size() == 7))
		return std::ranges::all_of(value.substr(1), [](unsigned char digit) { return std::isxdigit(digit); });
	// "inherit" takes the group's fill by its very meaning, so isDrawn would refuse it. These
	// words are compared in small letters, which the caller has to provide.
	return value == "currentcolor" || value == "inherit" || isDrawn(value);
}

void checkColour(std::string_view attribute, const std::string &value, const std::string &file)
{
	const bool isPaint = attribute == "fill" || attribute == "stroke";
	if (!isPaint && attribute != "color" && attribute != "stop-color")
		return;
	// The copy in small letters is for comparing only; the complaint quotes the value as the
	// drawing has it.
	std::string word = value;
	std::ranges::transform(word, word.begin(), [](unsigned char letter) { return std::tolower(letter); });
	const bool isNone = word == "none" || word.starts_with("url(");
	// Only what is painted can do without a colour or refer to a gradient: fill="none" passes,
	// stop-color="none" throws. What a url( points to isn't looked up here.
	if (isNone ? !isPaint : !isColour(word))
		throw std::runtime_error((file.empty() ? "\"" : file + ": \"") + value + "\" is no colour.");
}

/// Whether letters would look otherwise in a movie than that word of a style says.
static bool changesLetters(std::string_view word, std::string_view value)
{
	// So font-style:normal is passed over, while font-style:italic counts as a change and has to
	// get through checkWord.
	constexpr std::array usual = {"normal", "none", "lr-tb", "horizontal-tb"};
	return (word.starts_with("font") || word == "text-decoration" || word == "writing-mode") &&
		   std::ranges::find(usual, value) == usual.end();
}

/// Refuses what the game would refuse later, when nobody can tell any more which drawing says it.
static void checkWord(
	pugi::xml_node element, const std::string &word, const std::string &value, const std::string &file)
{
	const stage::vocabulary::Attribute *attribute = stage::vocabulary::attribute(word, element.name());
	// What stands in braces is filled in later.
	const bool isOpen = value.find('{') != value.npos;
	// Braces excuse only the value: the attribute itself must be known for this element even then.
	// The null check has to stay first, since the other two use the attribute.
	if (!attribute || !(isOpen || stage::vocabulary::saysNothing(*attribute, value) || attribute->read(value)))
		throw std::runtime_error(file + " says " + word + "=\"" + value.substr(0, 80) + "\", which no movie can show.");
}

static void checkAttribute(
	pugi::xml_node element, const std::string &name, const std::string &value, const std::string &file)
{
	// Only the name of a data- word is checked here, not its value. A new word has to be added to
	// the list above, or each drawing that uses it is refused.
	if (name.starts_with("data-")) {
		if (std::ranges::find(known, name) == std::end(known))
			throw std::runtime_error(file + " says " + name + ", which nobody knows. There are " + listOf(known) + '.');
	} else if (name == "style") {
		// Editors fill styles with words that make no difference, and those pass unseen. Checked
		// are words that the vocabulary has, values with a parenthesis such as url(#blur), and
		// changed letters.
		for (const auto &[word, said] : stage::readStyle(value))
			if (stage::vocabulary::attribute(word) || said.find('(') != said.npos || changesLetters(word, said))
				checkWord(element, word, said, file);
	} else if (name != "xmlns") {
		// The colour comes first, so that a wrong one gets the complaint that says so.
		checkColour(name, value, file);
		checkWord(element, name, value, file);
	}
}

void checkPage(const std::string &file, pugi::xml_node drawing)
{
	const std::string page = drawing.attribute("viewBox").value();
	if (boxFrom(page).isEmpty())
		throw std::runtime_error(
			file + " doesn't say how large it is: its <svg> needs a viewBox, such as viewBox=\"0 0 300 400\".");
	const bool fillsScreen =
		file.starts_with("props/rooms/") || file.starts_with("app/") || file.starts_with("interface/");
	// Compared as numbers in the order x, y, width, height, and exactly: a page 800.5 wide is
	// refused.
	if (fillsScreen && stage::numbers(page) != std::vector<double>{0, 0, 800, 500})
		throw std::runtime_error(
			file + " fills the screen, so its page has to be viewBox=\"0 0 800 500\", and not \"" + page + "\".");
}

void checkSpelling(const std::string &file, pugi::xml_node drawing)
{
	for (const pugi::xpath_node &found : drawing.select_nodes("descendant-or-self::*")) {
		const pugi::xml_node element = found.node();
		if (!stage::vocabulary::hasElement(element.name()))
			throw std::runtime_error(file + " has a <" + element.name() + ">, which no movie can show.");
		// tidy() opens groups inside a clipPath unless they have a clip-path of their own, so in a
		// tidied drawing only such a group is left to be found here.
		if (element.name() == std::string_view("g") && element.parent().name() == std::string_view("clipPath"))
			throw std::runtime_error(
				file + " cuts something out along a group that is cut out itself. Give it one outline instead.");
		for (const pugi::xml_attribute &attribute : element.attributes())
			checkAttribute(element, attribute.name(), attribute.value(), file);
	}
}

}
