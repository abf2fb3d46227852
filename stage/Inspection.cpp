#include "stage/Inspection.h"

#include "stage/Embedded.h"
#include "stage/Geometry.h"
#include "stage/Outline.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstring>
#include <numeric>

namespace stage {

namespace {

// Our largest movies need half of this at most.
constexpr int mostElements = 200'000;
constexpr int mostAttributes = 500'000;
constexpr int mostOfOneElement = 100;
constexpr int deepest = 100;
/// Elements that are drawn, counted as often as something refers to them.
constexpr double mostThings = 5e6;
constexpr double largestScale = 250;
constexpr double largestTile = 2000;
constexpr double largestLetters = 1000;
constexpr std::size_t longestText = 1000;
constexpr std::size_t longestValue = 1000;
constexpr std::size_t longestTimeline = 5000;
/// What may show at once. The fullest scene of ours takes a sixth of that.
constexpr double longestWork = 3e6;
constexpr double perCrossing = 1;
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

/// Only shapes and pictures have much to say. Everything else is handed down, again and again.
std::size_t longestOf(std::string_view attribute)
{
	if (attribute == "d" || attribute == "points" || attribute.ends_with("href"))
		return Movie::largest;
	return attribute == "data-move" || attribute == "data-labels" ? longestTimeline : longestValue;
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

/// A size that the element has, or the groups around it.
double sizeAround(pugi::xml_node element, std::string_view name, double otherwise)
{
	for (; element; element = element.parent())
		if (const std::string size = property(element, name); !size.empty())
			return std::max(0.0, std::strtod(size.c_str(), nullptr));
	return otherwise;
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
	pugi::xml_document whole;
	const auto result = whole.load_buffer(document.data(), document.size());
	if (!result)
		refuse("can't be read", result.description());
	if (!whole.child("svg"))
		refuse("is no SVG document");
	checkSize(whole);
	readSounds(whole);
	// Nothing of a document is let go before all of it is, and most of it were sounds.
	movie.document.reset(whole);
	const pugi::xml_node svg = movie.document.child("svg");
	index(movie.document);
	const Effort all = measure(svg, 1);
	if (all.things > mostThings)
		refuse("holds too many things");
	if (all.scale > largestScale || all.tile > largestTile)
		refuse("draws something far larger than the stage");
}

/// It goes through the document step by step, so that all that follows can go into its depth.
void Inspection::checkSize(pugi::xml_document &document)
{
	struct Walk : pugi::xml_tree_walker {
		bool for_each(pugi::xml_node &element) override
		{
			const auto own = std::ranges::distance(element.attributes());
			attributes += int(own);
			isCrowded = ++elements > mostElements || own > mostOfOneElement || attributes > mostAttributes;
			return !isCrowded && depth() <= deepest;
		}
		int elements = 0;
		int attributes = 0;
		bool isCrowded = false;
	} walk;
	if (!document.traverse(walk))
		refuse(walk.isCrowded ? "holds too many things" : "has groups that lie too deep in each other");
}

void Inspection::index(pugi::xml_node around)
{
	std::size_t letters = 0;
	for (pugi::xml_node child = around.first_child(); child;) {
		const pugi::xml_node element = child;
		child = child.next_sibling();
		const std::string_view name = element.name();
		if (name == "filter" || name == "marker")
			refuse("holds what takes too long to draw", name);
		letters += std::strlen(element.value());
		if (letters > longestText)
			refuse("has a text that is far too long", element.value());
		if (name == "style" || name.find(':') != name.npos) {
			around.remove_child(element);
			continue;
		}
		readAttributes(element);
		index(element);
	}
}

void Inspection::readSounds(pugi::xml_document &document)
{
	for (const pugi::xpath_node &sound : document.select_nodes("//sound")) {
		const std::string name = sound.node().attribute("name").value();
		auto recording = std::make_shared<const std::string>(fromBase64(sound.node().text().get()));
		const auto length = secondsOf(*recording);
		if (!length || *length > longestSound)
			refuse(length ? "has a sound without end" : "has a sound that is no Ogg Vorbis file", name);
		movie.sounds[name] = std::move(recording);
		sound.parent().remove_child(sound.node());
	}
}

void Inspection::readAttributes(pugi::xml_node element)
{
	for (pugi::xml_attribute attribute = element.first_attribute(); attribute;) {
		pugi::xml_attribute own = attribute;
		attribute = attribute.next_attribute();
		const std::string_view name = own.name();
		const std::string_view value = own.value();
		if (value.size() > longestOf(name))
			refuse("has a value that is far too long", name);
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

double Inspection::Work::all() const
{
	constexpr double perPoint = 0.002;
	return time + area * perPoint;
}

void Inspection::Work::add(const Work &other)
{
	time += other.time;
	area += other.area;
}

void Inspection::Effort::add(const Effort &part)
{
	things += part.things;
	depth = std::max(depth, part.depth + 1);
	scale = std::max(scale, part.scale);
	tile = std::max(tile, part.tile);
	shapes += part.shapes;
	length += part.length;
	crossings += part.crossings;
}

void Inspection::Show::add(const FrameRuns &on, const Work &work)
{
	if (on.always())
		always.add(work);
	for (const auto &[from, to] : on.list()) {
		changes[from].add(work);
		changes[std::max(from, to) + 1.0].add({-work.time, -work.area});
	}
}

Inspection::Work Inspection::Show::most() const
{
	Work now = always;
	Work most = always;
	for (const auto &[frame, change] : changes) {
		now.add(change);
		most = now.all() > most.all() ? now : most;
	}
	return most;
}

Inspection::Effort Inspection::measureAlone(pugi::xml_node element)
{
	constexpr double perElement = 40;
	constexpr double perClip = 100;
	constexpr double perLine = 0.5;
	constexpr double perText = 1500;
	constexpr double perSpan = 100;
	constexpr double perLetter = 10;
	const std::string_view kind = element.name();
	const Outline outline = Outline::of(element);
	if (outline.lines >= Outline::mostLines)
		refuse("has a shape of too many lines", element.attribute("id").value());
	Effort own;
	own.shapes = outline.lines > 0;
	own.length = outline.length;
	own.crossings = outline.crossings;
	own.work.area = outline.box.width * outline.box.height;
	own.work.time = perElement + outline.lines * perLine + outline.crossings * perCrossing;
	if (element.attribute("data-name"))
		own.work.time += perClip;
	if (kind == "tspan")
		own.work.time += perSpan;
	if (kind == "text") {
		const auto letters = double(std::strlen(element.text().get()));
		const double size = sizeAround(element, "font-size", 16);
		own.shapes = 1;
		own.length = letters * size * 3;
		own.work.area = letters * size * size;
		own.work.time += perText + letters * perLetter;
	}
	return own;
}

void Inspection::measureLook(pugi::xml_node element, Effort &all) const
{
	constexpr double perMask = 10'000;
	constexpr double perLayer = 400;
	constexpr double perDash = 4;
	constexpr double perMove = 0.1;
	if (!property(element, "mask").empty())
		all.work.time += perMask;
	if (!property(element, "opacity").empty())
		all.work.time += perLayer;
	// Each shape is cut out anew.
	for (const std::string &clip = property(element, "clip-path"); const std::string_view reference : references(clip))
		if (const auto cut = known.find(movie.target(reference).hash_value()); cut != known.end() && cut->second)
			all.work.time += perLayer + all.shapes * cut->second->work.time;
	// Each thing remembers how it is moved.
	for (const char *timeline : {"data-move", "data-fade"})
		all.work.time += double(std::strlen(element.attribute(timeline).value())) * all.things * perMove;

	const std::vector<double> dashes = numbers(property(element, "stroke-dasharray"));
	const double period = std::accumulate(dashes.begin(), dashes.end(), 0.0);
	if (period <= 0)
		return;
	// Wide dashes lie across their neighbours, and across all that the line itself crosses.
	const double reach = 1 + sizeAround(element, "stroke-width", 1) / period;
	all.work.time += all.length / period * double(dashes.size()) * (perDash + reach * perCrossing) +
					 all.crossings * reach * reach * perCrossing;
}

void Inspection::enlarge(pugi::xml_node element, Effort &all)
{
	const bool isPattern = std::string_view(element.name()) == "pattern";
	if (isPattern)
		all.tile =
			std::max({all.tile, element.attribute("width").as_double(), element.attribute("height").as_double()});
	const double scale = scaleOf(element, isPattern ? "patternTransform" : "transform");
	all.scale *= scale;
	all.tile *= scale;
	all.work.area *= scale * scale;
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

	Effort all = measureAlone(element);
	Show shown;
	const auto add = [&](pugi::xml_node part) {
		if (!part)
			return;
		const Effort own = measure(part, depth + 1);
		all.add(own);
		shown.add(FrameRuns::read(part.attribute("data-on").value()), own.work);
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
	all.work.add(shown.most());
	measureLook(element, all);
	enlarge(element, all);
	// What lies in a library shows only where something refers to it.
	if (std::string_view(element.name()) == "defs")
		all.work = {};
	if (all.work.all() > longestWork)
		refuse("shows more at once than can be drawn in time", element.attribute("id").value());
	return effort.emplace(all);
}

}
