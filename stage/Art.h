#pragma once

#include "stage/Movie.h"
#include "stage/Sketch.h"

#include <map>
#include <optional>
#include <pugixml.hpp>

namespace stage {

/// A piece of drawing that always appears as a whole.
class Art {
public:
	/// What fill, colour and lettering the groups around it hand down.
	using Style = std::map<std::string, std::string>;

	enum class Kind {
		drawing,
		/// Its own transform is kept by whoever places it.
		placed,
		text,
	};

	Art(const Movie::Content &movie, std::vector<pugi::xml_node> elements, Kind kind, const Style &style);

	/// The same text field with other words.
	std::shared_ptr<Art> saying(const std::string &words) const;
	std::string words() const;

	/// What it is drawn from.
	Sketch sketch() const;
	/// Who draws it finds out how large it is.
	const std::optional<Sketch::Size> &knownSize() const { return measured; }
	void setSize(const Sketch::Size &size) const { measured = size; }

	/// The box around all that is drawn.
	const Rect &box() const { return size().box; }
	/// All that is drawn, as if nothing of it were transparent: a byte a point, above `solid` where something is.
	const Raster &shape() const;
	static constexpr unsigned char solid = 64;
	/// Whether the art has its shape at that place, however transparent it is.
	bool covers(Point place) const;

private:
	std::string referredTo(const std::string &piece) const;
	const Sketch::Size &size() const;

	const Movie::Content &movie;
	std::vector<pugi::xml_node> elements;
	Kind kind;
	/// The same for all that lies in a group.
	const Style &style;
	std::optional<std::string> otherWords;
	mutable std::optional<Sketch::Size> measured;
	mutable std::optional<Raster> shapeDrawn;
};

}
