#include "stage/Vocabulary.h"

#include "stage/Values.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <charconv>
#include <map>

namespace stage::vocabulary {

namespace {

constexpr std::string_view spaces = " \t\r\n,";

/// Numbers from the least to the most, as they are written everywhere, and between them nothing but these letters.
bool areNumbers(std::string_view text, double least, double most, std::string_view letters = {})
{
	while (!text.empty()) {
		const char first = text.front();
		if (spaces.find(first) != spaces.npos || letters.find(first) != letters.npos) {
			text.remove_prefix(1);
			continue;
		}
		text.remove_prefix(first == '+');
		double value = 0;
		const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
		// No limit holds what is called "nan".
		if (error != std::errc() || !(value >= least && value <= most))
			return false;
		text.remove_prefix(std::size_t(end - text.data()));
		if (text.starts_with('%') && value > 100)
			return false;
		text.remove_prefix(text.starts_with("px") ? 2 : text.starts_with('%'));
	}
	return true;
}

template<int least, int most>
bool isNumber(std::string_view value)
{
	return areNumbers(value, least, most);
}

bool isPath(std::string_view value)
{
	return areNumbers(value, -9999, 9999, "MmLlHhVvCcSsQqTtAaZz");
}

bool isTransform(std::string_view value)
{
	constexpr std::array names = {"translate", "scale", "rotate", "matrix", "skewX", "skewY"};
	while (true) {
		value.remove_prefix(std::min(value.find_first_not_of(spaces), value.size()));
		if (value.empty())
			return true;
		const auto open = value.find('(');
		const auto close = value.find(')');
		if (close == value.npos || open > close || std::ranges::find(names, value.substr(0, open)) == names.end() ||
			!isNumber<-9999, 9999>(value.substr(open + 1, close - open - 1)))
			return false;
		value.remove_prefix(close + 1);
	}
}

constexpr int mostFrames = 1000;

bool isFrames(std::string_view value)
{
	return areNumbers(value, 0, mostFrames, "-");
}

bool isFade(std::string_view value)
{
	return areNumbers(value, 0, mostFrames, ";");
}

bool isMove(std::string_view value)
{
	return std::ranges::all_of(split(value, ";"), [](std::string_view entry) {
		const auto place = std::min(entry.find_first_not_of("0123456789 \t\r\n"), entry.size());
		return isFrames(entry.substr(0, place)) && isTransform(entry.substr(place));
	});
}

bool consistsOf(std::string_view value, std::string_view signs)
{
	return std::ranges::all_of(
		value, [&](unsigned char c) { return std::isalnum(c) || c >= 0x80 || signs.find(char(c)) != signs.npos; });
}

/// Others refer to it.
bool isId(std::string_view value)
{
	return !value.empty() && consistsOf(value, "_-.:");
}

/// Scenes and things are counted in their names, and never by the million.
bool isLabels(std::string_view value)
{
	constexpr int mostDigits = 4;
	int digits = 0;
	const auto isLong = [&](unsigned char c) { return (digits = std::isdigit(c) ? digits + 1 : 0) > mostDigits; };
	return consistsOf(value, "_-: \t\r\n") && std::ranges::none_of(value, isLong);
}

bool isName(std::string_view value)
{
	return !value.empty() && isLabels(value) && value.find_first_of(": \t\r\n") == value.npos;
}

bool isWord(std::string_view value)
{
	return consistsOf(value, "-., ");
}

bool isReference(std::string_view value)
{
	return value == "none" || !reference(value).empty();
}

bool isColour(std::string_view value)
{
	if (value.starts_with("rgb"))
		return areNumbers(value.substr(std::min(value.find('('), value.size())), 0, 255, "()");
	return consistsOf(value, value.starts_with('#') ? "#" : "");
}

bool isPaint(std::string_view value)
{
	return isColour(value) || isReference(value);
}

constexpr bool handedDown = true;

/// What each attribute may say.
constexpr struct {
	const char *names;
	decltype(Attribute::allows) allow;
	bool areHandedDown = false;
} attributes[] = {
	{"id", isId},
	{"x y width height cx cy r rx ry x1 y1 x2 y2 fx fy fr dx dy points viewBox", isNumber<-9999, 9999>},
	{"d", isPath},
	{"transform gradientTransform", isTransform},
	{"clip-path mask", isReference},

	{"fill stroke color", isPaint, handedDown},
	{"stop-color", isColour},
	{"fill-opacity stroke-opacity", isNumber<0, 1>, handedDown},
	{"opacity stop-opacity", isNumber<0, 1>},
	{"offset", isNumber<0, 100>},
	{"stroke-width", isNumber<0, 200>, handedDown},
	{"stroke-miterlimit", isNumber<0, 100>, handedDown},
	{"stroke-dashoffset", isNumber<-9999, 9999>, handedDown},
	{"stroke-dasharray", [](std::string_view value) { return value == "none" || isNumber<0, 9999>(value); },
		handedDown},
	{"fill-rule clip-rule stroke-linecap stroke-linejoin paint-order", isWord, handedDown},
	{"isolation mix-blend-mode",
		[](std::string_view value) { return isWord(value) && value != "auto" && value != "normal"; }},
	{"display preserveAspectRatio spreadMethod gradientUnits", isWord},
	{"clipPathUnits maskUnits maskContentUnits", isWord},

	{"font-size", isNumber<0, 1000>, handedDown},
	{"letter-spacing word-spacing", isNumber<-99, 99>, handedDown},
	{"font-family", [](std::string_view value) { return consistsOf(value, "-., '\""); }, handedDown},
	{"font-weight font-style text-anchor", isWord, handedDown},

	{"data-name", isName},
	{"data-frames data-width", isNumber<0, mostFrames>},
	{"data-labels", isLabels},
	{"data-on", isFrames},
	{"data-fade", isFade},
	{"data-move", isMove},
	{"data-play data-touch data-soft", isWord},

	{"class version baseProfile enable-background overflow type vector-effect", nullptr},
	{"color-rendering image-rendering shape-rendering text-rendering", nullptr},
	{"data-cast data-floor data-way", nullptr},
};

constexpr std::array elements = {"svg", "defs", "g", "use", "symbol", "path", "rect", "circle", "ellipse", "line",
	"polyline", "polygon", "text", "tspan", "image", "linearGradient", "radialGradient", "stop", "clipPath", "mask"};
constexpr std::array notes = {"title", "desc", "style"};

}

const Attribute *attribute(std::string_view name)
{
	static const auto known = [] {
		std::map<std::string, Attribute, std::less<>> all;
		for (const auto &[names, allow, areHandedDown] : attributes)
			for (std::string &one : split(names, " "))
				all.emplace(std::move(one), Attribute{allow, areHandedDown});
		return all;
	}();
	const auto found = known.find(name);
	return found == known.end() ? nullptr : &found->second;
}

bool saysNothing(const Attribute &attribute, std::string_view value)
{
	constexpr std::array usual = {"normal", "medium", "auto", "inherit"};
	return !attribute.allows || (std::ranges::find(usual, value) != usual.end() && !attribute.allows(value));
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
	return value.starts_with('#') && isId(value.substr(1)) ? value : std::string_view();
}

}
