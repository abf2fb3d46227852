#include "stage/Content.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <limits>
#include <numbers>

namespace stage {

namespace {

constexpr int forever = std::numeric_limits<int>::max();

std::vector<std::string> split(std::string_view text, std::string_view separators)
{
	std::vector<std::string> parts;
	while (true) {
		const auto begin = text.find_first_not_of(separators);
		if (begin == text.npos)
			return parts;
		text.remove_prefix(begin);
		const auto length = std::min(text.find_first_of(separators), text.size());
		parts.emplace_back(text.substr(0, length));
		text.remove_prefix(length);
	}
}

int number(std::string_view text, int otherwise)
{
	int value = otherwise;
	std::from_chars(text.data(), text.data() + text.size(), value);
	return value;
}

struct Function {
	std::string name;
	std::vector<double> numbers;
};

std::vector<Function> functions(std::string_view text)
{
	std::vector<Function> list;
	while (true) {
		const auto open = text.find('(');
		const auto close = text.find(')');
		if (open == text.npos || close == text.npos || close < open)
			return list;
		const auto name = split(text.substr(0, open), " ,\t\r\n");
		list.push_back({name.empty() ? "" : name.back(), numbers(text.substr(open + 1, close - open - 1))});
		text.remove_prefix(close + 1);
	}
}

/// The matrix of one SVG transform function; what is left out has its usual value.
cairo_matrix_t matrixOf(char kind, const std::vector<double> &values)
{
	auto value = [&](std::size_t index, double otherwise) { return index < values.size() ? values[index] : otherwise; };
	cairo_matrix_t matrix;
	cairo_matrix_init_identity(&matrix);
	switch (kind) {
	case 't':
		cairo_matrix_translate(&matrix, value(0, 0), value(1, 0));
		break;
	case 's':
		cairo_matrix_scale(&matrix, value(0, 1), value(1, value(0, 1)));
		break;
	case 'r':
		cairo_matrix_translate(&matrix, value(1, 0), value(2, 0));
		cairo_matrix_rotate(&matrix, value(0, 0) * std::numbers::pi / 180);
		cairo_matrix_translate(&matrix, -value(1, 0), -value(2, 0));
		break;
	case 'm':
		cairo_matrix_init(&matrix, value(0, 1), value(1, 0), value(2, 0), value(3, 1), value(4, 0), value(5, 0));
		break;
	case 'x':
		matrix.xy = std::tan(value(0, 0) * std::numbers::pi / 180);
		break;
	case 'y':
		matrix.yx = std::tan(value(0, 0) * std::numbers::pi / 180);
		break;
	}
	return matrix;
}

char kindOf(const std::string &function)
{
	if (function == "skewX" || function == "skewY")
		return function == "skewX" ? 'x' : 'y';
	return function.empty() ? ' ' : function.front();
}

/// Glides set out and arrive gently.
double between(double from, double to, double passed)
{
	return from + (to - from) * passed * passed * (3 - 2 * passed);
}

constexpr std::array inherited = {"fill", "fill-opacity", "fill-rule", "stroke", "stroke-width", "stroke-opacity",
	"stroke-linecap", "stroke-linejoin", "stroke-dasharray", "color", "font-family", "font-size", "font-weight",
	"font-style", "letter-spacing", "text-anchor"};

/// Reads what lies in one clip, through all groups that have no name.
class DefinitionReader {
public:
	explicit DefinitionReader(const Movie::Content &movie) : movie(movie) {}

	std::shared_ptr<const Definition> read(pugi::xml_node clip, Art::Style style)
	{
		definition = std::make_shared<Definition>();
		Surroundings around{{}, {}, std::move(style)};
		// A clip in its place is moved there by whoever shows it. One from the library brings its own transform along.
		if (const auto own = clip.attribute("transform"); own && !clip.attribute("data-name"))
			around.places.push_back({readTransform(own.value()), {}});
		if (std::string_view(clip.name()) == "text")
			addArt({clip}, Art::Kind::text, around);
		else
			readContent(clip, around);
		readTimeline(clip);
		return definition;
	}

private:
	struct Surroundings {
		std::vector<Place> places;
		FrameRuns on;
		Art::Style style;
	};

