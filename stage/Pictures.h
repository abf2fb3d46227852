#pragma once

#include "stage/PackedRaster.h"
#include "stage/Picture.h"
#include "stage/Workshop.h"

#include <atomic>

namespace stage {

/// A piece of art as it is needed now.
struct Wish {
	std::shared_ptr<const Art> art;
	double scaleX = 1;
	double scaleY = 1;
	/// What of it lies on the screen, in its own places.
	Rect visible;
	std::optional<Glow> glow;
	/// Its edges run into each other.
	bool isSoft = false;
};

/// Has art drawn when it is first needed and keeps the pictures; those not seen for a while are packed, and let go in
/// the end.
class Pictures {
public:
	using Time = Workshop::Time;
	struct Drawn;

	/// How far the picture of what rests may be from its size: no further than the same sum made in another order.
	static constexpr double exact = 1e-6;

	/// How many points the screen has.
	void setScreen(std::size_t points);

	/// Another screen begins. While things move, what changes its size is only stretched at first.
	void startScreen(bool isMoving);
	/// Finds a picture for this screen, or orders it.
	std::shared_ptr<const Drawn> get(const Wish &wish);
	/// Has a picture made for later, when there is time. A likely one is kept as if it had just been seen.
	void prepare(const Wish &wish, bool isLikely);
	/// Finds a picture if there is one, and asks for none.
	std::shared_ptr<const Drawn> known(const Wish &wish) const;

	/// Until all pictures for the screen are there. False when it takes longer than that.
	bool wait(Time patience);

	/// Whether something was stretched that should be drawn anew.
	bool isRough() const { return hasStretched; }
	/// All that isn't on this screen goes at once.
	void keepOnlyScreen();
	/// Packs what was not seen for a while, and lets go of what lies there for longest. Calls off what was ordered for
	/// an earlier screen.
	void letGoOfOld();

	/// What comes out of the workshop.
	struct Made {
		/// Without its points while it is packed.
		std::shared_ptr<const Picture> picture;
		std::shared_ptr<const PackedRaster> packed;
		std::optional<Sketch::Size> size;
		/// How many points it would have needed. Without room for them it is coarser than wished for, or empty.
		double refused = 0;

		void letGoOfPoints();
	};
	struct Drawn {
		std::weak_ptr<const Art> art;
		/// What was wished for.
		double scaleX = 1;
		double scaleY = 1;
		Rect window;
		std::optional<Glow> glow;

		Made made = {};
		std::optional<Workshop::Order<Made>> coming = {};
		unsigned long lastUsed = 0;
		bool wasForScreen = false;
		/// Such as what flew past in the opening: it hardly comes again.
		bool wasOnlyMoving = false;

		bool isReady() const { return made.picture && (made.picture->raster.surface || !made.packed); }
		/// One piece may show in two places, and the second one may have taken it in already.
		bool arrives(Time patience) const { return !coming || coming->isReady(patience); }
		bool isShown() const { return made.picture.use_count() > 1; }
		/// Takes in what has been made meanwhile.
		void receive();
	};

private:
	struct Known {
		std::vector<std::shared_ptr<Drawn>> drawn;
		/// The size that was wanted last.
		double scaleX = 0;
		double scaleY = 0;
	};

	using PointCount = std::shared_ptr<std::atomic<std::size_t>>;

	static Made draw(const Sketch &sketch, std::optional<Sketch::Size> size, const Wish &wish, double mostPoints,
		const PointCount &pointsHeld);
	static Made pack(const Made &made);
	static Made unpack(const Made &made, Sheets &sheets, const PointCount &pointsHeld);

	static std::shared_ptr<Drawn> find(const Known &known, const Wish &wish, double slack);
	std::shared_ptr<Drawn> order(Known &known, const Wish &wish, bool isForScreen);
	void unpackSoon(Drawn &drawn);

	std::map<std::weak_ptr<const Art>, Known, std::owner_less<>> all;
	std::vector<std::shared_ptr<Drawn>> missing;
	std::shared_ptr<Sheets> sheets = std::make_shared<Sheets>();
	std::size_t screen = 1;
	double mostPoints = 0;
	/// Of all pictures that aren't packed; workers count them.
	PointCount pointsHeld = std::make_shared<std::atomic<std::size_t>>(0);
	unsigned long uses = 0;
	/// Those of earlier screens.
	unsigned long usesBefore = 0;
	bool isMoving = false;
	bool hasStretched = false;
	bool hasNew = false;

	Workshop workshop;
};

}
