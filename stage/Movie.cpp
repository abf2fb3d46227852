/*
 * Has an Inspection take the document into a movie's Content, then hands the movie out as const,
 * so that its sounds are only looked up afterwards.
 */
#include "stage/Movie.h"

#include "stage/Inspection.h"

namespace stage {

Movie::Movie() : own(std::make_unique<Content>()) {}
Movie::~Movie() = default;

std::shared_ptr<const Movie> Movie::read(std::string_view document)
{
	// std::make_shared couldn't reach the private constructor.
	std::shared_ptr<Movie> movie(new Movie);
	Inspection(*movie->own).admit(document);
	return movie;
}

std::shared_ptr<const std::string> Movie::sound(const std::string &name) const
{
	const auto found = own->sounds.find(name);
	return found == own->sounds.end() ? nullptr : found->second;
}

std::vector<std::string> Movie::sounds() const
{
	std::vector<std::string> names;
	for (const auto &[name, sound] : own->sounds)
		names.push_back(name);
	return names;
}

}
