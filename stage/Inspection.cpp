#include "stage/Inspection.h"

#include "stage/Embedded.h"
#include "stage/Geometry.h"
#include "stage/Outline.h"
#include "stage/Stage.h"
#include "stage/Vocabulary.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <glib.h>
#include <numeric>
#include <sstream>

namespace stage {

namespace {

// Our largest movies need half of this at most.
constexpr int mostElements = 40'000;
/// Elements that are drawn, counted as often as something refers to them.
constexpr double mostThings = 1'200'000;
constexpr int deepest = 50;
/// Each takes a sheet as large as the screen.
constexpr int mostLayers = 5;
constexpr double largestScale = 250;
constexpr std::size_t longestText = 1000;
/// Of a value that all things in a group remember.
constexpr std::size_t longestHandedDown = 200;
/// What may show at once.
constexpr double longestWork = 5e6;
/// The same for a single piece of art: who touches it waits until its shape is known.
constexpr double longestPiece = 9e5;
constexpr double mostPieces = 1600;
constexpr double perCrossing = 2;
/// Of all pictures together.
constexpr double mostPoints = 4 << 20;
constexpr double longestSound = 600;

[[noreturn]] void refuse(const std::string &fault, std::string_view where = {})
{
	throw MovieError("The movie " + fault + (where.empty() ? "." : ": " + std::string(where.substr(0, 200))));
}

/// A size that the element has, or the groups around it.
double sizeAround(pugi::xml_node element, const char *name, double otherwise)
{
	for (; element; element = element.parent())
		if (const auto size = element.attribute(name))
			return number(size.value());
	return otherwise;
}

bool hasAny(pugi::xml_node element, std::initializer_list<const char *> attributes)
{
	return std::ranges::any_of(attributes, [&](const char *name) { return element.attribute(name); });
}

}

void Inspection::admit(std::string_view document)
{
	if (document.size() > Movie::largest)
		refuse("is far too large");
	pugi::xml_document whole;
	const auto result = whole.load_buffer(document.data(), document.size(), pugi::parse_default, pugi::encoding_utf8);
	if (!result)
		refuse("can't be read", result.description());
	const pugi::xml_node svg = whole.child("svg");
	if (!svg)
		refuse("is no SVG document");
	takeElement(svg, movie.document, 1);
	known.reserve(std::size_t(elements));
	if (measure(movie.document.first_child(), 1).things > mostThings)
		refuse("holds too many things");
}

/// Only what is known comes over.
void Inspection::takeElement(pugi::xml_node from, pugi::xml_node around, int depth)
{
	const std::string_view kind = from.name();
	if (vocabulary::isNote(kind))
		return;
	if (kind == "metadata")
		return readSounds(from);
	if (!vocabulary::hasElement(kind) || (kind == "svg") != (depth == 1))
		refuse("holds what no movie can", kind);
	if (depth > deepest)
		refuse("has groups that lie too deep in each other");
	if (++elements > mostElements)
		refuse("holds too many things");
	pugi::xml_node own = around.append_child(from.name());
	std::string_view style;
	for (const pugi::xml_attribute attribute : from.attributes())
		if (std::string_view(attribute.name()) == "style")
			style = attribute.value();
		else
			takeAttribute(own, attribute.name(), attribute.value());
	takeStyle(own, style);
	for (const pugi::xml_node child : from.children())
		if (child.type() == pugi::node_element)
			takeElement(child, own, depth + 1);
		else if (kind == "text" || kind == "tspan")
			takeWords(own, child.value());
}

/// What stands between two notes of an editor is one text.
void Inspection::takeWords(pugi::xml_node element, const char *words)
{
	if (!g_utf8_validate(words, -1, nullptr))
		refuse("has a text that isn't written in UTF-8");
	pugi::xml_node own = element.last_child();
	if (own.type() != pugi::node_pcdata)
		own = element.append_child(pugi::node_pcdata);
	own.set_value((std::string(own.value()) + words).c_str());
	if (std::strlen(own.value()) > longestText)
		refuse("has a text that is far too long", own.value());
}

void Inspection::takeAttribute(pugi::xml_node element, const char *name, const char *value)
{
	constexpr std::string_view formerly = "xlink:href";
	const std::string_view word = name == formerly ? "href" : name;
	if (word.find(':') != word.npos || word == "xmlns")
		return;
	const vocabulary::Attribute *known = vocabulary::attribute(word, element.name());
	if (known && vocabulary::saysNothing(*known, value))
		return;
	const std::optional<std::string> own = known ? known->read(value) : std::nullopt;
	if (!own || (known->isHandedDown && own->size() > longestHandedDown))
		refuse("says what no movie can", std::string(name) + "=\"" + value + '"');
	// Where an id stands twice, the first one counts.
	if (own->empty() || (word == "id" && !movie.byId.emplace(*own, element).second))
		return;
	// Two words are understood in a style alone.
	if (word == "isolation" || word == "mix-blend-mode") {
		const std::string before = element.attribute("style").value();
		element.remove_attribute("style");
		const bool isKnown = before.find(word) != before.npos;
		element.append_attribute("style") = (isKnown ? before : before + name + ':' + *own + ';').c_str();
		return;
	}
	element.remove_attribute(word.data());
	element.append_attribute(word.data()) = own->c_str();
}

/// What many editors write into a style is the same as an attribute. They also write much there that nobody needs.
void Inspection::takeStyle(pugi::xml_node element, std::string_view style)
{
	for (const auto &[word, value] : readStyle(style))
		if (vocabulary::attribute(word) || value.find('(') != value.npos)
			takeAttribute(element, word.c_str(), value.c_str());
}

void Inspection::readSounds(pugi::xml_node metadata)
{
	for (const pugi::xml_node sound : metadata.children("sound")) {
		const std::string names = sound.attribute("name").value();
		auto recording = std::make_shared<const std::string>(fromBase64(sound.text().get()));
		const auto length = secondsOf(*recording);
		if (!length || *length > longestSound)
			refuse(length ? "has a sound without end" : "has a sound that is no Ogg Vorbis file of 44,100 Hz", names);
		std::istringstream each(names);
		for (std::string name; each >> name;)
			movie.sounds[name] = recording;
	}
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
	pieces += other.pieces;
}

void Inspection::Effort::add(const Effort &part)
{
	things += part.things;
	depth = std::max(depth, part.depth + 1);
	layers = std::max(layers, part.layers);
	scale = std::max(scale, part.scale);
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
		changes[std::max(from, to) + 1.0].add({-work.time, -work.area, -work.pieces});
	}
}

