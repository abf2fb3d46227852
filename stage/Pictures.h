#pragma once

#include "stage/PackedRaster.h"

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

/// Draws art when it is first needed and keeps the pictures; those not seen for a while are packed, and let go in the
/// end.
///
/// What was seen, what was only drawn ahead and what is packed have room of their own, so that none pushes out another.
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
	/// Makes room while players look at a new picture; packing waits for a quiet moment unless it becomes too much.
	void letGoOfOld();
	/// Packs one picture that was not seen for a while. False once there is room enough.
	bool packOne();

private:
	struct Drawn {
		std::optional<Glow> glow;
		/// Without its points while it is packed.
		std::shared_ptr<const Picture> picture;
		std::optional<PackedRaster> packed = {};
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

	static std::size_t sizeOf(const Drawn &drawn)
	{
		return drawn.packed ? drawn.packed->size() : drawn.picture->size();
	}
	Room &roomOf(const Drawn &drawn) { return drawn.packed ? packed : drawn.wasSeen ? seen : unseen; }
	void enter(const Drawn &drawn) { roomOf(drawn).held += sizeOf(drawn); }
	void leave(const Drawn &drawn) { roomOf(drawn).held -= sizeOf(drawn); }
	void pack(Drawn &drawn);
	void unpack(Drawn &drawn);
	void letGoOfSizes(Known &known);
	/// What was not used for longest in that room, and where it is kept; nothing while all of it shows.
	std::pair<std::vector<Drawn> *, std::size_t> oldestIn(const Room &room);
	void letGoOfOldest(Room &room);
	static Drawn *find(Known &known, const Wish &wish, double slack);
	std::shared_ptr<const Picture> draw(const Wish &wish, bool isOnTheWay);

	std::map<std::weak_ptr<const Art>, Known, std::owner_less<>> all;
	Room seen;
	Room unseen;
	Room packed;
	std::size_t drawnAhead = 0;
	std::size_t drawnForScreen = 0;
	unsigned long uses = 0;
	bool isForScreen = true;
	bool isMoving = false;
	bool hasStretched = false;
	bool mayDraw = true;
};

}
