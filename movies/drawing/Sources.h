#pragma once

#include "movies/drawing/Look.h"
#include "stage/Movie.h"

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <pugixml.hpp>
#include <set>
#include <string>
#include <vector>

namespace movies {

/// The fonts of all texts: where the first has no such letter, the next one helps out.
inline constexpr char lettering[] = "Open Sans, DejaVu Sans, WenQuanYi Micro Hei, sans-serif";

/// The drawings that movies are put together from: SVG files, each read once.
class Sources {
public:
	explicit Sources(std::filesystem::path folder) : folder(std::move(folder)) {}

	/// What the file "props/items/crown.svg" holds; throws when there is no such drawing.
	pugi::xml_node drawing(const std::string &name);
	/// One picture of a family of faces; throws when it has none of that number.
	pugi::xml_node face(const std::string &family, int number);
	/// What it looks like without its colours.
	const Look &look(const std::string &family, int number);
	/// Throws when a movie refers to what isn't in it, and names the drawing that does so.
	void checkReferences(pugi::xml_node movie);
	bool has(const std::string &name) const { return std::filesystem::exists(folder / name); }
	/// The files that have been read until now.
	std::vector<std::string> files() const;
	/// The names of all drawings in a folder. Editors leave there what they need while one is open, and older copies.
	std::vector<std::string> in(const std::string &place) const;
	/// The names of all props of a kind, "items/crown" and so on.
	std::vector<std::string> props(const std::string &kind) const;
	const std::filesystem::path &path() const { return folder; }

private:
	std::string nearestTo(const std::string &name) const;
	/// Tidies a drawing, and does what painters leave to the maker.
	void getReady(const std::string &name, pugi::xml_node svg);
	/// Sees to it that what a drawing calls its own is nothing else in another one. Editors give all drawings the same
	/// names, and what is pasted from one into another keeps the name that it had there.
	void nameApart(const std::string &file, pugi::xml_node drawing);
	/// The first drawing that does so.
	std::string whoRefersTo(const std::string &id) const;
	std::filesystem::path folder;
	std::map<std::string, pugi::xml_document> read;
	/// What only one drawing may be called.
	std::set<std::string> names;
	std::map<std::pair<std::string, int>, Look> looks;
};

/// What is heard when players play with the toys in a drawing.
std::set<std::string> noisesIn(pugi::xml_node drawing);

/// A movie while it is being made: one document with its library and what it shows.
class Document {
public:
	/// What else the game looks at as it opens a movie; throws where it would refuse it.
	using Check = std::function<void(const std::shared_ptr<const stage::Movie> &)>;

	Document();

	pugi::xml_node svg() const { return root; }
	pugi::xml_node defs() const { return library; }
	pugi::xml_node metadata() const { return sounds; }

	/// Takes over the gradients, symbols and clips that a drawing defines, each once. Throws when another drawing has
	/// already given one of their ids to something else.
	void addDefs(pugi::xml_node drawing);
	/// Takes them in place of those that already have their ids.
	void replaceDefs(pugi::xml_node drawing);
	/// Copies what a drawing shows, without its defs.
	static void copyShown(pugi::xml_node drawing, pugi::xml_node into);
	/// Makes a group show one of the pictures that a drawing holds for its frames, moved and faded as it is there.
	static void copyPicture(pugi::xml_node picture, pugi::xml_node into);
	/// A recording that the movie brings along, under one name or several, parted by spaces.
	void addSound(const std::string &names, const std::filesystem::path &file);

	/// The part of the library that somebody needs who wants to draw this by itself.
	std::string definitionsFor(pugi::xml_node drawing) const;
	/// Leaves out of the library what nothing refers to and no code asks for.
	void dropUnused(const std::set<std::string> &asked);
	/// The whole movie, as its file holds it.
	std::string text();
	/// Writes the file, whole or not at all. What the game would refuse is refused here, where its maker is told.
	void write(const std::filesystem::path &file, const Check &check = {});

private:
	/// What is wanted, and all that this refers to.
	std::set<std::string> withReferences(std::vector<std::string> wanted) const;

	pugi::xml_document document;
	pugi::xml_node root;
	pugi::xml_node library;
	pugi::xml_node sounds;
	/// The definitions that the library was copied from.
	std::map<std::string, pugi::xml_node> origins;
};

}
