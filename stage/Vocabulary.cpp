/*
 * Decides which elements, attributes and values a movie may use, and writes numbers and lists anew
 * in one manner. attribute() looks up a name and gives the Attribute whose read function returns
 * the text to use, or none for a value that is refused. The readers build on one another: numbers
 * go through readNumbers(), lists through parts(), and names through plain(). Which reader serves
 * which attribute stands in one table, spread into a map at the first call.
 */
#include "stage/Vocabulary.h"

#include "stage/Embedded.h"
#include "stage/Values.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <charconv>
#include <glib.h>
#include <map>

namespace stage::vocabulary {

namespace {

using Written = std::optional<std::string>;

constexpr std::string_view spaces = " \t\r\n";
constexpr int farthest = 9999;
/// Our longest clip has 205.
constexpr int mostFrames = 500;

// Unlike std::isdigit it takes a negative char as well, and it asks no locale.
bool isDigit(char c)
{
	return c >= '0' && c <= '9';
}

bool isLetter(char c)
{
	return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

/// Letters beyond these, such as an umlaut, take several of them.
bool isPartOfLetter(char c)
{
	// Where char is signed, the bytes of an umlaut are negative and would fail the comparison
	// without the cast.
	return static_cast<unsigned char>(c) > 127;
}

/// Adds a number as we write it: without an exponent, and with a digit at the end. Nearly all already stand there so.
void write(std::string &text, double value, std::string_view digits)
{
	// Numbers end with a digit, so a space goes between two of them but not after a sign: M, 10
	// and 20 become "M10 20". function() counts these spaces.
	if (!text.empty() && isDigit(text.back()))
		text += ' ';
	// "-.5" stays as it is, while "1e3" becomes "1000.000000" and "5." becomes "5.000000".
	// Percents come without digits, since their value has changed.
	if (!digits.empty() && isDigit(digits.back()) && std::ranges::none_of(digits, isLetter)) {
		text += digits;
		return;
	}
	constexpr int decimals = 6;
	// The callers' limits keep values within 9999 either way, and "-9999.000000" takes 12 of these
	// places. Wider limits need a look at this size.
	std::array<char, 20> room;
	char *const end = room.data() + room.size();
	text.append(room.data(), std::to_chars(room.data(), end, value, std::chars_format::fixed, decimals).ptr);
}

/// Numbers, and between them nothing but these signs. Where it is said what the whole is, they may be percents of it.
Written readNumbers(std::string_view value, double least, double most, std::string_view signs = {}, double whole = 0)
{
	// The plus is here because std::from_chars doesn't accept one before a number.
	constexpr std::string_view between = " ,+\t\r\n";
	std::string own;
	own.reserve(value.size());
	while (!value.empty()) {
		const char first = value.front();
		// Signs are looked at before numbers. With "-" among them, "3-7" is a run from 3 to 7;
		// without it, the same text holds 3 and -7.
		const bool isSign = !isDigit(first) && signs.find(first) != signs.npos;
		if (isSign || (!isDigit(first) && between.find(first) != between.npos)) {
			own.append(isSign, first);
			value.remove_prefix(1);
			continue;
		}
		std::string_view rest = value;
		auto number = takeNumber(rest);
		std::string_view digits = value.substr(0, value.size() - rest.size());
		// With a whole of 255, "20%" becomes 51. Without a whole the percent sign stays, and the
		// next round refuses the value because no number begins there.
		if (number && whole > 0 && rest.starts_with('%')) {
			*number *= whole / 100;
			digits = {};
			rest.remove_prefix(1);
		}
		// The limits are for the value after percents are worked out, and one number beyond them
		// refuses the whole text.
		if (!number || *number < least || *number > most)
			return {};
		write(own, *number, digits);
		// Only "px" may follow a number, and it is left out; "2em" fails in the next round at its
		// "em".
		value = rest.substr(rest.starts_with("px") ? 2 : 0);
	}
	// An empty text gives an empty text, which is not the same as none. Readers that need
	// something have to ask for it themselves.
	return own;
}

template<int least, int most, int whole = 0>
Written numbers(std::string_view value)
{
	return readNumbers(value, least, most, {}, whole);
}

/// Where there are several, the first counts.
template<int least, int most, int whole = 0>
Written number(std::string_view value)
{
	const Written all = numbers<least, most, whole>(value);
	// Without a space, find() gives npos and the whole text stays.
	return all ? all->substr(0, all->find(' ')) : all;
}

Written path(std::string_view value)
{
	return readNumbers(value, -farthest, farthest, "MmLlHhVvCcSsQqTtAaZz");
}

Written fade(std::string_view value)
{
	return readNumbers(value, 0, mostFrames, ";");
}

/// Reads each part by itself, and puts something between them again.
template<class Read>
Written parts(std::string_view value, std::string_view separators, char joint, Read read)
{
	/// Our longest list has 1200 letters.
	constexpr std::size_t longest = 5000;
	if (value.size() > longest)
		return {};
	std::string all;
	for (const std::string &part : split(value, separators)) {
		const Written own = read(part);
		if (!own)
			return {};
		// A joint goes only between two parts that hold something, so a part read as empty leaves
		// no trace.
		all += all.empty() || own->empty() ? *own : joint + *own;
	}
	return all;
}

Written frames(std::string_view value)
{
	return parts(value, spaces, ' ', [](std::string_view run) { return readNumbers(run, 0, mostFrames, "-"); });
}

Written function(std::string_view value)
{
	/// How many numbers each may have. Who draws passes over the whole transform where one has others.
	constexpr std::pair<std::string_view, std::string_view> functions[] = {
		{"translate", "12"}, {"scale", "12"}, {"rotate", "13"}, {"matrix", "6"}, {"skewX", "1"}, {"skewY", "1"}};
	// Behind the last bracket of a transform there may be blanks, which split() hands over as one
	// more part; it is read as empty and not refused.
	value.remove_prefix(std::min(value.find_first_not_of(" ,\t\r\n"), value.size()));
	if (value.empty())
		return "";
	// Without a bracket, this is the last letter, so that open + 1 is still a valid place. The
	// shortened name and the empty inside then match nothing.
	const auto open = std::min(value.find('('), value.size() - 1);
	const Written inside = numbers<-farthest, farthest>(value.substr(open + 1));
	// One space fewer than numbers stands inside: "rotate(45,10,10" is read as "45 10 10", whose
	// two spaces give the digit 3, which "13" contains. "rotate(45 10" gives 2 and is refused. The
	// closing bracket was taken by split() and is put back here.
	for (const auto &[name, sizes] : functions)
		if (name == value.substr(0, open) && inside && !inside->empty() &&
			sizes.find(char('1' + std::ranges::count(*inside, ' '))) != sizes.npos)
			return std::string(name) + '(' + *inside + ')';
	return {};
}

Written transform(std::string_view value)
{
	return parts(value, ")", ' ', function);
}

/// Each place is for a frame.
Written move(std::string_view value)
{
	return parts(value, ";", ';', [](std::string_view entry) -> Written {
		// A frame may stand before the first function: "12 scale(2)" is cut into 12 and
		// "scale(2)". Those four letters begin the names of all functions but the skews, which
		// share the s with scale.
		const auto begin = std::min(entry.find_first_of("tsrm"), entry.size());
		const Written frame = number<0, mostFrames>(entry.substr(0, begin));
		const Written goal = transform(entry.substr(begin));
		if (!frame || !goal)
			return {};
		return frame->empty() ? *goal : *frame + ' ' + *goal;
	});
}

/// What it is, as long as nothing but letters, digits and these signs stand in it.
Written plain(std::string_view value, std::string_view signs = {})
{
	const auto isKnown = [&](char c) {
		return isDigit(c) || isLetter(c) || isPartOfLetter(c) || signs.find(c) != signs.npos;
	};
	// The first test lets through any byte above 127; the second makes sure that such bytes form
	// whole letters, so that half an umlaut is refused.
	const bool isRight =
		std::ranges::all_of(value, isKnown) && g_utf8_validate(value.data(), gssize(value.size()), nullptr);
	return isRight ? Written(value) : Written();
}

/// Others refer to it.
Written id(std::string_view value)
{
	// plain() accepts an empty text, but nothing could refer to an empty id.
	return value.empty() ? Written() : plain(value, "_-.:");
}

/// Scenes and things are counted in their names, and never by the million.
Written name(std::string_view value)
{
	constexpr int mostDigits = 4;
	int digits = 0;
	// Counts digits in a row and begins again at anything else, so it relies on any_of going from
	// front to back. "scene1234" passes, "scene12345" doesn't, and "a123b456" does.
	const auto isLong = [&](char c) { return (digits = isDigit(c) ? digits + 1 : 0) > mostDigits; };
	return value.empty() || std::ranges::any_of(value, isLong) ? Written() : plain(value, "_-");
}

Written label(std::string_view value)
{
	// Without a colon the whole is the name; "open:12" is a name and a frame, each read by itself.
	const auto colon = value.find(':');
	const Written own = name(value.substr(0, colon));
	if (!own || colon == value.npos)
		return own;
	const Written frame = number<0, mostFrames>(value.substr(colon + 1));
	return frame ? *own + ':' + *frame : frame;
}

Written labels(std::string_view value)
{
	return parts(value, spaces, ' ', label);
}

/// All that movies say in words, whatever they say it of.
Written words(std::string_view value)
{
	// Split once, at the first call. Capitals count, so "Bold" is not among them.
	static const auto known =
		split("none inline block yes no nonzero evenodd butt round square miter bevel normal fill stroke markers "
			  "start middle end italic oblique bold bolder lighter 100 200 300 400 500 600 700 800 900 "
			  "userSpaceOnUse objectBoundingBox pad reflect repeat meet slice "
			  "xMinYMin xMidYMin xMaxYMin xMinYMid xMidYMid xMaxYMid xMinYMax xMidYMax xMaxYMax "
			  "isolate multiply screen overlay darken lighten color-dodge color-burn hard-light soft-light difference "
			  "exclusion hue saturation color luminosity",
			" ");
	// One unknown word refuses the whole value.
	return parts(value, spaces, ' ',
		[](const std::string &word) { return std::ranges::find(known, word) == known.end() ? Written() : word; });
}

Written target(std::string_view value)
{
	// id() only checks here, and the value stays as it is. A lone "#" is refused, since an id may
	// not be empty.
	return value.starts_with('#') && id(value.substr(1)) ? Written(value) : Written();
}

Written link(std::string_view value)
{
	return value == "none" || !reference(value).empty() ? Written(value) : Written();
}

Written colour(std::string_view value)
{
	// Words such as "red" and "none" pass as mere letters, and "#" is allowed only where the value
	// begins with it. Other functions fail at their bracket.
	if (!value.starts_with("rgb("))
		return plain(value, value.starts_with('#') ? "#" : "");
	// The 5 are the four letters of "rgb(" and the closing bracket. Percents are shares of 255, so
	// 100% becomes 255.
	Written parts = numbers<0, 255, 255>(value.substr(4, value.size() - 5));
	if (parts)
		std::ranges::replace(*parts, ' ', ',');
	return parts ? "rgb(" + *parts + ')' : parts;
}

Written paint(std::string_view value)
{
	// References have brackets, which colour() would refuse, so they are recognised first.
	return reference(value).empty() ? colour(value) : Written(value);
}

Written dashes(std::string_view value)
{
	return value == "none" ? Written(value) : numbers<0, farthest>(value);
}

Written family(std::string_view value)
{
	return plain(value, "-., '\"");
}

// attribute() compares readers with this very function to tell which attributes are places.
// Another instance of number, even with nearly the same limits, would not count as one.
constexpr auto place = number<-farthest, farthest>;
constexpr auto share = number<0, 1, 1>;
constexpr bool handedDown = true;

/// How each attribute is read.
constexpr struct {
	// Several names in one row share a reader, with spaces between them. A row with nullptr is for
	// attributes that are known but say nothing, as saysNothing() reports; a name in no row is
	// unknown.
	const char *names;
	decltype(Attribute::read) read;
	bool areHandedDown = false;
} attributes[] = {
	{"id", id},
	{"href", target},
	{"x y width height cx cy r rx ry x1 y1 x2 y2 fx fy fr dx dy", place},
	{"points viewBox", numbers<-farthest, farthest>},
	{"d", path},
	{"transform gradientTransform", transform},
	{"clip-path mask", link},

	{"fill stroke color", paint, handedDown},
	{"stop-color", colour},
	{"fill-opacity stroke-opacity", share, handedDown},
	{"opacity stop-opacity offset", share},
	{"stroke-width", number<0, 200>, handedDown},
	{"stroke-miterlimit", number<0, 100>, handedDown},
	{"stroke-dashoffset", place, handedDown},
	{"stroke-dasharray", dashes, handedDown},
	{"fill-rule clip-rule stroke-linecap stroke-linejoin paint-order", words, handedDown},
	{"isolation mix-blend-mode", [](std::string_view value) { return value == "normal" ? Written() : words(value); }},
	{"display preserveAspectRatio spreadMethod gradientUnits clipPathUnits maskUnits maskContentUnits", words},

	{"font-size", number<0, 1000>, handedDown},
	{"letter-spacing word-spacing", number<-99, 99>, handedDown},
	{"font-family", family, handedDown},
	{"font-weight font-style text-anchor", words, handedDown},

	{"data-name", name},
	{"data-frames", number<0, mostFrames>},
	{"data-width", number<0, 1000>},
	{"data-labels", labels},
	{"data-on", frames},
	{"data-fade", fade},
	{"data-move", move},
	{"data-play data-touch data-soft", words},

	{"class version baseProfile enable-background overflow type vector-effect", nullptr},
	{"color-rendering image-rendering shape-rendering text-rendering", nullptr},
	{"data-cast data-floor data-way", nullptr},
};

constexpr std::array elements = {"svg", "defs", "g", "use", "symbol", "path", "rect", "circle", "ellipse", "line",
	"polyline", "polygon", "text", "tspan", "image", "linearGradient", "radialGradient", "stop", "clipPath", "mask"};
/// These have no place of their own, but lie over whatever they are for. Their places are shares of it.
constexpr std::array covers = {"linearGradient", "radialGradient", "stop", "mask"};
constexpr std::array notes = {"title", "desc", "style"};

}

// Gives nullptr for an unknown name, and an Attribute without a reader for a known one that has no
// effect on that element. What it points to is static, so it may be kept.
const Attribute *attribute(std::string_view name, std::string_view element)
{
	static constexpr Attribute nothing = {nullptr};
	// Places of covers are shares, so with a whole of 1 "50%" becomes 0.5.
	static constexpr Attribute coveringPlace = {number<-farthest, farthest, 1>};
	static constexpr Attribute picture = {readPicture};
	static const auto known = [] {
		// std::less<> lets find() take a string_view without making a string of it.
		std::map<std::string, Attribute, std::less<>> all;
		for (const auto &[names, read, areHandedDown] : attributes)
			for (std::string &one : split(names, " "))
				all.emplace(std::move(one), Attribute{read, areHandedDown});
		return all;
	}();
	const auto found = known.find(name);
	if (found == known.end())
		return nullptr;
	// An image carries its picture in href, where other elements have a "#" and an id, so it needs
	// another reader than the table's.
	if (name == "href" && element == "image")
		return &picture;
	const bool isPlace = found->second.read == place;
	// For the rest, the element makes no difference.
	if (!isPlace && name != "transform")
		return &found->second;
	const bool isCover = std::ranges::find(covers, element) != covers.end();
	// The stage is as large as it always is, and nobody can move these by themselves.
	if (isPlace ? element == "svg" : isCover || element == "symbol" || element == "tspan")
		return &nothing;
	// A transform on a cover has already been answered above, so what is left for covers here are
	// places.
	return isCover ? &coveringPlace : &found->second;
}

// A usual word counts as saying nothing only where the reader refuses it. "normal" for font-weight
// is read by words() and kept, as it may undo a bold that was handed down; for mix-blend-mode the
// table's reader refuses it, and it can be left out.
bool saysNothing(const Attribute &attribute, std::string_view value)
{
	constexpr std::array usual = {"normal", "medium", "auto", "inherit"};
	return !attribute.read || (std::ranges::find(usual, value) != usual.end() && !attribute.read(value));
}

bool hasElement(std::string_view name)
{
	return std::ranges::find(elements, name) != elements.end();
}

bool isNote(std::string_view element)
{
	// A colon means a prefix, so elements of other namespaces count as notes too.
	return element.find(':') != element.npos || std::ranges::find(notes, element) != notes.end();
}

// Gives "#a" for "url(#a)" and an empty view for whatever is no such reference, quotes inside the
// brackets included. The result points into the caller's text, which has to outlive it.
std::string_view reference(std::string_view value)
{
	constexpr std::string_view opening = "url(";
	if (!value.starts_with(opening) || !value.ends_with(')'))
		return {};
	value = value.substr(opening.size(), value.size() - opening.size() - 1);
	return target(value) ? value : std::string_view();
}

}
