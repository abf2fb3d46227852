/*
 * Feeds made-up SDL events to a Machine and compares what it reports, kept as one string of words
 * in the order they came. Lifecycle tests note background, idle, exiting and keys; film tests note
 * the steps of an advert from loading to dismissal. Page openings, idleness and film events are
 * expected only after deliver, so the tests call it before they look.
 */
#include "device/Machine.h"
#include "stage/Movie.h"
#include "stage/Stage.h"

#include <SDL.h>
#include <cstdlib>
#include <gtest/gtest.h>

/// This machine without a window: what the player and the system do to the window is told to it.
class MachineTest : public testing::Test {
protected:
	void SetUp() override
	{
		// Each callback appends its own word, so the order and the number of calls both show in
		// one comparison.
		const auto note = [this](const char *event) { return [this, event] { events += event; }; };
		machine.lifecycle() = {.background = note("background "),
			.idle = note("idle "),
			.exiting = note("exiting "),
			.key = [this](device::Lifecycle::Key key) {
				events += key == device::Lifecycle::Key::back ? "back " : "key ";
				return true;
			}};
	}
	void TearDown() override { std::filesystem::remove_all(home); }

	void window(SDL_WindowEventID what)
	{
		SDL_Event event = {};
		event.type = SDL_WINDOWEVENT;
		event.window.event = what;
		machine.handle(event);
	}
	void press(SDL_Keycode key, bool repeat = false)
	{
		SDL_Event event = {};
		event.type = SDL_KEYDOWN;
		event.key.keysym.sym = key;
		event.key.repeat = repeat;
		machine.handle(event);
	}

	// Stands before the machine because members are built in the order they are declared, and the
	// machine is given this path.
	const std::filesystem::path home = std::filesystem::path(testing::TempDir()) / ("home-" + std::to_string(getpid()));
	device::Machine machine{home, [] {}};
	std::string events;
};

TEST_F(MachineTest, TellsTheAppOfItsLife)
{
	window(SDL_WINDOWEVENT_FOCUS_LOST);
	window(SDL_WINDOWEVENT_LEAVE);
	EXPECT_EQ(events, "") << "Who looks at another window for a moment still sees the game";
	window(SDL_WINDOWEVENT_MINIMIZED);
	// Escape and the back key each give "back", and the letter gives "key". The repeated Escape
	// and F11 add nothing to the expected string.
	press(SDLK_ESCAPE);
	press(SDLK_ESCAPE, true);
	press(SDLK_AC_BACK);
	press(SDLK_a);
	press(SDLK_F11);
	EXPECT_FALSE(machine.hasQuit());

	SDL_Event close = {};
	close.type = SDL_QUIT;
	machine.handle(close);
	EXPECT_EQ(events, "background back back key exiting ");
	EXPECT_TRUE(machine.hasQuit());
}

TEST_F(MachineTest, LeavesTheGameForAPageThatOpens)
{
	const std::string path = std::getenv("PATH");
	// PATH now leads only to the home folder, where there is no xdg-open yet, so the first link
	// can't open.
	setenv("PATH", home.c_str(), 1);
	const auto follow = [this](const char *link) {
		machine.browser().open(link);
		EXPECT_EQ(events, "") << "Whoever opens it may still have something to do";
		// The second call must add nothing: one opened page sends the game to the background once.
		machine.deliver();
		machine.deliver();
		return std::exchange(events, "");
	};
	EXPECT_EQ(follow("https://brinmoor.example/"), "") << "There is no browser";
	std::filesystem::create_directories(home);
	// A helper that succeeds and shows nothing. The file link is still refused, though a browser
	// is there now.
	std::filesystem::create_symlink("/bin/true", home / "xdg-open");
	EXPECT_EQ(follow("file:///etc/passwd"), "");
	EXPECT_EQ(follow("https://brinmoor.example/"), "background ");
	setenv("PATH", path.c_str(), 1);
}

TEST_F(MachineTest, CountsAPlayerAsGoneOnlyOnce)
{
	machine.deliver();
	EXPECT_EQ(events, "");
	EXPECT_GT(machine.untilIdle(), 50'000);

	// With no seconds allowed the player counts as gone at the next deliver. The one after must
	// not say so again until a key or the wheel shows that somebody is back.
	machine.lifecycle().idleSeconds = 0;
	machine.deliver();
	machine.deliver();
	EXPECT_EQ(events, "idle ");
	press(SDLK_a);
	machine.deliver();
	EXPECT_EQ(events, "idle key idle ");
	SDL_Event scrolled = {};
	scrolled.type = SDL_MOUSEWHEEL;
	machine.handle(scrolled);
	machine.deliver();
	EXPECT_EQ(events, "idle key idle idle ") << "Whoever scrolls is there";
}

/// A film of ten frames in place of the real one.
class FilmTest : public MachineTest {
protected:
	// Doesn't call the SetUp of the base, so lifecycle events aren't noted and the string holds
	// only what the film reports.
	void SetUp() override
	{
		machine.videos().setFilm(stage::Movie::read(R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 500">
			<defs><g id="advert">
				<g data-name="film" data-frames="10" data-labels="watched:10" data-play="yes"><rect width="9" height="9"/></g>
				<g data-name="closebtn"><rect x="700" width="100" height="100"/></g>
			</g></defs></svg>)"));
		const auto note = [this](const char *event) { return [this, event] { events += event; }; };
		machine.videos().setUp("unit", {.initialised = note("initialised "),
										   .loaded = note("loaded "),
										   .shown = note("shown "),
										   .reward = note("reward "),
										   .dismissed = note("dismissed ")});
		machine.videos().load();
		machine.videos().show();
		machine.deliver();
	}

	void watch(int frames)
	{
		// One frame at a time: 20 steps go well past the tenth frame, which is labelled "watched",
		// and 5 stop before it.
		for (int frame = 0; frame < frames; ++frame)
			machine.videos().running()->advance(1000 / stage::Stage::frameRate);
		machine.deliver();
	}
	void close()
	{
		// The close button covers 700 to 800 across and 0 to 100 down, so this is its middle.
		machine.videos().running()->press({750, 50});
		machine.videos().running()->release({750, 50});
		machine.deliver();
		EXPECT_FALSE(machine.videos().running());
	}
};

TEST_F(FilmTest, PaysOnceWhenItWasWatchedToItsEnd)
{
	watch(20);
	close();
	EXPECT_EQ(events, "initialised loaded shown reward dismissed ");
}

TEST_F(FilmTest, PaysNothingWhenItIsClosedBefore)
{
	watch(5);
	close();
	EXPECT_EQ(events, "initialised loaded shown dismissed ");
}
