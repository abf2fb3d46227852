#pragma once

#include "movies/drawing/Sources.h"
#include "movies/drawing/Words.h"

namespace movies {

/// Pictures of all props there are, for whoever looks for one: closed and open, with their names, with their places as
/// coloured frames, and with the levels that show them.
class Catalogue {
public:
	explicit Catalogue(const std::filesystem::path &drawings) : sources(drawings), words(drawings / "words.tsv") {}

	/// Writes the pictures into that folder, and the same in words as "props.txt".
	void write(const std::filesystem::path &folder);
	/// Its pages, by their names, each a small movie.
	std::map<std::string, std::string> pages();

private:
	void findLevels();
	std::vector<std::string> kinds() const;
	void addPages(const std::string &kind, std::map<std::string, std::string> &pages);
	/// Its places and its levels, or only how many these are if they are more than so many.
	std::string describe(const std::string &prop, std::size_t mostLevels);

	Sources sources;
	Words words;
	/// By the file of a prop.
	std::map<std::string, std::set<int>> levelsOf;
};

}