	void readTimeline(pugi::xml_node clip)
	{
		int frame = 0;
		for (const std::string &word : split(clip.attribute("data-labels").value(), " \t\r\n")) {
			const auto colon = word.find(':');
			frame = colon == word.npos ? frame + 1 : number(std::string_view(word).substr(colon + 1), frame + 1);
			definition->labels.emplace_back(word.substr(0, colon), frame);
			lastFrame = std::max(lastFrame, frame);
		}
		definition->frames = std::max(1, clip.attribute("data-frames").as_int(lastFrame));
		definition->plays = clip.attribute("data-play").as_bool();
		definition->takesTouches = std::string_view(clip.attribute("data-touch").value()) != "no";
	}

	void readContent(pugi::xml_node group, const Surroundings &around)
	{
		std::vector<pugi::xml_node> art;
		for (pugi::xml_node child : group.children()) {
			const std::string_view kind = child.name();
			if (child.type() != pugi::node_element || kind == "defs" || kind == "metadata" || kind == "title" ||
				kind == "desc" || kind == "style")
				continue;
			if (!speaks(child)) {
				art.push_back(child);
				// Many scenes begin with the same backdrop, which is then drawn once for all of them.
				if (kind == "use" && child == group.first_child())
					addArt(std::exchange(art, {}), Art::Kind::drawing, around);
				continue;
			}
			addArt(std::exchange(art, {}), Art::Kind::drawing, around);
			readSpeaking(child, around);
		}
		addArt(std::move(art), Art::Kind::drawing, around);
	}

	void addArt(std::vector<pugi::xml_node> elements, Art::Kind kind, const Surroundings &around)
	{
		if (elements.empty())
			return;
		Part part{around.places, around.on};
		part.art = movie.art(std::move(elements), kind, around.style);
		definition->parts.push_back(std::move(part));
	}

	void readSpeaking(pugi::xml_node element, Surroundings around)
	{
		const std::string_view kind = element.name();
		const bool isClip = element.attribute("data-name");
		const FrameRuns on = FrameRuns::read(element.attribute("data-on").value());
		around.on = on.within(around.on);
		Place place{readTransform(element.attribute("transform").value()),
			Motion::read(element.attribute("data-move").value(), element.attribute("data-fade").value())};
		lastFrame = std::max({lastFrame, around.on.last(), place.motion.last()});
		if (isClip && kind == "use")
			cairo_matrix_translate(
				&place.fixed, element.attribute("x").as_double(), element.attribute("y").as_double());
		// Art keeps its opacity itself. So does a group of it, which is one piece: a clip path is for it as a whole.
		const bool isArt = !isClip && (kind != "g" || !speaksWithin(element));
		if (const std::string opacity = property(element, "opacity"); !opacity.empty() && !isArt)
			place.opacity = std::strtod(opacity.c_str(), nullptr);
		around.places.push_back(std::move(place));

		if (isClip) {
			Part part{around.places, around.on};
			part.name = element.attribute("data-name").value();
			part.clip = element;
			part.style = around.style;
			part.hidden = on.always() && property(element, "display") == "none";
			definition->parts.push_back(std::move(part));
		} else if (isArt) {
			addArt({element}, Art::Kind::placed, around);
		} else {
			readStyle(element, around.style);
			readContent(element, around);
		}
	}

	/// Whether an element is more than art: a clip, or something that comes, goes or moves.
	static bool speaks(pugi::xml_node element)
	{
		for (const char *name : {"data-name", "data-on", "data-move", "data-fade"})
			if (element.attribute(name))
				return true;
		return speaksWithin(element);
	}

