/*
 * Turns the elements of a movie's document into definitions: flat lists of parts, each either art
 * or a clip inside. Groups without a name vanish in this; what they say about place, frames and
 * style is handed down to the parts within. A clip inside is kept just as its node and style, and
 * Movie::Content::definition() reads it when asked. Definitions, styles and simple instances are
 * kept and shared, with the address of a style serving as part of the key.
 */
#include "stage/Content.h"

#include "stage/Vocabulary.h"

#include <algorithm>

namespace stage {

namespace {

/// Reads what lies in one clip, through all groups that have no name.
class DefinitionReader {
public:
	explicit DefinitionReader(const Movie::Content &movie) : movie(movie) {}

	std::shared_ptr<const Definition> read(pugi::xml_node clip, const Art::Style &style)
	{
		definition = std::make_shared<Definition>();
		Surroundings around{{}, {}, &style};
		// A clip in its place is moved there by whoever shows it. One from the library brings its own transform along.
		if (const auto own = clip.attribute("transform"); own && !clip.attribute("data-name"))
			around.places.push_back({readTransform(own.value()), {}});
		if (std::string_view(clip.name()) == "text")
			addArt({clip}, Art::Kind::text, around);
		else
			readContent(clip, around);
		// Has to come after the content, which raises lastFrame to the last frame that anything in
		// the clip speaks of. A reader serves one clip, as lastFrame isn't set back.
		readTimeline(clip);
		return definition;
	}

private:
	struct Surroundings {
		std::vector<Place> places;
		FrameRuns on;
		const Art::Style *style;
	};

	void readTimeline(pugi::xml_node clip)
	{
		// A label without a number gets the frame after the label before it: "start middle:10 end"
		// gives 1, 10 and 11.
		int frame = 0;
		for (const std::string &word : split(clip.attribute("data-labels").value(), " \t\r\n")) {
			const auto colon = word.find(':');
			frame = colon == word.npos ? frame + 1 : int(number(std::string_view(word).substr(colon + 1), frame + 1));
			definition->labels.emplace_back(word.substr(0, colon), frame);
			lastFrame = std::max(lastFrame, frame);
		}
		definition->frames = std::max(1, int(number(clip.attribute("data-frames").value(), lastFrame)));
		definition->plays = std::string_view(clip.attribute("data-play").value()) == "yes";
		definition->takesTouches = std::string_view(clip.attribute("data-touch").value()) != "no";
		definition->isSoft = std::string_view(clip.attribute("data-soft").value()) == "yes";
	}

	void readContent(pugi::xml_node group, const Surroundings &around)
	{
		// Neighbouring elements of plain art become one part. It is put down before anything that
		// speaks, so that the parts keep their order from lowest to highest.
		std::vector<pugi::xml_node> art;
		for (pugi::xml_node child : group.children()) {
			const std::string_view kind = child.name();
			if (kind == "defs")
				continue;
			if (!speaks(child)) {
				art.push_back(child);
				// Many scenes begin with the same backdrop, which is then drawn once for all of them.
				if (kind == "use" && child == group.first_child())
					addArt(std::exchange(art, {}), Art::Kind::drawing, around);
				continue;
			}
			addArt(std::exchange(art, {}), Art::Kind::drawing, around);
			readSpeaking(child, around);
		}
		addArt(std::move(art), Art::Kind::drawing, around);
	}

	void addArt(std::vector<pugi::xml_node> elements, Art::Kind kind, const Surroundings &around)
	{
		if (elements.empty())
			return;
		Part part{around.places, around.on};
		part.art = movie.art(std::move(elements), kind, *around.style);
		definition->parts.push_back(std::move(part));
	}

	// Takes the surroundings by value, so what is added here holds for this element and its
	// content but not for its siblings.
	void readSpeaking(pugi::xml_node element, Surroundings around)
	{
		const std::string_view kind = element.name();
		const bool isClip = element.attribute("data-name");
		const FrameRuns on = FrameRuns::read(element.attribute("data-on").value());
		around.on = on.within(around.on);
		Place place{readTransform(element.attribute("transform").value()),
			Motion::read(element.attribute("data-move").value(), element.attribute("data-fade").value())};
		lastFrame = std::max({lastFrame, around.on.last(), place.motion.last()});
		// The offset lies inside the element's own transform: with a scale of 2 and an x of 10,
		// the clip moves by 20.
		if (isClip && kind == "use")
			cairo_matrix_translate(
				&place.fixed, number(element.attribute("x").value()), number(element.attribute("y").value()));
		// Art keeps its opacity itself. So does a group of it, which is one piece: a clip path is for it as a whole.
		const bool isArt = !isClip && (kind != "g" || !speaksWithin(element));
		if (!isArt)
			place.opacity = number(element.attribute("opacity").value(), 1);
		around.places.push_back(std::move(place));

		if (isClip) {
			Part part{around.places, around.on};
			part.name = element.attribute("data-name").value();
			part.clip = element;
			part.style = around.style;
			// Only the element's own data-on is asked here, not that of the groups around. Where
			// it limits the clip to certain frames, display has no say.
			part.hidden = on.always() && std::string_view(element.attribute("display").value()) == "none";
			definition->parts.push_back(std::move(part));
		} else if (isArt) {
			addArt({element}, Art::Kind::placed, around);
		} else {
			// The group gets no part of its own. Its place goes into the list of each part inside
			// and multiplies in: a group of opacity 0.5 around a clip of 0.5 leaves 0.25.
			around.style = &movie.styleIn(element, *around.style);
			readContent(element, around);
		}
	}

