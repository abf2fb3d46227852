/*
 * Drags a knob along its track while pressed, running the action each frame and once more on
 * release.
 */
#include "engine/Slider.h"

namespace engine {

void makeSlider(stage::Clip knob, stage::Rect track, stage::Action moved)
{
	const auto follow = [knob, track, moved] {
		knob.drag(track);
		knob.onEveryFrame(moved);
	};
	knob.onPress(follow, stage::Pointer::arrow);
	knob.onRelease([knob, moved] {
		knob.drop();
		knob.onEveryFrame({});
		moved();
	});
}

}
