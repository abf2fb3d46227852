#include "app/LevelLoader.h"

#include "device/Movies.h"
#include "engine/MovieCheck.h"
#include "levels/Levels.h"

#include <algorithm>
#include <iostream>
#include <utility>

namespace app {

/// So long nobody minds to wait while nothing moves.
static constexpr double patienceMs = 10'000;

LevelLoader::LevelLoader(device::Device &device, std::string srcUrl, stage::Clip app, Events events)
	: device(device), srcUrl(std::move(srcUrl)), app(std::move(app)), events(std::move(events))
{
}

void LevelLoader::loadGraphics(int level)
{
	this->level = level;
	const std::string name = "velto" + std::to_string(level) + ".svg";
	const bool isPackaged = level == 1 || srcUrl.empty();
	removeloader();
	screen().show();
	screen()["reset_btn"].onPress([this, level] { loadGraphics(level); });
	screen()["Homebtn"].onPress([this] { mchomefun(); });
	showProgress(0, 0);
	offerWayOut(!isPackaged && !device.network().connected());

	expectProgress();
	if (isPackaged)
		return graphicsLoaded(device.packaged("Asset/" + name).value_or(""));
	transfer = device.http().get(
		srcUrl + name, {.progress = [this](auto loaded, auto total) { loaderOnProgress(loaded, total); },
						   .done = [this](std::string document) { graphicsLoaded(std::move(document)); },
						   .failed = [this](int code) { ErrorOnLoading(std::to_string(code)); }});
}

void LevelLoader::removeloader()
{
	transfer.reset();
	waiting.cancel();
}

void LevelLoader::loaderOnProgress(std::int64_t loaded, std::int64_t total)
{
	const std::string before = screen()["txtInfo"].text();
	showProgress(loaded, total);
	// A few bytes that nobody sees are no progress.
	if (screen()["txtInfo"].text() != before)
		expectProgress();
	offerWayOut(standsStill || !device.network().connected());
}

/// Neither a server that falls silent or crawls nor a movie that takes long keeps anybody waiting for good.
void LevelLoader::expectProgress()
{
	standsStill = false;
	waiting.cancel();
	waiting = screen().after(patienceMs, [this] {
		standsStill = true;
		offerWayOut(true);
	});
}

void LevelLoader::showProgress(std::int64_t loaded, std::int64_t total)
{
	// A server may say any number.
	const int percent = total > 0 ? int(std::clamp(100.0 * double(loaded) / double(total) + 0.5, 0.0, 100.0)) : 0;
	const bool sizeIsUnknown = total <= 0 && loaded > 0;
	screen()["txtInfo"].setText(sizeIsUnknown ? std::to_string(loaded / 1024) + " KB" : std::to_string(percent) + "%");
	screen()["LoaderBar"].goTo(std::max(1, percent));
}

void LevelLoader::graphicsLoaded(std::string document)
{
	showProgress(1, 1);
	const engine::Level &table = levels::level(level);
	transfer = device.movies().open(
		std::move(document), {.check = [&table](const auto &movie) { engine::checkMovie(table, movie); },
								 .opened = [this](const auto &movie) { show(movie); },
								 .refused = [this](const std::string &fault) { refuse(fault); }});
}

void LevelLoader::show(const std::shared_ptr<const stage::Movie> &movie)
{
	removeloader();
	screen().hide();
	events.loaded(movie);
}

void LevelLoader::refuse(const std::string &fault)
{
	std::cerr << "Level " << level << " can't be played. " << fault << '\n';
	ErrorOnLoading();
}

void LevelLoader::ErrorOnLoading(const std::string &code)
{
	removeloader();
	screen()["txtInfo"].setText("Error On Loading" + code);
	offerWayOut(true);
}

void LevelLoader::mchomefun()
{
	removeloader();
	screen().hide();
	events.home();
}

void LevelLoader::offerWayOut(bool offer)
{
	for (const char *part : {"Stxt", "reset_btn", "Homebtn"})
		screen()[part].show(offer);
}

}
