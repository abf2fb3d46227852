#pragma once

#include "stage/Clock.h"
#include "stage/Finger.h"
#include "stage/Node.h"

#include <deque>
#include <set>

namespace stage {

/// Everything that a stage keeps while it plays.
struct Stage::State {
	explicit State(unsigned seed);

	/// Something that happens on the stage. What it leads to, such as hooks of the frames it shows, follows once the
	/// outermost turn has ended.
	class Turn {
	public:
		explicit Turn(State &state) : state(state) { ++state.turns; }
		/// Throws what a hook throws.
		~Turn() noexcept(false);
		Turn(const Turn &) = delete;
		Turn &operator=(const Turn &) = delete;

	private:
		State &state;
	};

	void run(const std::shared_ptr<const Action> &action);
	/// A frame with a hook has come to be shown.
	void shown(Node &node);

	/// Code has asked for something that the movie lacks.
	void miss(const std::string &what);

	std::shared_ptr<Node> root;
	/// Clips that were made or taken off and may come back.
	std::vector<std::shared_ptr<Node>> wings;
	std::string preferredLabel;
	Clock clock{*this};
	Finger finger{*this};
	std::mt19937 chance;
	/// Grows with everything that may change the picture.
	unsigned long changes = 1;
	std::function<void(const std::string &what)> tellMissing;

private:
	void runHooks();

	struct Showing {
		std::weak_ptr<Node> node;
		unsigned number;
	};
	std::deque<Showing> showings;
	std::set<std::string> missed;
	int turns = 0;
};

}
