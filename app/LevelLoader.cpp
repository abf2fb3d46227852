#include "app/LevelLoader.h"

#include "levels/Levels.h"

#include <algorithm>
#include <iostream>
#include <utility>

namespace app {

/// So long nobody minds to wait while nothing moves.
static constexpr double patienceMs = 10'000;
/// So long it takes until the loading screen has been drawn.
static constexpr double pictureMs = 25;

static std::string nameOf(int level)
{
	return "velto" + std::to_string(level);
}

std::vector<std::string> scenesOf(const engine::Level &level)
{
	std::vector<std::string> scenes = {"add", "start", "game"};
	for (const engine::Row &row : level.rows) {
		if (!row.room.empty() && std::ranges::find(scenes, row.room) == scenes.end())
			scenes.push_back(row.room);
		scenes.push_back(row.scene);
	}
	for (const int challenge : {61, 62})
		if (level.guardOf(challenge))
			scenes.push_back("zoom" + std::to_string(challenge));
	scenes.emplace_back("cong");
	return scenes;
}

LevelLoader::LevelLoader(
	stage::Stage &stage, device::Device &device, std::string srcUrl, stage::Clip app, Events events)
	: stage(stage), device(device), srcUrl(std::move(srcUrl)), app(std::move(app)), events(std::move(events))
{
}

void LevelLoader::loadGraphics(int level)
{
	this->level = level;
	const std::string name = nameOf(level) + ".svg";
	const bool isPackaged = level == 1 || srcUrl.empty();
	removeloader();
	screen().show();
	screen()["reset_btn"].onPress([this, level] { loadGraphics(level); });
	screen()["Homebtn"].onPress([this] { mchomefun(); });
	showProgress(0, 0);
	offerWayOut(!isPackaged && !device.network().connected());

	if (isPackaged) {
		waiting = screen().after(pictureMs, [this, name] { unpack("Asset/" + name); });
		return;
	}
	expectProgress();
	transfer = device.http().get(
		srcUrl + name, {.progress = [this](auto loaded, auto total) { loaderOnProgress(loaded, total); },
						   .done = [this](const std::string &document) { graphicsLoaded(document); },
						   .failed = [this](int code) { ErrorOnLoading(std::to_string(code)); }});
}

void LevelLoader::unpack(const std::string &path)
{
	const std::string document = device.packaged(path).value_or("");
	showProgress(1, 1);
	waiting = screen().after(pictureMs, [this, document] { graphicsLoaded(document); });
}

void LevelLoader::removeloader()
{
	transfer.reset();
	waiting.cancel();
}

void LevelLoader::loaderOnProgress(std::int64_t loaded, std::int64_t total)
{
	showProgress(loaded, total);
	offerWayOut(!device.network().connected());
	expectProgress();
}

/// A server that falls silent keeps nobody waiting for good.
void LevelLoader::expectProgress()
{
	waiting.cancel();
	waiting = screen().after(patienceMs, [this] { offerWayOut(true); });
}

void LevelLoader::showProgress(std::int64_t loaded, std::int64_t total)
{
	// A server may say any number.
	const int percent = total > 0 ? int(std::clamp(100.0 * double(loaded) / double(total) + 0.5, 0.0, 100.0)) : 0;
	const bool sizeIsUnknown = total <= 0 && loaded > 0;
	screen()["txtInfo"].setText(sizeIsUnknown ? std::to_string(loaded / 1024) + " KB" : std::to_string(percent) + "%");
	screen()["LoaderBar"].goTo(std::max(1, percent));
}

void LevelLoader::graphicsLoaded(const std::string &document)
{
	removeloader();
	LoadedLevel loaded;
	try {
		loaded = read(document);
		events.loaded(loaded);
	} catch (const stage::MovieError &error) {
		loaded.clip.discard();
		std::cerr << "Level " << level << " can't be played. " << error.what() << '\n';
		ErrorOnLoading();
		return;
	}
	screen().hide();
}

/// Throws a MovieError when the document is no movie of this level, or lacks a scene that the level leads to.
LoadedLevel LevelLoader::read(const std::string &document) const
{
	const auto movie = stage::Movie::read(document);
	const LoadedLevel loaded = {&levels::level(level), movie, stage.make(movie)};
	const auto has = [](const stage::Clip &clip, const std::string &label) {
		const auto labels = clip.labels();
		return std::ranges::find(labels, label) != labels.end();
	};
	std::string fault;
	if (!has(loaded.clip["gamecontainer"], nameOf(level)))
		fault = "It is the movie of something else.";
	for (const std::string &scene : scenesOf(*loaded.table))
		if (fault.empty() && !has(loaded.gameMc(), scene))
			fault = "It lacks the scene " + scene + '.';
	if (fault.empty())
		return loaded;
	loaded.clip.discard();
	throw stage::MovieError(fault);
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
