#pragma once

#include "stage/Art.h"

namespace stage {

/// A piece of art, or the halo around it, in pixels of the screen.
struct Picture {
	Raster raster;
	double scaleX = 1;
	double scaleY = 1;
	/// The part of the art that was drawn, in its own places.
	Rect window = {};
	bool isWhole = true;

	std::size_t size() const { return std::size_t(raster.width) * raster.height * 4; }
};

/// A piece of art as it is needed now.
struct Wish {
	std::shared_ptr<const Art> art;
	double scaleX = 1;
	double scaleY = 1;
	/// What of it lies on the screen, in its own places.
	Rect visible;
	std::optional<Glow> glow;
};

/// Draws art when it is first needed and keeps the pictures; those not seen for long are let go.
///
/// What was seen and what was only drawn ahead have room of their own, so that neither pushes out the other.
class Pictures {
public:
	void setBudget(std::size_t bytes);

	/// From now on pictures are for the screen. While things move, what changes its size is only stretched at first.
	void startScreen(bool isMoving);
	/// From now on pictures are for later, and only one more of them is drawn.
	void startAhead();
	/// None where nothing more may be drawn.
	std::shared_ptr<const Picture> get(const Wish &wish);

	/// Whether something was stretched that should be drawn anew.
	bool isRough() const { return hasStretched; }
	bool hasDrawnAhead() const { return !isForScreen && !mayDraw; }
	/// Drawing ahead has an end, or pieces would push each other out forever.
	bool isFull() const { return drawnAhead > unseen.budget; }
	void letGoOfOld();

private:
	struct Drawn {
		std::optional<Glow> glow;
		std::shared_ptr<const Picture> picture;
		unsigned long lastUsed = 0;
		bool wasSeen = false;
		/// Such as what flew past in the opening: it hardly comes again.
		bool wasOnlyMoving = false;
	};
	struct Known {
		std::vector<Drawn> drawn;
		/// The size that was wanted last.
		double scaleX = 0;
		double scaleY = 0;
	};

	struct Room {
		std::size_t budget = 0;
		std::size_t held = 0;
	};

	Room &roomOf(const Drawn &drawn) { return drawn.wasSeen ? seen : unseen; }
	void letGoOfSizes(Known &known);
	void letGoOfOldest(bool wasSeen);
	static Drawn *find(Known &known, const Wish &wish, double slack);
	std::shared_ptr<const Picture> draw(const Wish &wish, bool isOnTheWay);

	std::map<std::weak_ptr<const Art>, Known, std::owner_less<>> all;
	Room seen;
	Room unseen;
	std::size_t drawnAhead = 0;
	unsigned long uses = 0;
	bool isForScreen = true;
	bool isMoving = false;
	bool hasStretched = false;
	bool mayDraw = true;
};

}
