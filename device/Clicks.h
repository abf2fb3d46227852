#pragma once

#include "stage/Clip.h"

#include <optional>

namespace device {

/// Tells what players mean from what a double click does by itself.
///
/// Its second click is meant for what the first one has reached, and not for what has come to lie there since. But who
/// goes on clicking means it: never are two clicks in a row lost.
class Clicks {
public:
	/// Whether a click on that clip counts, which may have come right after another in the same place.
	bool count(const stage::Clip &touched, bool isAgain);

private:
	/// What a click has reached, as it was then.
	struct Target {
		explicit Target(const stage::Clip &clip) : clip(clip), around(clip.parent()), bounds(clip.bounds()) {}
		bool standsFor(const Target &other) const;

		stage::Clip clip;
		stage::Clip around;
		stage::Rect bounds;
	};

	/// By the last click that counted, if there was anything.
	std::optional<Target> reached;
	bool lastWasLost = false;
};

}