	/// Whether an element is more than art: a clip, or something that comes, goes or moves.
	static bool speaks(pugi::xml_node element)
	{
		for (const char *name : {"data-name", "data-on", "data-move", "data-fade"})
			if (element.attribute(name))
				return true;
		return speaksWithin(element);
	}

	// Calls speaks() again for each child, so one named clip deep down makes all elements around
	// it speak. References aren't followed: a use without such attributes or children is art,
	// whatever it points to.
	static bool speaksWithin(pugi::xml_node element) { return std::ranges::any_of(element.children(), speaks); }

	const Movie::Content &movie;
	std::shared_ptr<Definition> definition;
	int lastFrame = 1;
};

}

cairo_matrix_t Part::placeAt(int frame) const
{
	// The list runs from the outermost place to the innermost, so it is walked backwards. At each
	// place the motion comes before the fixed transform, because it happens inside it.
	cairo_matrix_t matrix = readTransform("");
	for (auto place = places.rbegin(); place != places.rend(); ++place)
		matrix = matrix * place->motion.placeAt(frame) * place->fixed;
	return matrix;
}

double Part::alphaAt(int frame) const
{
	double alpha = 1;
	for (const Place &place : places)
		alpha *= place.alphaAt(frame);
	return alpha;
}

bool Part::hasFaded(int frame) const
{
	// Only motions count. A place whose fixed opacity is 0 makes alphaAt() return 0, yet the part
	// hasn't faded.
	return std::ranges::any_of(places, [&](const Place &place) { return place.motion.alphaAt(frame) <= 0; });
}

int Definition::frameOf(const std::string &label) const
{
	// The first of several equal labels wins. An unknown one gives 0, which lies before the first
	// frame.
	for (const auto &[name, frame] : labels)
		if (name == label)
			return frame;
	return 0;
}

pugi::xml_node Movie::Content::target(std::string_view reference) const
{
	const auto found = reference.starts_with('#') ? byId.find(std::string(reference.substr(1))) : byId.end();
	return found == byId.end() ? pugi::xml_node() : found->second;
}

const Art::Style &Movie::Content::styleIn(pugi::xml_node element, const Art::Style &around) const
{
	Art::Style style = around;
	for (const pugi::xml_attribute attribute : element.attributes())
		if (const auto *known = vocabulary::attribute(attribute.name()); known && known->isHandedDown)
			style[attribute.name()] = attribute.value();
	// Elements of a set keep their address, so equal styles can be told by their pointer, as the
	// keys of read and instances do.
	return *styles.insert(std::move(style)).first;
}

std::shared_ptr<const Definition> Movie::Content::definition(pugi::xml_node clip, const Art::Style &around) const
{
	// Each use on the way adds its attributes, and those further in replace those further out. A
	// reference that leads nowhere gives a definition of one frame without parts.
	const Art::Style *style = &styleIn(clip, around);
	// An instance of a library clip is that clip.
	while (std::string_view(clip.name()) == "use") {
		clip = target(clip.attribute("href").value());
		if (!clip)
			return std::make_shared<Definition>();
		style = &styleIn(clip, *style);
	}
	// The same clip under two styles is read twice, since its art takes over what is handed down.
	auto &known = read[{clip.hash_value(), style}];
	if (!known)
		known = DefinitionReader(*this).read(clip, *style);
	return known;
}

std::shared_ptr<const Art> Movie::Content::art(
	std::vector<pugi::xml_node> elements, Art::Kind kind, const Art::Style &style) const
{
	const pugi::xml_node first = elements.front();
	// Has to be settled before the elements are moved away below.
	const bool isInstance = elements.size() == 1 && std::string_view(first.name()) == "use" && !first.first_child();
	auto art = std::make_shared<const Art>(*this, std::move(elements), kind, style);
	if (!isInstance)
		return art;
	// Instances that say the same are the same.
	std::string said;
	for (pugi::xml_attribute attribute : first.attributes())
		said += std::string(attribute.name()) + '=' + attribute.value() + '\n';
	// If an equal instance is known, the art just made is dropped for it. The style must come from
	// styleIn(), as its address is part of the key.
	return instances.try_emplace({said, &style}, std::move(art)).first->second;
}

}
