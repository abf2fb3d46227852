#include "engine/Dial.h"

#include <algorithm>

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
	dial.onPress([=, &stage] {
		*roll = {stage.finger().y};
		// Far enough that no touch turns it by mistake, and that a flick doesn't pass the face that is wanted.
		const double face = std::max(24.0, 0.6 * dial.bounds().height);
		dial.onEveryFrame([=, &stage] {
			const int down = int((stage.finger().y - roll->from) / face);
			if (down == 0)
				return;
			turn(dial, -down);
			*roll = {roll->from + down * face, true};
			turned();
		});
	});
	dial.onRelease([dial] { dial.onEveryFrame({}); });
	dial.onTap([=, &stage] {
		if (roll->hasTurned)
			return;
		const stage::Rect shown = dial.bounds();
		const bool isBelow = stage.finger().y > shown.y + 0.7 * shown.height;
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
