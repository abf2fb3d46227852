#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <string>

struct _cairo_surface;

namespace stage {

class Clip;
class Frame;
class Stage;

/// Draws a stage, and only what has changed on it.
///
/// Pieces of art are drawn once at the size of the screen and kept while they are in use; those not seen for long are
/// let go. What a player is likely to see next can be made ready while nothing else happens.
///
/// This is the way of a drawing to the screen: an Art, which is a piece of a movie, writes itself down as a Sketch, so
/// that any thread can draw it. What comes of that is a Raster, the mere points, and a Picture knows at what size they
/// show which part of the art. Pictures has them made and keeps them, each as a PackedRaster while nobody sees it, and
/// the Painter lays them on each other.
class Painter {
public:
	using Time = std::chrono::milliseconds;
	static constexpr Time forever = std::chrono::years(1);

	Painter(Stage &stage, int width, int height);
	~Painter();

	/// The picture is stretched until it is painted anew. False when it is meant for that size already. It stays
	/// smaller than a huge window, which is to stretch it.
	bool resize(int width, int height);
	/// Brings the picture up to date. False when nothing has changed, or when something can't be drawn that soon: then
	/// the old picture stays for now.
	bool paint(Time patience = forever);
	/// Whether the picture is still owed.
	bool isWaiting() const;
	_cairo_surface *picture() const;
	void savePicture(const std::string &file) const;

	/// Makes room, which otherwise happens before the next picture.
	void tidy();
	/// Has drawn, while nothing else happens, what that frame of the clip will show. A double of the clip shows it
	/// behind the scenes, and is dressed as code will have it then. A likely one is kept as if it had just been seen.
	void prepare(
		const Clip &clip, const Frame &frame, bool isLikely, const std::function<void(const Clip &ghost)> &dress);

private:
	struct State;
	std::unique_ptr<State> own;
};

}
