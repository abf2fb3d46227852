#pragma once

#include "movies/sounds/Recording.h"

namespace sounds {

/// One tone of a melody: its pitch in half tones, 69 being the A above middle C.
struct Tone {
	double begins = 0;
	double lasts = 0;
	double pitch = 0;
	double loudness = 1;
	/// From -1, left, to 1, right.
	double pan = 0;
};

// Instruments play a tone into a recording; all times are seconds.

/// The comb of a music box: bright at first, soon only its fundamental.
void musicBox(Recording &recording, const Tone &tone);
/// A plucked string.
void harp(Recording &recording, const Tone &tone);
/// Low strings that come and go slowly.
void strings(Recording &recording, const Tone &tone);
/// A bell from far away.
void bell(Recording &recording, const Tone &tone);
/// A breath of air, dull for 0 and sharp for 1, that swells and fades.
void air(Recording &recording, const Tone &tone, double sharpness);
/// Wood or a latch that is struck.
void knock(Recording &recording, const Tone &tone);

}
