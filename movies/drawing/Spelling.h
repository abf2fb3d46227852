#pragma once

#include <pugixml.hpp>
#include <string>
#include <string_view>

namespace movies {

/// Refuses to paint with what is no colour: players would see it black. Other attributes may say anything.
void checkColour(std::string_view attribute, const std::string &value, const std::string &file = "");

/// Refuses a drawing that doesn't say how large it is, and one that fills the screen but has another size.
void checkPage(const std::string &file, pugi::xml_node drawing);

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
