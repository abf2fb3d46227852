#include "engine/Dial.h"

#include <algorithm>
#include <cmath>

namespace engine {

static void turn(stage::Clip dial, int faces)
{
	const int count = dial.frames() - 1;
	dial.goTo(((dial.frame() - 1 + faces) % count + count) % count + 1);
}

void makeDial(const stage::Stage &stage, stage::Clip dial, stage::Action turned)
{
	struct Roll {
		double from = 0;
		bool hasTurned = false;
	};
	const auto roll = std::make_shared<Roll>();
	// Faces differ in height. The same place has to turn the dial the same way, whatever it shows.
	const double belowMiddle = 0.18 * dial.bounds().height;
	dial.onPress([=, &stage] {
		*roll = {stage.finger().y};
		// A small push is enough for the next face. Then it is so far that a flick doesn't pass the one that is wanted.
		constexpr double push = 12;
		const double face = std::max(24.0, 0.6 * dial.bounds().height);
		dial.onEveryFrame([=, &stage] {
			const double down = stage.finger().y - roll->from;
			if (std::abs(down) < (roll->hasTurned ? face : push))
				return;
			turn(dial, down < 0 ? 1 : -1);
			*roll = {stage.finger().y, true};
			turned();
		});
	});
	dial.onRelease([dial] { dial.onEveryFrame({}); });
	dial.onTap([=, &stage] {
		if (roll->hasTurned)
			return;
		// A face may stick out of its dial, so the middle is where that stands.
		const double middle = dial.toStage(dial.at()).y;
		const bool isBelow = stage.finger().y > middle + belowMiddle;
		turn(dial, isBelow ? -1 : 1);
		turned();
	});
}

void stopDial(stage::Clip dial)
{
	dial.onPress(nullptr);
	dial.onTap(nullptr);
}

}
