/*
 * Turns elements of a movie into markup that can be drawn on its own, and answers how large it is
 * and where it has its shape. sketch() puts the markup together with all it refers to. Size and
 * shape are made from it when first asked for and then kept, and covers() relies on both. The
 * movie and the style are only referred to, so they must outlive the art.
 */
#include "stage/Art.h"

#include "stage/Content.h"
#include "stage/Stage.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <sstream>

namespace stage {

namespace {

// Finds "a" in url(#a) and "b" in href="#b". A name without an end runs to the end of the text.
void collectReferences(std::string_view text, std::vector<std::string> &found)
{
	for (std::string_view opening : {"url(#", "href=\"#"}) {
		for (auto at = text.find(opening); at != text.npos; at = text.find(opening, at + 1)) {
			const auto begin = at + opening.size();
			found.emplace_back(text.substr(begin, text.find_first_of(")\"", begin) - begin));
		}
	}
}

std::string print(pugi::xml_node node)
{
	std::ostringstream out;
	node.print(out, "", pugi::format_raw | pugi::format_no_declaration);
	return out.str();
}

/// Takes off an element's place and hiding, which the stage sees to.
void free(pugi::xml_node element)
{
	element.remove_attribute("transform");
	element.remove_attribute("display");
}

}

Art::Art(const Movie::Content &movie, std::vector<pugi::xml_node> elements, Kind kind, const Style &style)
	: movie(movie), elements(std::move(elements)), kind(kind), style(style)
{
}

std::shared_ptr<Art> Art::saying(const std::string &words) const
{
	// Built anew instead of copied, because a copy would keep the size and shape of the old words.
	auto art = std::make_shared<Art>(movie, elements, kind, style);
	art->otherWords = words;
	return art;
}

std::string Art::words() const
{
	// Needs at least one element, as sketch() does.
	return otherWords.value_or(elements.front().text().get());
}

Sketch Art::sketch() const
{
	pugi::xml_document markup;
	pugi::xml_node piece = markup.append_child("g");
	piece.append_attribute("id") = "*";
	// The piece is taken out of the groups that would hand these down, so its own group has to
	// carry them.
	for (const auto &[name, value] : style)
		piece.append_attribute(name.c_str()) = value.c_str();
	for (pugi::xml_node element : elements) {
		// Changes go to this copy; the movie's element stays as it is for others who draw from it.
		pugi::xml_node own = piece.append_copy(element);
		if (kind != Kind::drawing)
			free(own);
		if (otherWords) {
			// Setting the text alone would leave nested elements and their words beside the new
			// ones.
			own.remove_children();
			own.text().set(otherWords->c_str());
		}
	}
	std::string text = print(piece);
	std::string references = referredTo(text);
	// Only a text field that states its width gets lettering; anything else is drawn from the
	// markup as it stands.
	const pugi::xml_node first = elements.front();
	if (kind != Kind::text || !first.attribute("data-width"))
		return {std::move(text), std::move(references)};
	return {std::move(text), std::move(references),
		Sketch::Lettering{{number(first.attribute("x").value()), number(first.attribute("y").value())},
			number(first.attribute("data-width").value())}};
}

/// All that a piece of drawing needs from the rest of its movie.
std::string Art::referredTo(const std::string &piece) const
{
	std::vector<std::string> wanted;
	collectReferences(piece, wanted);
	// Each id is taken once. Without this, an element that is referred to twice would be written
	// twice, and two that refer to each other would keep the loop going for ever.
	std::set<std::string> have;
	std::string found;
	while (!wanted.empty()) {
		const std::string id = std::move(wanted.back());
		wanted.pop_back();
		const auto element = movie.byId.find(id);
		if (element == movie.byId.end() || !have.insert(id).second)
			continue;
		const std::string text = print(element->second);
		collectReferences(text, wanted);
		found += text;
	}
	return found;
}

const Sketch::Size &Art::size() const
{
	// Stays unmeasured here if setSize() has already brought the size.
	if (!measured)
		measured = sketch().measure();
	return *measured;
}

const Raster &Art::shape() const
{
	if (!shapeDrawn)
		shapeDrawn = sketch().shape(size());
	return *shapeDrawn;
}

bool Art::covers(Point place) const
{
	if (!box().contains(place))
		return false;
	// The shape of what is larger than the stage would take much memory, so only that place of it is drawn.
	const bool isLarge = box().width * box().height > Stage::width * Stage::height;
	// The single point around the place: (10.7, 3.2) gives a square of one by one at (10, 3).
	const Rect point{std::floor(place.x), std::floor(place.y), 1, 1};
	const Raster drawn = isLarge ? sketch().shape(size(), point) : Raster{};
	const Raster &known = isLarge ? drawn : shape();
	// Rounded down before the cast, which alone would turn -0.3 into 0 and hit the first column
	// instead of missing.
	const int x = int(std::floor(place.x - known.x));
	const int y = int(std::floor(place.y - known.y));
	if (x < 0 || y < 0 || x >= known.width || y >= known.height)
		return false;
	const unsigned char *points = cairo_image_surface_get_data(known.surface.get());
	// Rows may be padded, so the stride and not the width leads from one to the next.
	return points[y * cairo_image_surface_get_stride(known.surface.get()) + x] > solid;
}

}
