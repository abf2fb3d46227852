/*
 * Reads SVG drawings, makes them ready and puts movies together from them. Sources reads a drawing
 * when it is first asked for, prepares it and keeps it, and the nodes it hands out point into what
 * it keeps. Document copies such nodes into one SVG and remembers in origins where its definitions
 * came from, so the Sources must outlive its use of addDefs. Once all is in, dropUnused thins out
 * the library, text gives the finished movie, and write opens that text as a check before it
 * replaces the file.
 */
#include "movies/drawing/Sources.h"

#include "movies/InPlace.h"
#include "movies/drawing/Doors.h"
#include "movies/drawing/Inside.h"
#include "movies/drawing/Shadow.h"
#include "movies/drawing/SoftLight.h"
#include "movies/drawing/Spelling.h"
#include "movies/drawing/Tidy.h"
#include "stage/Embedded.h"

#include <algorithm>
#include <cerrno>
#include <cmath>
#include <cstring>
#include <fstream>
#include <iterator>
#include <numeric>
#include <sstream>
#include <stdexcept>
#include <utility>

namespace movies {

namespace {

std::string readFile(const std::filesystem::path &file)
{
	std::ifstream in(file, std::ios::binary);
	return {std::istreambuf_iterator<char>(in), {}};
}

// Finds both href="#x" and url(#x). It adds to the list without clearing it, which withReferences
// relies on. In "url(#shade)" the name runs from place 5 up to the bracket at 10.
void collectReferences(pugi::xml_node node, std::vector<std::string> &found)
{
	for (const pugi::xml_attribute &attribute : node.attributes()) {
		const std::string value = attribute.value();
		if (std::string_view(attribute.name()) == "href" && value.starts_with("#"))
			found.push_back(value.substr(1));
		if (const auto at = value.find("url(#"); at != value.npos)
			found.push_back(value.substr(at + 5, value.find(')', at) - at - 5));
	}
	for (pugi::xml_node child : node.children())
		collectReferences(child, found);
}

std::vector<std::string> referencesIn(pugi::xml_node drawing)
{
	std::vector<std::string> found;
	collectReferences(drawing, found);
	return found;
}

/// The name under which a drawing was read.
std::string fileOf(pugi::xml_node part)
{
	// Works because getReady gives the root the file's name as its id.
	return part.root().child("svg").attribute("id").value();
}

/// Editors give everything in a drawing a name. Leaves those that somebody may ask for.
void dropNames(pugi::xml_node drawing)
{
	const std::vector<std::string> references = referencesIn(drawing);
	const std::set<std::string> wanted(references.begin(), references.end());
	// Children of defs keep their names even if nothing in this drawing uses them, since other
	// drawings may refer to them.
	for (const pugi::xpath_node &found : drawing.select_nodes("descendant-or-self::*[@id and not(parent::defs)]"))
		if (!wanted.contains(found.node().attribute("id").value()))
			found.node().remove_attribute("id");
}

/// Whether an element is called "path12" or the like.
bool isNamedByEditor(pugi::xml_node element)
{
	const std::string_view id = element.attribute("id").value();
	const std::string_view kind = element.name();
	return id.starts_with(kind) && id.find_first_of("0123456789") == kind.size();
}

/// Whether an element's filling or stroke is painted, as it says itself or as the groups around it do.
bool isPainted(pugi::xml_node element, const char *paint, bool around)
{
	const auto own = element.attribute(paint);
	return own ? std::string_view(own.value()) != "none" : around;
}

/// A shape that is see-through as a whole is drawn on a sheet of its own first. Where it has only a filling or only a
/// stroke, it looks the same when that is see-through, and costs nothing.
void lighten(pugi::xml_node node, bool filled, bool stroked)
{
	filled = isPainted(node, "fill", filled);
	stroked = isPainted(node, "stroke", stroked);
	const std::string_view kind = node.name();
	const bool isShape = kind == "rect" || kind == "path" || kind == "circle" || kind == "ellipse" || kind == "polygon";
	// Where both are painted, the filling would show through the stroke that overlaps it, so such
	// shapes keep their opacity.
	if (auto opacity = node.attribute("opacity"); opacity && isShape && !(filled && stroked)) {
		const char *paint = stroked ? "stroke-opacity" : "fill-opacity";
		// Opacities multiply: 0.5 on the shape and 0.5 on its filling make 0.25. The shape's own
		// then has to go, or it would count twice.
		const double own = node.attribute(paint).as_double(1) * opacity.as_double(1);
		node.remove_attribute(paint);
		node.append_attribute(paint) = std::round(own * 1000) / 1000;
		node.remove_attribute("opacity");
	}
	for (pugi::xml_node child : node.children())
		lighten(child, filled, stroked);
}

/// How many letters have to be changed, added or left out to make one word of the other.
std::size_t changesBetween(std::string_view word, std::string_view other)
{
	// One row of the usual table: how many changes lead from the letters of word read so far to
	// the first letters of other. In the loop, before carries the value diagonally above, which
	// the row has already overwritten.
	std::vector<std::size_t> steps(other.size() + 1);
	std::iota(steps.begin(), steps.end(), 0);
	for (const char letter : word) {
		std::size_t before = steps[0]++;
		for (std::size_t at = 0; at < other.size(); ++at)
			before = std::exchange(
				steps[at + 1], std::min({steps[at] + 1, steps[at + 1] + 1, before + (other[at] != letter)}));
	}
	return steps.back();
}

}

/// What the drawing of that name may have been meant to be.
std::string Sources::nearestTo(const std::string &name) const
{
	std::string nearest;
	// Three changes at most make a suggestion. Among equals the first by name wins, as in() sorts.
	std::size_t least = 4;
	const std::filesystem::path file = name;
	// Listing a folder that doesn't exist would throw, and its error would take the place of the
	// message that is being put together.
	if (!is_directory(folder / file.parent_path()))
		return {};
	for (const std::string &other : in(file.parent_path()))
		if (const auto steps = changesBetween(other, file.stem().string()); steps < least) {
			least = steps;
			nearest = other;
		}
	return nearest.empty() ? "" : " Did you mean " + nearest + '?';
}

pugi::xml_node Sources::drawing(const std::string &name)
{
	if (const auto known = read.find(name); known != read.end())
		return known->second.child("svg");
	if (name.ends_with("/.svg"))
		throw std::runtime_error("Nobody has chosen a drawing of " + name.substr(0, name.rfind('/')) + " for it.");
	if (!has(name))
		throw std::runtime_error("There is no drawing " + name + '.' + nearestTo(name));
	pugi::xml_document document;
	const auto result = document.load_file((folder / name).c_str());
	if (!result)
		throw std::runtime_error("The drawing " + name + " can't be read: " + result.description());
	// Made ready before it is kept, so a drawing that fails here isn't found in read later.
	// Afterwards the node is asked for anew, from the document in its final place.
	getReady(name, document.child("svg"));
	return read.emplace(name, std::move(document)).first->second.child("svg");
}

void Sources::getReady(const std::string &name, pugi::xml_node svg)
{
	tidy(svg);
	checkPage(name, svg);
	checkSpelling(name, svg);
	dropNames(svg);
	nameApart(name, svg);
	// Comes after both steps above: dropNames would remove this id, and nameApart might number it.
	svg.append_attribute("id") = name.c_str();
	try {
		hangDoors(svg);
	} catch (const std::runtime_error &error) {
		throw std::runtime_error(name + ": " + error.what());
	}
	// The materials are read when they are first needed. Their own name doesn't begin with props/,
	// so this can't go round in circles.
	if (name.starts_with("props/"))
		settleOnShadow(svg, drawing("materials/common.svg"));
	if (name.starts_with("props/furniture/") || name.starts_with("props/inside/"))
		shutInside(svg, drawing("materials/common.svg"));
	if (name.starts_with("props/rooms/"))
		softenLight(svg);
}

void Sources::nameApart(const std::string &file, pugi::xml_node drawing)
{
	std::map<std::string, std::string> others;
	for (const pugi::xpath_node &found : drawing.select_nodes(".//@id")) {
		// Materials and parts of the interface are known by their names everywhere.
		if (!file.starts_with("props/") && !isNamedByEditor(found.parent()))
			continue;
		const std::string id = found.attribute().value();
		std::string own = id;
		// All drawings share names: if "lamp" and "lamp-2" are taken, this one becomes "lamp-3".
		for (int number = 2; !names.insert(own).second; ++number)
			own = id + '-' + std::to_string(number);
		found.attribute() = own.c_str();
		others.emplace('#' + id, '#' + own);
		others.emplace("url(#" + id + ')', "url(#" + own + ')');
	}
	// A second round, because a reference may stand before what it refers to. It replaces values
	// that consist of the reference and nothing else.
	for (const pugi::xpath_node &found : drawing.select_nodes(".//@*"))
		if (const auto other = others.find(found.attribute().value()); other != others.end())
			found.attribute() = other->second.c_str();
}

std::string Sources::whoRefersTo(const std::string &id) const
{
	for (const auto &[file, drawing] : read)
		if (const std::vector<std::string> wanted = referencesIn(drawing); std::ranges::count(wanted, id) > 0)
			return file;
	return "The movie";
}

void Sources::checkReferences(pugi::xml_node movie)
{
	std::set<std::string> known;
	for (const pugi::xpath_node &id : movie.select_nodes(".//@id"))
		known.insert(id.attribute().value());
	for (const std::string &id : referencesIn(movie)) {
		if (known.contains(id))
			continue;
		std::vector<std::string> materials;
		for (const pugi::xml_node material : drawing("materials/common.svg").child("defs"))
			materials.emplace_back(material.attribute("id").value());
		throw std::runtime_error(whoRefersTo(id) + " refers to \"" + id +
								 "\", but nothing is called so. Props paint with " + listOf(materials) + '.');
	}
}

std::vector<std::string> Sources::files() const
{
	std::vector<std::string> names;
	for (const auto &[name, drawing] : read)
		names.push_back(name);
	return names;
}

pugi::xml_node Sources::face(const std::string &family, int number)
{
	const pugi::xml_node wanted =
		drawing("props/faces/" + family + ".svg").find_child_by_attribute("data-on", std::to_string(number).c_str());
	if (!wanted)
		throw std::runtime_error("faces/" + family + " has no face for " + std::to_string(number) + '.');
	return wanted;
}

const Look &Sources::look(const std::string &family, int number)
{
	const std::pair key(family, number);
	if (const auto known = looks.find(key); known != looks.end())
		return known->second;
	// A small movie of its own: the page of the faces, both libraries and the one picture, given
	// to Look as text.
	Document page;
	const pugi::xml_node faces = drawing("props/faces/" + family + ".svg");
	page.svg().attribute("viewBox") = faces.attribute("viewBox").value();
	page.addDefs(drawing("materials/common.svg"));
	page.addDefs(faces);
	Document::copyPicture(face(family, number), page.svg().append_child("g"));
	std::ostringstream text;
	page.svg().print(text, "", pugi::format_raw);
	// Entries of a map stay where they are, so the reference holds while others are added.
	return looks.emplace(key, Look(text.str())).first->second;
}

std::vector<std::string> Sources::in(const std::string &place) const
{
	std::vector<std::string> all;
	// Doesn't go into the folders below. "crown.svg~" has another extension and is left out, as
	// are names that begin with a dot.
	for (const auto &entry : std::filesystem::directory_iterator(folder / place))
		if (const auto &file = entry.path(); file.extension() == ".svg" && !file.filename().string().starts_with('.'))
			all.push_back(file.stem());
	std::ranges::sort(all);
	return all;
}

std::vector<std::string> Sources::props(const std::string &kind) const
{
	std::vector<std::string> all;
	for (const std::string &name : in("props/" + kind))
		all.push_back(kind + '/' + name);
	return all;
}

Document::Document() : root(document.append_child("svg"))
{
	root.append_attribute("xmlns") = "http://www.w3.org/2000/svg";
	root.append_attribute("viewBox") = "0 0 800 500";
	root.append_attribute("font-family") = lettering;
	sounds = root.append_child("metadata");
	library = root.append_child("defs");
}

void Document::addDefs(pugi::xml_node drawing)
{
	for (pugi::xml_node definition : drawing.child("defs").children()) {
		const std::string id = definition.attribute("id").value();
		// The same definition may come again, as when the materials are added twice. Nodes are
		// compared, not what they hold: an equal copy from another file counts as something
		// different and throws.
		const auto [known, isNew] = origins.emplace(id, definition);
		if (isNew)
			library.append_copy(definition);
		else if (known->second != definition)
			throw std::runtime_error(
				fileOf(known->second) + " and " + fileOf(definition) + " mean different things by \"" + id + "\".");
	}
}

void Document::replaceDefs(pugi::xml_node drawing)
{
	for (pugi::xml_node definition : drawing.child("defs").children()) {
		// Where the id is new, there is nothing to remove and the definition is just added.
		// origins stays as it was, so addDefs goes on comparing with the earlier one.
		library.remove_child(library.find_child_by_attribute("id", definition.attribute("id").value()));
		library.append_copy(definition);
	}
}

void Document::copyShown(pugi::xml_node drawing, pugi::xml_node into)
{
	for (pugi::xml_node child : drawing.children())
		if (child.type() == pugi::node_element && std::string_view(child.name()) != "defs")
			into.append_copy(child);
}

void Document::copyPicture(pugi::xml_node picture, pugi::xml_node into)
{
	for (const pugi::xml_attribute &said : picture.attributes())
		if (const std::string_view word = said.name(); word != "id" && word != "display" && !word.starts_with("data-"))
			into.append_copy(said);
	copyShown(picture, into);
}

std::set<std::string> noisesIn(pugi::xml_node drawing)
{
	std::set<std::string> all;
	// The path starts at the root, so the whole document is searched, whichever of its nodes is
	// given.
	for (const pugi::xpath_node &toy : drawing.select_nodes("//*[@data-name='toy']/@data-labels")) {
		// A label's name ends at its colon: "honk:12 rest:20" leaves "honk", since rest is taken
		// out below.
		std::istringstream labels(toy.attribute().value());
		for (std::string label; labels >> label;)
			all.insert(label.substr(0, label.find(':')));
	}
	all.erase("rest");
	return all;
}

void Document::addSound(const std::string &names, const std::filesystem::path &file)
{
	pugi::xml_node sound = sounds.append_child("sound");
	sound.append_attribute("name") = names.c_str();
	sound.text().set(stage::toBase64(readFile(file)).c_str());
}

std::set<std::string> Document::withReferences(std::vector<std::string> wanted) const
{
	// The keys point into the library's own text, so the library must not change while they are in
	// use.
	std::map<std::string_view, pugi::xml_node> byId;
	for (pugi::xml_node definition : library.children())
		byId.emplace(definition.attribute("id").value(), definition);
	std::set<std::string> used;
	// An id enters used once, and its own references join the list at that moment, so circles come
	// to an end. Ids that the library lacks are passed over.
	while (!wanted.empty()) {
		const std::string id = std::move(wanted.back());
		wanted.pop_back();
		const auto found = byId.find(id);
		if (found != byId.end() && used.insert(id).second)
			collectReferences(found->second, wanted);
	}
	return used;
}

std::string Document::definitionsFor(pugi::xml_node drawing) const
{
	std::vector<std::string> wanted;
	collectReferences(drawing, wanted);
	const std::set<std::string> used = withReferences(std::move(wanted));
	std::ostringstream text;
	for (pugi::xml_node definition : library.children())
		if (used.contains(definition.attribute("id").value()))
			definition.print(text, "", pugi::format_raw);
	return text.str();
}

// Belongs after the last addDefs: origins still knows what was dropped, so adding the same
// definition again wouldn't bring it back.
void Document::dropUnused(const std::set<std::string> &asked)
{
	std::vector<std::string> wanted(asked.begin(), asked.end());
	// The library itself is left out here, or a definition would stay merely because another
	// unused one mentions it.
	for (pugi::xml_node child : root.children())
		if (child != library && child != sounds)
			collectReferences(child, wanted);
	const std::set<std::string> used = withReferences(std::move(wanted));
	for (pugi::xml_node definition = library.first_child(); definition;) {
		const pugi::xml_node next = definition.next_sibling();
		if (!used.contains(definition.attribute("id").value()))
			library.remove_child(definition);
		definition = next;
	}
}

std::string Document::text()
{
	// Starts from what SVG does by default, a filling and no stroke. This changes the document,
	// but a second call finds those opacities gone and alters nothing more.
	lighten(root, true, false);
	std::ostringstream text;
	document.save(text, "", pugi::format_raw | pugi::format_no_declaration);
	return text.str();
}

void Document::write(const std::filesystem::path &file, const Check &check)
{
	const std::string movie = text();
	// Opens the very text that will be written. If this or the check throws, the old file hasn't
	// been touched.
	const std::shared_ptr<const stage::Movie> opened = stage::Movie::read(movie);
	if (check)
		check(opened);
	std::filesystem::create_directories(file.parent_path());
	putInPlace(file, [&](const std::filesystem::path &fresh) {
		std::ofstream out(fresh, std::ios::binary);
		out << movie;
		// The last bytes may go out on closing, so the stream is closed before it is asked whether
		// all went well.
		out.close();
		if (!out)
			throw std::runtime_error("The movie " + file.string() + " can't be written: " + std::strerror(errno));
	});
}

}
