#include "engine/Slider.h"

namespace engine {

void makeSlider(stage::Clip knob, stage::Rect track, stage::Action moved)
{
	knob.onPress([knob, track, moved] {
		knob.drag(track);
		knob.onEveryFrame(moved);
	});
	knob.onRelease([knob, moved] {
		knob.drop();
		knob.onEveryFrame({});
		moved();
	});
}

}
