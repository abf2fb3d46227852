#pragma once

#include <pugixml.hpp>
#include <string>

namespace movies {

/// Refuses a drawing that says something in words that nobody knows: a misspelt `data-hangs` would do nothing.
void checkSpelling(const std::string &file, pugi::xml_node drawing);

/// "brass, cloth, glass"
template<class Words>
std::string listOf(const Words &words)
{
	std::string list;
	for (const auto &word : words)
		list.append(list.empty() ? "" : ", ").append(word);
	return list;
}

}
