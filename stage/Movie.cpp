#include "stage/Movie.h"

#include "stage/Content.h"

#include <algorithm>
#include <array>

namespace stage {

namespace {

constexpr std::size_t largest = 64u << 20;
constexpr int deepest = 200;
constexpr double largestWhole = 3e6;

/// What each letter of Base64 stands for. Others, such as line ends, stand for nothing.
constexpr auto base64 = [] {
	std::array<signed char, 256> values = {};
	values.fill(-1);
	signed char value = 0;
	for (unsigned char letter : std::string_view("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/"))
		values[letter] = value++;
	return values;
}();

std::string fromBase64(std::string_view text)
{
	std::string bytes;
	bytes.reserve(text.size() * 3 / 4);
	unsigned bits = 0;
	int count = 0;
	for (unsigned char letter : text) {
		if (base64[letter] < 0)
			continue;
		bits = bits << 6 | unsigned(base64[letter]);
		count += 6;
		if (count < 8)
			continue;
		count -= 8;
		bytes.push_back(char(bits >> count));
	}
	return bytes;
}

/// Whether a text refers to anything but parts of the movie itself.
bool refersOutside(std::string_view text)
{
	for (auto at = text.find("url("); at != text.npos; at = text.find("url(", at + 1)) {
		const std::string_view target =
			text.substr(std::min(text.find_first_not_of(" \t\r\n'\"", at + 4), text.size()));
		if (!target.starts_with('#') && !target.starts_with("data:"))
			return true;
	}
	return text.find("@import") != text.npos;
}

/// Goes through all of a document once, before anything of it is shown.
class Inspection {
public:
	explicit Inspection(Movie::Content &movie) : movie(movie) {}

	/// Collects what can be referred to, tidies up after editors, and refuses what leads outside.
	void index(pugi::xml_node node, int depth = 0)
	{
		if (depth > deepest)
			throw MovieError("The movie's groups lie too deep in each other.");
		for (pugi::xml_node child = node.first_child(); child;) {
			const pugi::xml_node element = child;
			child = child.next_sibling();
			const std::string_view name = element.name();
			if (name == "sound") {
				movie.sounds[element.attribute("name").value()] =
					std::make_shared<const std::string>(fromBase64(element.text().get()));
				node.remove_child(element);
			} else if (name.find(':') != name.npos) {
				node.remove_child(element);
			} else {
				if (name == "style" && refersOutside(element.text().get()))
					refuse(element.text().get());
				readAttributes(element);
				index(element, depth + 1);
			}
		}
	}

	/// Refuses what would never end: clips that hold themselves, however far down, or each other again and again.
	void measure() { measure(movie.document.child("svg"), 0); }

private:
	[[noreturn]] static void refuse(const std::string &reference)
	{
		throw MovieError("The movie refers to something outside itself: " + reference.substr(0, 200));
	}

	void readAttributes(pugi::xml_node element)
	{
		for (pugi::xml_attribute attribute = element.first_attribute(); attribute;) {
			pugi::xml_attribute own = attribute;
			attribute = attribute.next_attribute();
			const std::string_view name = own.name();
			const std::string_view value = own.value();
			const bool isReference = name == "href" || name == "xlink:href";
			if (refersOutside(value) ||
				(isReference && !value.empty() && !value.starts_with('#') && !value.starts_with("data:")))
				refuse(own.value());
			if (name == "id")
				movie.byId.emplace(value, element);
			if (isReference)
				own.set_name("href");
			else if (name.find(':') != name.npos && !name.starts_with("xml:"))
				element.remove_attribute(own);
		}
	}

	/// How many elements are there once everything stands in place of what refers to it.
	double measure(pugi::xml_node element, int depth)
	{
		if (depth > deepest)
			throw MovieError("The movie's groups lie too deep in each other.");
		double size = 1;
		if (std::string_view(element.name()) == "use")
			size += measureTarget(element.attribute("href").value(), depth);
		for (pugi::xml_node child : element.children())
			size += measure(child, depth + 1);
		if (size > largestWhole)
			throw MovieError("The movie holds too many things.");
		return size;
	}

	double measureTarget(const std::string &reference, int depth)
	{
		constexpr double underWay = -1;
		const auto target = movie.byId.find(reference.empty() ? "" : reference.substr(1));
		if (target == movie.byId.end())
			return 0;
		const auto [known, isNew] = sizes.emplace(target->first, underWay);
		if (known->second == underWay && !isNew)
			throw MovieError("The movie's " + target->first + " holds itself.");
		if (isNew)
			sizes[target->first] = measure(target->second, depth + 1);
		return sizes[target->first];
	}

	Movie::Content &movie;
	std::unordered_map<std::string, double> sizes;
};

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
	Inspection inspection(*movie->own);
	inspection.index(movie->own->document);
	inspection.measure();
	readStyle(svg, movie->own->style);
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