Inspection::Work Inspection::Show::most() const
{
	Work now = always;
	Work most = always;
	for (const auto &[frame, change] : changes) {
		now.add(change);
		most = {std::max(most.time, now.time), std::max(most.area, now.area), std::max(most.pieces, now.pieces)};
	}
	return most;
}

Inspection::Effort Inspection::measureAlone(pugi::xml_node element)
{
	constexpr double perElement = 40;
	constexpr double perClip = 100;
	constexpr double perLine = 0.5;
	const std::string_view kind = element.name();
	const Outline outline = Outline::of(element);
	if (outline.lines >= Outline::mostLines)
		refuse("has a shape of too many lines", element.attribute("id").value());
	if (!outline.isWhole)
		refuse("has a shape that breaks off", element.attribute(kind == "path" ? "d" : "points").value());
	Effort own;
	own.shapes = outline.lines > 0;
	own.length = outline.length;
	own.crossings = outline.crossings;
	const double width = own.shapes > 0 ? sizeAround(element, "stroke-width", 1) : 0;
	own.work.area = (outline.box.width + width) * (outline.box.height + width);
	own.work.time = perElement + outline.lines * perLine + outline.crossings * perCrossing;
	if (element.attribute("data-name"))
		own.work.time += perClip;
	// Art that lies together is one piece, until something else comes between.
	own.work.pieces = hasAny(element, {"data-name", "data-on", "data-move", "data-fade"}) ? 2 : 0;
	if (kind == "text" || kind == "tspan")
		measureWords(element, own);
	if (kind == "image")
		measurePicture(element, own);
	return own;
}

void Inspection::measureWords(pugi::xml_node element, Effort &own)
{
	/// Each size, weight and family is looked for among all fonts, and each letter in many of them.
	constexpr double perLettering = 4000;
	constexpr double perLetter = 50;
	constexpr double perSpan = 100;
	double letters = 0;
	for (const pugi::xml_node words : element.children())
		letters += double(std::strlen(words.value()));
	const double size = sizeAround(element, "font-size", 16);
	const bool isAsBefore = std::string_view(element.name()) == "tspan" &&
							!hasAny(element, {"font-size", "font-family", "font-weight", "font-style"});
	own.shapes = 1;
	own.length = letters * size * 3;
	own.work.area = letters * size * size;
	own.work.time += (isAsBefore ? perSpan : perLettering) + letters * perLetter;
}

void Inspection::measurePicture(pugi::xml_node image, Effort &own)
{
	/// Each piece of art unpacks it again.
	constexpr double perPoint = 0.06;
	const double size = pointsOf(image.attribute("href").value());
	if ((points += size) > mostPoints)
		refuse("has pictures of too many points");
	own.work.time += size * perPoint;
}

