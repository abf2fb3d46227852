#pragma once

namespace engine {

/// Cards that lie face down, of which two are turned at a time; a pair stays open.
struct CardPairs {
	int pairs = 0;
	/// How long two cards can be compared.
	double shownMs = 1000;
};

}
