#pragma once

#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <string>
#include <vector>

namespace movies {

/// What the game says, in all its languages.
class Words {
public:
	explicit Words(const std::filesystem::path &table);

	bool knows(const std::string &key) const { return wordings.contains(key); }

	/// Turns every text that names its wording by `data-say` into one text a language, drawn small enough for its
	/// place.
	///
	/// Inside a clip with data-labels="languages", the texts are on its frames. Elsewhere they become a clip of their
	/// own, which shows the player's language by itself and lets fingers reach what it is written on.
	void writeInto(pugi::xml_node drawing) const;

private:
	const std::string &say(const std::string &key, std::size_t language) const;
	void writeOnFrames(pugi::xml_node text) const;
	void writeAsClip(pugi::xml_node text) const;
	/// Returns false where the wording is too long to be read in its place.
	bool speak(pugi::xml_node text, std::size_t language) const;

	/// The languages, as the game names them.
	std::vector<std::string> names;
	std::map<std::string, std::vector<std::string>> wordings;
};

}
