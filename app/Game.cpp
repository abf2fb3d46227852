#include "app/Game.h"

#include "device/Package.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <malloc.h>
#include <utility>

namespace app {

using Clock = std::chrono::steady_clock;
using Milliseconds = std::chrono::duration<double, std::milli>;

/// Ends the game's sleep; may be called from any thread.
static void wake()
{
	SDL_Event news = {};
	news.type = SDL_USEREVENT;
	SDL_PushEvent(&news);
}

static void sleep(double milliseconds)
{
	constexpr double longest = 3'600'000;
	SDL_WaitEventTimeout(nullptr, int(std::ceil(std::clamp(milliseconds, 0.0, longest))));
}

Game::Show::Show(std::shared_ptr<stage::Stage> played, device::Window &window)
	: stage(std::move(played)), window(window), painter(*stage, window.width(), window.height())
{
}

void Game::Show::advance()
{
	const auto now = Clock::now();
	const Milliseconds sinceThen = now - seen;
	seen = now;
	stage->advance(sinceThen.count());
}

double Game::Show::untilPicture() const
{
	constexpr double leastBetween = 1000 / 75.0;
	return leastBetween - Milliseconds(Clock::now() - drawn).count();
}

double Game::Show::untilNext() const
{
	return owesPicture() ? std::min(untilPicture(), stage->untilNext()) : stage->untilNext();
}

void Game::Show::draw(stage::Painter::Time patience)
{
	isLate = untilPicture() > 0;
	const bool isResized = painter.resize(window.width(), window.height());
	// What was drawn ahead has the old size.
	if (isResized)
		next.clear();
	if (isResized || window.lacksPicture())
		window.show(painter.picture());
	if (isLate || !painter.paint(patience))
		return;
	window.show(painter.picture());
	drawn = Clock::now();
	nextIsKnown = false;
}

/// A thing that bears the name of a scene leads there, what lies on top first: that is how one goes to another room.
/// Where nothing does, any scene may follow.
void Game::Show::findNext(const stage::Clip &shown, std::vector<Scene> &scenes)
{
	const std::vector<std::string> labels = shown.labels();
	const std::vector<stage::Clip> children = shown.children();
	const std::size_t before = scenes.size();
	for (auto child = children.rbegin(); child != children.rend(); ++child) {
		if (!child->visible())
			continue;
		if (std::find(labels.begin(), labels.end(), child->name()) != labels.end())
			scenes.push_back({shown, child->name()});
		findNext(*child, scenes);
	}
	if (scenes.size() == before && !children.empty())
		for (const std::string &label : labels)
			scenes.push_back({shown, label, false});
}

bool Game::Show::drawAhead(const engine::LevelEngine *level)
{
	painter.tidy();
	if (!std::exchange(nextIsKnown, true)) {
		std::vector<Scene> scenes;
		if (level) {
			const auto [clip, scene] = level->wayBack();
			scenes.push_back({clip, scene});
			// What was drawn ahead doesn't show what was done since.
			if (std::exchange(steps, level->stepsDone()) != level->stepsDone())
				next.clear();
		}
		findNext(stage->root(), scenes);
		if (std::exchange(next, scenes) != scenes)
			ordered = 0;
	}
	if (ordered == next.size())
		return false;
	const Scene &scene = next[ordered++];
	painter.prepare(scene.clip, scene.label, scene.isLikely, [level](const stage::Clip &ghost) {
		if (level)
			level->showDoneIn(ghost);
	});
	return true;
}

static std::shared_ptr<const stage::Movie> readSplash()
{
	return stage::Movie::read(device::readWhole(device::packageFolder() / "splash.svg").value_or(""));
}

Game::Game(const std::filesystem::path &home)
	: window("Brinmoor"), machine(home, wake), scenes(std::make_shared<stage::Stage>()),
	  splash(scenes->make(readSplash()))
{
	// Threads that draw would each keep a heap of their own, with sheets at hand that add up to many megabytes.
	mallopt(M_ARENA_MAX, 2);
	// Pictures go back to the system as soon as nobody needs them.
	mallopt(M_MMAP_THRESHOLD, 256 << 10);
	scenes->root().add(splash);
	show.emplace(scenes, window);
	show->draw(stage::Painter::forever);
}

void Game::start()
{
	app.emplace(*scenes, machine, Settings::read(machine.files()));
	splash.discard();
	machine.videos().setFilm(app->appMovie());
	showIcon();
}

void Game::showIcon()
{
	stage::Stage sheet;
	sheet.root().add(sheet.make(app->appMovie(), "icon"));
	stage::Painter painter(sheet, 128, 128);
	painter.paint();
	window.setIcon(painter.picture());
}

void Game::turn(double longestSleep)
{
	if (!app)
		start();
	constexpr double longEnoughToDraw = 100;
	const double free = std::min(show->untilNext(), machine.untilIdle());
	const bool mayDrawAhead = free > longEnoughToDraw && show->stage == scenes;
	const bool busy =
		SDL_HasEvents(SDL_FIRSTEVENT, SDL_LASTEVENT) || (mayDrawAhead && show->drawAhead(app->currentGame()));
	if (!busy)
		sleep(std::min(free, longestSleep));
	show->advance();
	SDL_Event event;
	while (SDL_PollEvent(&event)) {
		machine.handle(event);
		window.handle(event, *show->stage);
	}
	machine.deliver();

	// The game stands still behind a film.
	const auto film = machine.videos().running();
	const auto &onTop = film ? film : scenes;
	if (show->stage != onTop)
		show.emplace(onTop, window);
	// Touches are answered even while something takes long to draw.
	constexpr stage::Painter::Time patience{50};
	show->draw(patience);
	window.showPointer(*show->stage);
}

}