void Inspection::measureLook(pugi::xml_node element, Effort &all) const
{
	constexpr double perMask = 30'000;
	constexpr double perLayer = 400;
	constexpr double perDash = 4;
	constexpr double perMove = 0.1;
	// What blends is reckoned point by point, like a mask.
	const std::string_view style = element.attribute("style").value();
	const bool hasMask =
		!vocabulary::reference(element.attribute("mask").value()).empty() || style.find("blend") != style.npos;
	if (hasMask)
		all.work.time += perMask;
	if (hasMask || number(element.attribute("opacity").value(), 1) < 1 || !style.empty()) {
		all.work.time += perLayer;
		++all.layers;
	}
	// Each shape is cut out anew.
	if (const auto clip = movie.target(vocabulary::reference(element.attribute("clip-path").value())))
		if (const auto cut = known.find(clip.hash_value()); cut != known.end() && cut->second)
			all.work.time += perLayer + all.shapes * cut->second->work.time;
	// Each thing remembers how it is moved.
	for (const char *timeline : {"data-move", "data-fade"})
		all.work.time += double(std::strlen(element.attribute(timeline).value())) * all.things * perMove;

	if (all.shapes > 1)
		all.work.area += all.length * number(element.attribute("stroke-width").value());
	const std::vector<double> dashes = numbers(element.attribute("stroke-dasharray").value());
	const double period = std::accumulate(dashes.begin(), dashes.end(), 0.0);
	if (period <= 0)
		return;
	// Wide dashes lie across their neighbours, and across all that the line itself crosses.
	const double reach = 1 + sizeAround(element, "stroke-width", 1) / period;
	all.work.time += all.length / period * double(dashes.size()) * (perDash + reach * perCrossing) +
					 all.crossings * reach * reach * perCrossing;
}

/// Makes all that lies in the element as large as its transform does.
void Inspection::enlarge(pugi::xml_node element, Effort &all) const
{
	const std::string_view kind = element.name();
	cairo_matrix_t matrix = readTransform(element.attribute("transform").value());
	// A symbol may have a size of its own. It fills the stage, or whatever room it is given beyond that.
	if (kind == "symbol")
		if (const auto view = numbers(element.attribute("viewBox").value());
			view.size() == 4 && view[2] >= 0 && view[3] >= 0)
			cairo_matrix_scale(&matrix, Stage::width / view[2], Stage::height / view[3]);
	if (kind == "use" && std::string_view(movie.target(element.attribute("href").value()).name()) == "symbol")
		for (const auto &[name, whole] : {std::pair{"width", Stage::width}, std::pair{"height", Stage::height}})
			if (!element.attribute(name))
				element.append_attribute(name) = whole;
	if (kind == "use")
		cairo_matrix_scale(&matrix, std::max(1.0, number(element.attribute("width").value()) / Stage::width),
			std::max(1.0, number(element.attribute("height").value()) / Stage::height));
	const double scale = std::max(std::hypot(matrix.xx, matrix.yx), std::hypot(matrix.xy, matrix.yy));
	all.scale *= scale;
	all.work.area *= scale * scale;
	if (!(all.scale <= largestScale))
		refuse("draws something far larger than the stage", element.attribute("id").value());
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
	// What lies in it that is no clip and stays, which may become one piece.
	Work art;
	const auto add = [&](pugi::xml_node part) {
		if (!part)
			return;
		const Effort own = measure(part, depth + 1);
		all.add(own);
		shown.add(FrameRuns::read(part.attribute("data-on").value()), own.work);
		if (own.work.pieces == 0)
			art.add(own.work);
	};
	double perPoint = 1;
	for (const pugi::xml_attribute attribute : element.attributes()) {
		const std::string_view value = attribute.value();
		// Long paths and pictures take as long as many things.
		all.things += double(value.size()) / 100;
		const bool isLink = std::string_view(attribute.name()) == "href";
		const pugi::xml_node part = movie.target(isLink ? value : vocabulary::reference(value));
		add(part);
		// Each point of a round gradient is reckoned by itself.
		if (std::string_view(part.name()) == "radialGradient")
			perPoint = 8;
	}
	for (const pugi::xml_node child : element.children())
		add(child);
	all.work.add(shown.most());
	measureLook(element, all);
	all.work.area *= perPoint;
	enlarge(element, all);
	// What lies in a library shows only where something refers to it.
	if (std::string_view(element.name()) == "defs")
		all.work = art = {};
	if (all.layers > mostLayers)
		refuse("has too many see-through things in each other", element.attribute("id").value());
	if (all.work.all() > longestWork || art.all() > longestPiece || all.work.pieces > mostPieces)
		refuse("shows more at once than can be drawn in time", element.attribute("id").value());
	return effort.emplace(all);
}

}