	static bool speaksWithin(pugi::xml_node element) { return std::ranges::any_of(element.children(), speaks); }

	const Movie::Content &movie;
	std::shared_ptr<Definition> definition;
	int lastFrame = 1;
};

}

std::vector<double> numbers(std::string_view text)
{
	std::vector<double> values;
	for (const char *at = text.data(), *end = at + text.size(); at != end;) {
		double value = 0;
		const auto [next, error] = std::from_chars(at, end, value);
		if (error == std::errc() && std::isfinite(value))
			values.push_back(value);
		at = std::max(at + 1, next);
	}
	return values;
}

FrameRuns FrameRuns::read(std::string_view text)
{
	FrameRuns read;
	for (const std::string &word : split(text, " \t\r\n")) {
		const auto dash = word.find('-');
		const int first = number(word, 1);
		const bool open = dash != word.npos && dash + 1 == word.size();
		const int last = dash == word.npos ? first : number(std::string_view(word).substr(dash + 1), first);
		// Each begins after the one before.
		const int before = read.runs.empty() ? 0 : read.runs.back().second;
		if (open || last > before)
			read.runs.emplace_back(read.runs.empty() ? first : std::max(first, before + 1), open ? forever : last);
		if (open)
			break;
	}
	return read;
}

int FrameRuns::runOf(int frame) const
{
	if (runs.empty())
		return 0;
	for (std::size_t index = 0; index < runs.size(); ++index)
		if (frame >= runs[index].first && frame <= runs[index].second)
			return int(index);
	return -1;
}

int FrameRuns::last() const
{
	int last = 1;
	for (auto [from, to] : runs)
		last = std::max(last, to == forever ? from : to);
	return last;
}

FrameRuns FrameRuns::within(const FrameRuns &outer) const
{
	if (runs.empty() || outer.runs.empty())
		return runs.empty() ? outer : *this;
	// Only in a broken movie does anything come and go more often.
	constexpr std::size_t most = 100;
	FrameRuns both;
	for (auto own = runs.begin(), around = outer.runs.begin();
		 own != runs.end() && around != outer.runs.end() && both.runs.size() < most;) {
		const int from = std::max(own->first, around->first);
		const int to = std::min(own->second, around->second);
		if (from <= to)
			both.runs.emplace_back(from, to);
		++(own->second < around->second ? own : around);
	}
	if (both.runs.empty())
		both.runs.emplace_back(0, 0);
	return both;
}

Motion Motion::read(std::string_view moves, std::string_view fades)
{
	Motion motion;
	for (const std::string &entry : split(moves, ";")) {
		const auto words = split(entry, " \t\r\n");
		if (words.empty())
			continue;
		Move move{number(words.front(), 1), {}};
		for (Function &function : functions(entry.substr(entry.find(words.front()) + words.front().size())))
			move.steps.push_back({kindOf(function.name), std::move(function.numbers)});
		motion.moves.push_back(std::move(move));
	}
	for (const std::string &entry : split(fades, ";"))
		if (const auto values = numbers(entry); values.size() == 2)
			motion.fades.emplace_back(int(values[0]), values[1]);
	return motion;
}

int Motion::last() const
{
	const int lastMove = moves.empty() ? 1 : moves.back().frame;
	return std::max(lastMove, fades.empty() ? 1 : fades.back().first);
}

cairo_matrix_t Motion::placeAt(int frame) const
{
	cairo_matrix_t place;
	cairo_matrix_init_identity(&place);
	if (moves.empty())
		return place;
	auto next = std::find_if(moves.begin(), moves.end(), [&](const Move &move) { return move.frame > frame; });
	const Move &to = next == moves.end() ? moves.back() : *next;
	const Move &from = next == moves.begin() ? to : *std::prev(next);
	const double passed = &from == &to ? 0 : double(frame - from.frame) / (to.frame - from.frame);
	for (std::size_t index = from.steps.size(); index-- > 0;) {
		std::vector<double> values = from.steps[index].numbers;
		if (index < to.steps.size())
			for (std::size_t i = 0; i < values.size() && i < to.steps[index].numbers.size(); ++i)
				values[i] = between(values[i], to.steps[index].numbers[i], passed);
		const cairo_matrix_t step = matrixOf(from.steps[index].kind, values);
		cairo_matrix_multiply(&place, &place, &step);
	}
	return place;
}

double Motion::alphaAt(int frame) const
{
	if (fades.empty())
		return 1;
	auto next = std::find_if(fades.begin(), fades.end(), [&](auto fade) { return fade.first > frame; });
	if (next == fades.begin())
		return fades.front().second;
	const auto from = *std::prev(next);
	if (next == fades.end())
		return from.second;
	return between(from.second, next->second, double(frame - from.first) / (next->first - from.first));
}

cairo_matrix_t Part::placeAt(int frame) const
{
	cairo_matrix_t matrix = readTransform("");
	for (auto place = places.rbegin(); place != places.rend(); ++place)
		matrix = matrix * place->motion.placeAt(frame) * place->fixed;
	return matrix;
}

double Part::alphaAt(int frame) const
{
	double alpha = 1;
	for (const Place &place : places)
		alpha *= place.alphaAt(frame);
	return alpha;
}

int Definition::frameOf(const std::string &label) const
{
	for (const auto &[name, frame] : labels)
		if (name == label)
			return frame;
	return 0;
}

pugi::xml_node Movie::Content::target(std::string_view reference) const
{
	const auto found = reference.starts_with('#') ? byId.find(std::string(reference.substr(1))) : byId.end();
	return found == byId.end() ? pugi::xml_node() : found->second;
}

std::shared_ptr<const Definition> Movie::Content::definition(pugi::xml_node clip, Art::Style style) const
{
	readStyle(clip, style);
	// An instance of a library clip is that clip.
	while (std::string_view(clip.name()) == "use") {
		clip = target(clip.attribute("href").value());
		if (!clip)
			return std::make_shared<Definition>();
		readStyle(clip, style);
	}
	auto &known = read[{clip.hash_value(), style}];
	if (!known)
		known = DefinitionReader(*this).read(clip, std::move(style));
	return known;
}

std::string property(pugi::xml_node element, std::string_view name)
{
	for (const std::string &entry : split(element.attribute("style").value(), ";"))
		if (const auto words = split(entry, ": \t\r\n"); !words.empty() && words.front() == name)
			return entry.substr(entry.find(':') + 1);
	return element.attribute(std::string(name).c_str()).value();
}

void readStyle(pugi::xml_node element, Art::Style &style)
{
	for (const char *name : inherited)
		if (const std::string value = property(element, name); !value.empty())
			style[name] = value;
}

std::shared_ptr<const Art> Movie::Content::art(
	std::vector<pugi::xml_node> elements, Art::Kind kind, const Art::Style &style) const
{
	const pugi::xml_node first = elements.front();
	const bool isInstance = elements.size() == 1 && std::string_view(first.name()) == "use" && !first.first_child();
	auto art = std::make_shared<const Art>(*this, std::move(elements), kind, style);
	if (!isInstance)
		return art;
	// Instances that say the same are the same.
	std::string said;
	for (pugi::xml_attribute attribute : first.attributes())
		said += std::string(attribute.name()) + '=' + attribute.value() + '\n';
	return instances.try_emplace({said, style}, std::move(art)).first->second;
}

cairo_matrix_t readTransform(std::string_view text)
{
	cairo_matrix_t matrix;
	cairo_matrix_init_identity(&matrix);
	for (const Function &function : functions(text)) {
		const cairo_matrix_t next = matrixOf(kindOf(function.name), function.numbers);
		cairo_matrix_multiply(&matrix, &next, &matrix);
	}
	return matrix;
}

}
