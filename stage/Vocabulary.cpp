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

constexpr std::string_view spaces = " \t\r\n,";
constexpr int farthest = 9999;
/// Our longest clip has 205.
constexpr int mostFrames = 500;

bool isDigit(char c)
{
	return c >= '0' && c <= '9';
}

bool isLetter(char c)
{
	return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

struct Limits {
	double least;
	double most;
	/// What "100%" stands for, where everybody agrees about it.
	double whole = 0;
};

/// Follows a value to its end and writes down what it understands.
class Copyist {
public:
	explicit Copyist(std::string_view value) : rest(value) { text.reserve(value.size()); }

	bool isDone()
	{
		while (!rest.empty() && (rest.front() == ',' || (rest.front() >= 0 && rest.front() <= ' ')))
			rest.remove_prefix(1);
		return rest.empty();
	}

	bool takeSign(std::string_view signs)
	{
		if (signs.find(rest.front()) == signs.npos)
			return false;
		text += rest.front();
		rest.remove_prefix(1);
		return true;
	}

	bool takeNumber(const Limits &limits, std::size_t longest = std::string_view::npos)
	{
		rest.remove_prefix(rest.front() == '+');
		std::string_view after = rest.substr(0, longest);
		auto value = stage::takeNumber(after);
		std::string_view digits = rest.substr(0, std::size_t(after.data() - rest.data()));
		rest.remove_prefix(digits.size());
		if (value && limits.whole > 0 && rest.starts_with('%')) {
			*value *= limits.whole / 100;
			digits = {};
			rest.remove_prefix(1);
		}
		rest.remove_prefix(rest.starts_with("px") ? 2 : 0);
		if (!value || *value < limits.least || *value > limits.most)
			return false;
		write(*value, digits);
		return true;
	}

	std::string text;

private:
	/// Nearly all stand there as we write them ourselves: without an exponent, and with a digit at the end.
	void write(double value, std::string_view digits)
	{
		if (!text.empty() && isDigit(text.back()))
			text += ' ';
		if (!digits.empty() && isDigit(digits.back()) && std::ranges::none_of(digits, isLetter)) {
			text += digits;
			return;
		}
		constexpr int decimals = 6;
		std::array<char, 20> room;
		char *const end = room.data() + room.size();
		text.append(room.data(), std::to_chars(room.data(), end, value, std::chars_format::fixed, decimals).ptr);
	}

	std::string_view rest;
};

/// Numbers, and between them nothing but these signs.
Written readNumbers(std::string_view value, const Limits &limits, std::string_view signs = {})
{
	Copyist copy(value);
	while (!copy.isDone())
		if (!copy.takeSign(signs) && !copy.takeNumber(limits))
			return {};
	return std::move(copy.text);
}

template<int least, int most, int whole = 0>
Written numbers(std::string_view value)
{
	return readNumbers(value, {least, most, whole});
}

/// Where there are several, the first counts.
template<int least, int most, int whole = 0>
Written number(std::string_view value)
{
	Written all = numbers<least, most, whole>(value);
	return all ? all->substr(0, all->find(' ')) : all;
}

Written path(std::string_view value)
{
	constexpr std::string_view commands = "MmLlTtHhVvSsQqCcAaZz";
	/// How many numbers belong to a step of each.
	constexpr std::string_view sizes = "22222211114444667700";
	constexpr int arc = 7;
	Copyist copy(value);
	int size = 0;
	int missing = 0;
	while (!copy.isDone()) {
		if (missing == 0 && copy.takeSign(commands)) {
			size = missing = sizes[commands.find(copy.text.back())] - '0';
			continue;
		}
		// Without another command it's the same again.
		missing = missing == 0 ? size : missing;
		// The two flags of an arc may be written without anything between them.
		const bool isFlag = size == arc && (missing == 4 || missing == 3);
		if (missing == 0 ||
			!copy.takeNumber({isFlag ? 0. : -farthest, isFlag ? 1. : farthest}, isFlag ? 1 : value.size()))
			return {};
		--missing;
	}
	return missing == 0 ? Written(std::move(copy.text)) : Written();
}

/// Parts that mean something by themselves.
template<class Read>
Written parts(std::string_view value, std::string_view separators, Read read)
{
	std::string all;
	for (const std::string &part : split(value, separators)) {
		if (part.find_first_not_of(spaces) == part.npos)
			continue;
		const Written own = read(part);
		if (!own)
			return {};
		all.append(all.empty() ? "" : " ").append(*own);
	}
	return all;
}

Written function(std::string_view value)
{
	/// How many numbers each may have. Who draws passes over the whole transform where one has others.
	constexpr std::pair<std::string_view, std::string_view> functions[] = {
		{"translate", "12"}, {"scale", "12"}, {"rotate", "13"}, {"matrix", "6"}, {"skewX", "1"}, {"skewY", "1"}};
	value.remove_prefix(value.find_first_not_of(spaces));
	const auto open = std::min(value.find('('), value.size() - 1);
	const Written inside = numbers<-farthest, farthest>(value.substr(open + 1));
	for (const auto &[name, sizes] : functions)
		if (name == value.substr(0, open) && inside &&
			sizes.find(char('0' + !inside->empty() + std::ranges::count(*inside, ' '))) != sizes.npos)
			return std::string(name) + '(' + *inside + ')';
	return {};
}

Written transform(std::string_view value)
{
	return parts(value, ")", function);
}

Written move(std::string_view value)
{
	return parts(value, ";", [](std::string_view entry) -> Written {
		const auto begin = std::min(entry.find_first_of("tsrm"), entry.size());
		const Written frame = number<0, mostFrames>(entry.substr(0, begin));
		const Written goal = transform(entry.substr(begin));
		return frame && goal ? *frame + ' ' + *goal + ';' : Written();
	});
}

Written frames(std::string_view value)
{
	return readNumbers(value, {0, mostFrames}, "-");
}

Written fade(std::string_view value)
{
	return readNumbers(value, {0, mostFrames}, ";");
}

/// What it is, as long as nothing but letters, digits and these signs stand in it.
Written plain(std::string_view value, std::string_view signs = {})
{
	const auto isKnown = [&](char c) { return isDigit(c) || isLetter(c) || c < 0 || signs.find(c) != signs.npos; };
	const bool isRight =
		std::ranges::all_of(value, isKnown) && g_utf8_validate(value.data(), gssize(value.size()), nullptr);
	return isRight ? Written(value) : Written();
}

/// Others refer to it.
Written id(std::string_view value)
{
	return value.empty() ? Written() : plain(value, "_-.:");
}

/// Scenes and things are counted in their names, and never by the million.
Written name(std::string_view value)
{
	constexpr int mostDigits = 4;
	int digits = 0;
	const auto isLong = [&](char c) { return (digits = isDigit(c) ? digits + 1 : 0) > mostDigits; };
	return value.empty() || std::ranges::any_of(value, isLong) ? Written() : plain(value, "_-");
}

/// Some say on which frame they are.
Written label(std::string_view value)
{
	const auto colon = std::min(value.find(':'), value.size());
	const Written own = name(value.substr(0, colon));
	const Written frame = number<0, mostFrames>(value.substr(std::min(colon + 1, value.size())));
	return own && frame && !frame->empty() ? *own + ':' + *frame : frame ? own : frame;
}

Written labels(std::string_view value)
{
	const Written all = parts(value, spaces, label);
	return all && std::ranges::count(*all, ' ') < mostFrames ? all : Written();
}

/// All that movies say in words, whatever they say it of.
Written words(std::string_view value)
{
	static const auto known =
		split("none inline block yes no nonzero evenodd butt round square miter bevel normal fill stroke markers "
			  "start middle end italic oblique bold bolder lighter 100 200 300 400 500 600 700 800 900 "
			  "userSpaceOnUse objectBoundingBox pad reflect repeat meet slice "
			  "xMinYMin xMidYMin xMaxYMin xMinYMid xMidYMid xMaxYMid xMinYMax xMidYMax xMaxYMax "
			  "isolate multiply screen overlay darken lighten color-dodge color-burn hard-light soft-light difference "
			  "exclusion hue saturation color luminosity",
			" ");
	return parts(value, spaces,
		[](const std::string &word) { return std::ranges::find(known, word) == known.end() ? Written() : word; });
}

Written target(std::string_view value)
{
	return value.starts_with('#') && id(value.substr(1)) ? Written(value) : Written();
}

Written link(std::string_view value)
{
	return value == "none" || !reference(value).empty() ? Written(value) : Written();
}

Written colour(std::string_view value)
{
	if (!value.starts_with("rgb("))
		return plain(value, value.starts_with('#') ? "#" : "");
	Written parts = numbers<0, 255, 255>(value.substr(4, value.size() - 5));
	if (parts)
		std::ranges::replace(*parts, ' ', ',');
	return parts ? "rgb(" + *parts + ')' : parts;
}

Written paint(std::string_view value)
{
	return reference(value).empty() ? colour(value) : Written(value);
}

Written dashes(std::string_view value)
{
	return value == "none" ? Written(value) : numbers<0, farthest>(value);
}

Written family(std::string_view value)
{
	std::string names(value);
	std::erase_if(names, [](char c) { return c == '"' || c == '\''; });
	return plain(names, "-., ");
}

constexpr auto place = number<-farthest, farthest>;
constexpr auto share = number<0, 1, 1>;
constexpr bool handedDown = true;

constexpr struct {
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

const Attribute *attribute(std::string_view name, std::string_view element)
{
	static constexpr Attribute nothing = {nullptr};
	static constexpr Attribute coveringPlace = {number<-farthest, farthest, 1>};
	static constexpr Attribute picture = {readPicture};
	static const auto known = [] {
		std::map<std::string, Attribute, std::less<>> all;
		for (const auto &[names, read, areHandedDown] : attributes)
			for (std::string &one : split(names, " "))
				all.emplace(std::move(one), Attribute{read, areHandedDown});
		return all;
	}();
	const auto found = known.find(name);
	if (found == known.end())
		return nullptr;
	const auto isCover = [&] { return std::ranges::find(covers, element) != covers.end(); };
	if (name == "transform" && (element == "symbol" || element == "tspan" || isCover()))
		return &nothing;
	if (name == "href" && element == "image")
		return &picture;
	return found->second.read == place && isCover() ? &coveringPlace : &found->second;
}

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
	return element.find(':') != element.npos || std::ranges::find(notes, element) != notes.end();
}

std::string_view reference(std::string_view value)
{
	constexpr std::string_view opening = "url(";
	if (!value.starts_with(opening) || !value.ends_with(')'))
		return {};
	value = value.substr(opening.size(), value.size() - opening.size() - 1);
	return target(value) ? value : std::string_view();
}

}
