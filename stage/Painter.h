#pragma once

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
class Painter {
public:
	Painter(Stage &stage, int width, int height);
	~Painter();

	/// The picture is stretched until it is painted anew. False when it has that size already.
	bool resize(int width, int height);
	/// Brings the picture up to date. False when there was nothing to draw.
	bool paint();
	_cairo_surface *picture() const;
	void savePicture(const std::string &file) const;

	/// Takes less room for a picture that was not seen for a while. False when nothing takes too much.
	bool tidy();
	/// Draws ahead a piece of what that frame of the clip will show. False once all of it is ready.
	bool prepare(const Clip &clip, const Frame &frame);

private:
	struct State;
	std::unique_ptr<State> own;
};

}
