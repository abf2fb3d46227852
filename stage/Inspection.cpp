#include "stage/Inspection.h"

#include "stage/Embedded.h"
#include "stage/Geometry.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstring>

namespace stage {

namespace {

// Our largest movies need a fifth of this at most.
constexpr int mostElements = 200'000;
constexpr int deepest = 100;
/// Elements that are drawn, counted as often as something refers to them.
constexpr double mostThings = 5e6;
constexpr double largestScale = 100;
constexpr double largestTile = 2000;
constexpr double largestLetters = 1000;
constexpr std::size_t longestText = 1000;
constexpr double largestPicture = 4 << 20;
constexpr double longestSound = 600;

[[noreturn]] void refuse(const std::string &fault, std::string_view where = {})
{
	throw MovieError("The movie " + fault + (where.empty() ? "." : ": " + std::string(where.substr(0, 200))));
}

/// What the url(...) in a value refer to.
std::vector<std::string_view> references(std::string_view value)
{
	std::vector<std::string_view> found;
	constexpr std::size_t shortest = 6;
	if (value.size() < shortest)
		return found;
	for (auto at = value.find("url("); at != value.npos; at = value.find("url(", at)) {
		at = std::min(value.find_first_not_of(" \t\r\n'\"", at + 4), value.size());
		found.push_back(value.substr(at, value.find_first_of(" \t\r\n'\")", at) - at));
	}
	return found;
}

/// Whether a value holds a number of more than four digits before its point. Colours are none.
bool isExcessive(std::string_view value)
{
	constexpr std::size_t shortest = 3;
	if (value.size() < shortest)
		return false;
	int digits = 0;
	bool isFraction = false;
	for (std::size_t at = 0; at < value.size(); ++at) {
		const unsigned char c = value[at];
		const bool isExponent = digits > 0 && (c == 'e' || c == 'E') && at + 1 < value.size();
		if (isExponent && (std::isdigit(static_cast<unsigned char>(value[at + 1])) || value[at + 1] == '+'))
			return true;
		if (std::isdigit(c)) {
			digits += !isFraction;
		} else {
			isFraction = c == '.';
			digits = isFraction ? digits : 0;
		}
		if (digits > 4)
			return true;
		if (c == '#')
			at = std::min(value.find_first_of(" ;,)", at), value.size());
	}
	return false;
}

/// Sizes that depend on those of other letters could grow without end.
void checkLetters(const std::string &size)
{
	char *unit = nullptr;
	const double number = std::strtod(size.c_str(), &unit);
	const bool isNumber = unit != size.c_str() && (*unit == '\0' || *unit == 'p');
	if (!size.empty() && !(isNumber && number >= 0 && number <= largestLetters))
		refuse("has letters of a size that isn't a number up to 1000", size);
}

double scaleOf(pugi::xml_node element, const char *attribute)
{
	const std::string_view transform = element.attribute(attribute).value();
	if (transform.find_first_of("ckm") == transform.npos)
		return 1;
	const cairo_matrix_t matrix = readTransform(transform);
	return std::max(std::hypot(matrix.xx, matrix.yx), std::hypot(matrix.xy, matrix.yy));
}

}

void Inspection::admit(std::string_view document)
{
	if (document.size() > Movie::largest)
		refuse("is far too large");
	const auto result = movie.document.load_buffer(document.data(), document.size());
	if (!result)
		refuse("can't be read", result.description());
	const pugi::xml_node svg = movie.document.child("svg");
	if (!svg)
		refuse("is no SVG document");
	checkSize();
	index(movie.document);
	const Effort all = measure(svg, 1);
	if (all.things > mostThings)
		refuse("holds too many things");
	if (all.scale > largestScale || all.tile > largestTile)
		refuse("draws something far larger than the stage");
}

/// It goes through the document step by step, so that all that follows can go into its depth.
void Inspection::checkSize()
{
	struct Walk : pugi::xml_tree_walker {
		bool for_each(pugi::xml_node &) override { return ++elements <= mostElements && depth() <= deepest; }
		int elements = 0;
	} walk;
	if (!movie.document.traverse(walk))
		refuse(walk.elements > mostElements ? "holds too many things" : "has groups that lie too deep in each other");
}

void Inspection::index(pugi::xml_node around)
{
	std::size_t letters = 0;
	for (pugi::xml_node child = around.first_child(); child;) {
		const pugi::xml_node element = child;
		child = child.next_sibling();
		const std::string_view name = element.name();
		if (name == "sound")
			readSound(element);
		if (name == "filter" || name == "marker")
			refuse("holds what takes too long to draw", name);
		letters += std::strlen(element.value());
		if (letters > longestText)
			refuse("has a text that is far too long", element.value());
		if (name == "sound" || name == "style" || name.find(':') != name.npos) {
			around.remove_child(element);
			continue;
		}
		readAttributes(element);
		index(element);
	}
}

void Inspection::readSound(pugi::xml_node element)
{
	const std::string name = element.attribute("name").value();
	auto recording = std::make_shared<const std::string>(fromBase64(element.text().get()));
	const auto length = secondsOf(*recording);
	if (!length || *length > longestSound)
		refuse(length ? "has a sound without end" : "has a sound that is no Ogg Vorbis file", name);
	movie.sounds[name] = std::move(recording);
}

void Inspection::readAttributes(pugi::xml_node element)
{
	for (pugi::xml_attribute attribute = element.first_attribute(); attribute;) {
		pugi::xml_attribute own = attribute;
		attribute = attribute.next_attribute();
		const std::string_view name = own.name();
		const std::string_view value = own.value();
		if (name == "href" || name == "xlink:href") {
			checkReference(element, value);
			own.set_name("href");
			continue;
		}
		if (name.find(':') != name.npos && !name.starts_with("xml:")) {
			element.remove_attribute(own);
			continue;
		}
		for (const std::string_view reference : references(value))
			if (!reference.starts_with('#'))
				refuse("refers to something outside itself", value);
		if (name == "id")
			movie.byId.emplace(value, element);
		else if (name != "data-name" && isExcessive(value))
			refuse("holds a number that is far too large", value);
		for (const char *letters : {"font-size", "font"})
			if (name == letters || name == "style")
				checkLetters(property(element, letters));
	}
}

void Inspection::checkReference(pugi::xml_node element, std::string_view reference)
{
	if (std::string_view(element.name()) != "image") {
		if (!reference.starts_with('#'))
			refuse("refers to something outside itself", reference);
		return;
	}
	const auto points = pointsOf(reference);
	if (!points)
		refuse("has a picture that is no PNG within itself", reference);
	if (*points > largestPicture)
		refuse("has a picture of too many points");
}

/// Each element is measured once, however much refers to it. One that is met again on the way into its own depth would
/// never end.
Inspection::Effort Inspection::measure(pugi::xml_node element, int depth)
{
	const auto [entry, isNew] = known.try_emplace(element.hash_value());
	std::optional<Effort> &effort = entry->second;
	if (!isNew && !effort)
		refuse("has a clip that holds itself", element.attribute("id").value());
	if (depth + (effort ? effort->depth : 1) > deepest)
		refuse("has groups that lie too deep in each other");
	if (effort)
		return *effort;

	Effort all;
	const auto add = [&](pugi::xml_node part) {
		if (!part)
			return;
		const Effort own = measure(part, depth + 1);
		all.things += own.things;
		all.depth = std::max(all.depth, own.depth + 1);
		all.scale = std::max(all.scale, own.scale);
		all.tile = std::max(all.tile, own.tile);
	};
	for (const pugi::xml_attribute attribute : element.attributes()) {
		const std::string_view value = attribute.value();
		// Long paths and pictures take as long as many things.
		all.things += double(value.size()) / 100;
		if (std::string_view(attribute.name()) == "href")
			add(movie.target(value));
		for (const std::string_view reference : references(value))
			add(movie.target(reference));
	}
	for (const pugi::xml_node child : element.children())
		add(child);

	const bool isPattern = std::string_view(element.name()) == "pattern";
	if (isPattern)
		all.tile =
			std::max({all.tile, element.attribute("width").as_double(), element.attribute("height").as_double()});
	const double scale = scaleOf(element, isPattern ? "patternTransform" : "transform");
	all.scale *= scale;
	all.tile *= scale;
	return effort.emplace(all);
}

}
