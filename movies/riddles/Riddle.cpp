/*
 * Wraps the work of a riddle so that its failures come out as messages that name the lock, and
 * holds the checks on a lock and its answer. The constructor in the header runs the checks and the
 * telling through suit when the picture is made, and the drawing through it again later.
 */
#include "movies/riddles/Riddle.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

void Riddle::suit(const Lock &lock, const std::function<void()> &work)
{
	const std::string others = " levels/README.md says which riddles suit which locks.";
	try {
		work();
	} catch (const std::runtime_error &error) {
		const std::string said = error.what();
		// The checks below name the scene themselves, so it is added only for errors that leave it
		// out.
		const bool saysWhere = said.find(lock.scene) != said.npos;
		throw std::runtime_error(
			said + (saysWhere ? "" : " This is said of the riddle for " + lock.scene + '.') + others);
	} catch (const std::exception &) {
		// It looked up what goes with a face, and found nothing: the library's own words would help nobody.
		throw std::runtime_error("This riddle has nothing to say of some faces of " + lock.scene + '.' + others);
	}
}

void Riddle::checkFaces(const Lock &lock, int count)
{
	if (int(lock.faces.size()) != count)
		throw std::runtime_error(lock.scene + " has " + std::to_string(lock.faces.size()) +
								 " faces, but this riddle tells of " + std::to_string(count) + '.');
}

/// Who knows a single face knows all.
void Riddle::checkLength(const Lock &lock)
{
	if (lock.length() < 2)
		throw std::runtime_error(
			lock.scene + " opens by a single face, which leaves nothing to find out: its clue needs no riddle.");
}

void Riddle::check(Answers readings, const Lock &lock)
{
	// std::unique drops only equal neighbours, so without sorting an answer reached twice could
	// count as two.
	std::ranges::sort(readings);
	readings.erase(std::unique(readings.begin(), readings.end()), readings.end());
	if (!std::ranges::count(readings, lock.answer))
		throw std::runtime_error("Whoever understands the clue of " + lock.scene + " can't come to its answer.");
	if (readings.size() > 1)
		throw std::runtime_error(
			"The clue of " + lock.scene + " leaves " + std::to_string(readings.size()) + " answers to choose from.");
}

}
