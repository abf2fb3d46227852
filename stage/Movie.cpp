#include "stage/Movie.h"

#include "stage/Content.h"

#include <algorithm>
#include <array>

namespace stage {

namespace {

constexpr std::size_t largest = 64u << 20;
constexpr int deepest = 200;

std::string fromBase64(std::string_view text)
{
	std::string bytes;
	bytes.reserve(text.size() * 3 / 4);
	unsigned bits = 0;
	int count = 0;
	for (char letter : text) {
		int value = -1;
		if (letter >= 'A' && letter <= 'Z')
			value = letter - 'A';
		else if (letter >= 'a' && letter <= 'z')
			value = letter - 'a' + 26;
		else if (letter >= '0' && letter <= '9')
			value = letter - '0' + 52;
		else if (letter == '+' || letter == '/')
			value = letter == '+' ? 62 : 63;
		if (value < 0)
			continue;
		bits = bits << 6 | unsigned(value);
		if (++count % 4 == 0) {
			for (int shift : {16, 8, 0})
				bytes.push_back(char(bits >> shift & 0xFF));
			bits = 0;
		}
	}
	if (count % 4 == 2)
		bytes.push_back(char(bits >> 4 & 0xFF));
	if (count % 4 == 3) {
		bytes.push_back(char(bits >> 10 & 0xFF));
		bytes.push_back(char(bits >> 2 & 0xFF));
	}
	return bytes;
}

/// Collects what can be referred to, and refuses what a movie must not hold.
void index(pugi::xml_node node, Movie::Content &content, int depth)
{
	if (depth > deepest)
		throw MovieError("The movie's groups lie too deep in each other.");
	for (pugi::xml_node child : node.children()) {
		if (const auto id = child.attribute("id"))
			content.byId.emplace(id.value(), child);
		for (const char *name : {"href", "xlink:href"}) {
			const std::string_view reference = child.attribute(name).value();
			if (!reference.empty() && reference.front() != '#' && !reference.starts_with("data:"))
				throw MovieError("The movie refers to something outside itself: " + std::string(reference));
		}
		if (std::string_view(child.name()) == "sound")
			content.sounds[child.attribute("name").value()] =
				std::make_shared<const std::string>(fromBase64(child.text().get()));
		else
			index(child, content, depth + 1);
	}
}

/// A library clip that holds itself, however far down, would never end.
void refuseCircles(pugi::xml_node node, const Movie::Content &content, std::vector<std::string> &inside,
	std::unordered_map<std::string, bool> &fine)
{
	for (pugi::xml_node child : node.children()) {
		const std::string_view reference = child.attribute("href").value();
		if (std::string_view(child.name()) == "use" && reference.size() > 1) {
			const std::string id(reference.substr(1));
			if (std::find(inside.begin(), inside.end(), id) != inside.end())
				throw MovieError("The movie's " + id + " holds itself.");
			if (const auto found = content.byId.find(id); found != content.byId.end() && !fine[id]) {
				inside.push_back(id);
				refuseCircles(found->second, content, inside, fine);
				inside.pop_back();
				fine[id] = true;
			}
		}
		refuseCircles(child, content, inside, fine);
	}
}

}

Movie::Movie() : own(std::make_unique<Content>()) {}
Movie::~Movie() = default;

std::shared_ptr<const Movie> Movie::read(std::string_view document)
{
	if (document.size() > largest)
		throw MovieError("The movie is far too large.");
	std::shared_ptr<Movie> movie(new Movie);
	const auto result = movie->own->document.load_buffer(document.data(), document.size());
	if (!result)
		throw MovieError(std::string("The movie can't be read: ") + result.description());
	const pugi::xml_node svg = movie->own->document.child("svg");
	if (!svg)
		throw MovieError("The movie is no SVG document.");
	index(svg, *movie->own, 0);
	readStyle(svg, movie->own->style);
	std::vector<std::string> inside;
	std::unordered_map<std::string, bool> fine;
	refuseCircles(svg, *movie->own, inside, fine);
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
