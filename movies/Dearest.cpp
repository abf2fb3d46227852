/*
 * Measures how long each labelled scene of the movies in a folder takes to paint, and prints the
 * slowest ones. Each movie gets a stage of its own, is sent from label to label and painted twice
 * at each. The times of all movies go into one list, which is sorted and cut at the end.
 */
#include "movies/Dearest.h"

#include "device/Package.h"
#include "stage/Movie.h"
#include "stage/Painter.h"
#include "stage/Stage.h"

#include <algorithm>
#include <chrono>
#include <ostream>
#include <vector>

namespace movies {

namespace {

struct Cost {
	double milliseconds = 0;
	std::string scene;
};

/// As on a large window, and with nothing of it known yet.
double timeToPaint(stage::Stage &stage)
{
	// The steady clock never jumps when the system time is set, so a difference can't become
	// negative.
	const auto start = std::chrono::steady_clock::now();
	stage::Painter(stage, 1600, 1000).paint();
	return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

void addCosts(const std::filesystem::path &file, std::vector<Cost> &costs)
{
	stage::Stage stage(1);
	// A file that can't be read is taken as empty text.
	const stage::Clip movie = stage.make(stage::Movie::read(device::readWhole(file).value_or("")));
	stage.root().add(movie);
	const stage::Clip scenes = movie["gamecontainer.gameMc"];
	for (const std::string &label : scenes.labels()) {
		scenes.goTo(label);
		// A busy machine makes one look too long, but hardly two.
		const double first = timeToPaint(stage);
		costs.push_back({std::min(first, timeToPaint(stage)), file.stem().string() + ' ' + label});
	}
}

}

void nameDearest(const std::filesystem::path &folder, std::ostream &out)
{
	std::vector<Cost> costs;
	for (const auto &entry : std::filesystem::directory_iterator(folder))
		addCosts(entry.path(), costs);
	std::ranges::sort(costs, std::greater(), &Cost::milliseconds);
	// The smaller number counts, because resizing to 10 outright would fill a list of 3 scenes up
	// with 7 empty ones.
	costs.resize(std::min<std::size_t>(costs.size(), 10));
	for (const Cost &cost : costs)
		out << int(cost.milliseconds) << " ms " << cost.scene << '\n';
}

}
