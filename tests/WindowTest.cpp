#include "device/Window.h"
#include "stage/Movie.h"
#include "stage/Stage.h"

#include <SDL.h>
#include <cstdlib>
#include <gtest/gtest.h>
#include <utility>

/// Two rooms in a window that nobody sees, with an arrow in the same place of each. Where a lid lies in one, a find
/// lies in the other. Every tap leads to the other room.
class WindowTest : public testing::Test {
protected:
	WindowTest()
	{
		const stage::Clip movie = theatre.make(stage::Movie::read(R"(
			<svg xmlns="http://www.w3.org/2000/svg"><g data-name="rooms" data-frames="2">
				<g data-on="1"><g data-name="lid"><rect width="100" height="100"/></g></g>
				<g data-on="1"><g data-name="room2"><rect x="400" width="100" height="100"/></g></g>
				<g data-on="2"><g data-name="find"><rect width="50" height="100" x="25"/></g></g>
				<g data-on="2"><g data-name="room1"><rect x="400" width="100" height="100"/></g></g>
			</g></svg>)"));
		theatre.root().add(movie);
		rooms = movie["rooms"];
		rooms.onTap([this](const stage::Touch &touch) {
			heard += touch.target.name() + ' ';
			rooms.goTo(rooms.frame() == 1 ? 2 : 1);
		});
	}

	static const char *withoutScreen()
	{
		setenv("SDL_VIDEODRIVER", "dummy", 1);
		return "Rooms";
	}

	/// The system counts the clicks that follow each other quickly in one place.
	void button(SDL_EventType type, double x, int clicks = 1)
	{
		SDL_Event event = {};
		event.type = type;
		event.button.button = SDL_BUTTON_LEFT;
		event.button.clicks = clicks;
		event.button.x = int(x * window.width() / stage::Stage::width);
		event.button.y = 10;
		window.handle(event, theatre);
	}
	/// Fingers are told apart by their number.
	void finger(SDL_EventType type, int number, double x, int milliseconds = 0)
	{
		SDL_Event event = {};
		event.type = type;
		event.tfinger.fingerId = number;
		event.tfinger.timestamp = 10'000 + milliseconds;
		event.tfinger.x = float(x / stage::Stage::width);
		window.handle(event, theatre);
	}
	void tap(int number, double x, int milliseconds)
	{
		finger(SDL_FINGERDOWN, number, x, milliseconds);
		finger(SDL_FINGERUP, number, x);
	}
	void tell(SDL_WindowEventID what)
	{
		SDL_Event event = {};
		event.type = SDL_WINDOWEVENT;
		event.window.event = what;
		window.handle(event, theatre);
	}
	void click(double x, int clicks = 1)
	{
		button(SDL_MOUSEBUTTONDOWN, x, clicks);
		button(SDL_MOUSEBUTTONUP, x, clicks);
	}
	std::string news() { return std::exchange(heard, ""); }

	stage::Stage theatre{1};
	stage::Clip rooms;
	device::Window window{withoutScreen()};

private:
	std::string heard;
};

constexpr double lid = 50;
constexpr double arrow = 450;

TEST_F(WindowTest, KeepsADoubleClickFromWhatLiesBeneath)
{
	click(lid, 1);
	click(lid, 2);
	EXPECT_EQ(news(), "lid ");
	click(lid, 3);
	EXPECT_EQ(news(), "find ") << "Never are two clicks in a row lost";
	click(lid, 1);
	EXPECT_EQ(news(), "lid ") << "Who takes time means it";

	for (const int clicks : {1, 2, 3, 4})
		click(arrow, clicks);
	EXPECT_EQ(news(), "room1 room2 room1 room2 ") << "To players, the arrow is the same in both rooms";

	rooms.goTo(1);
	rooms.lockTouches(true);
	click(lid, 1);
	rooms.lockTouches(false);
	click(lid, 2);
	EXPECT_EQ(news(), "lid ") << "The first click came too early to reach anything";
}

TEST_F(WindowTest, LetsGoOfWhatIsHeldWhenAnotherWindowComes)
{
	const stage::Clip held = rooms["room2"];
	held.onPress([held] { held.drag(); });
	button(SDL_MOUSEBUTTONDOWN, arrow);
	tell(SDL_WINDOWEVENT_FOCUS_LOST);
	SDL_Event event = {};
	event.type = SDL_MOUSEMOTION;
	event.motion.x = 10;
	window.handle(event, theatre);
	EXPECT_EQ(held.at().x, 0);
}

TEST_F(WindowTest, HearsTheFirstClickAfterItWasMinimisedUnderAFinger)
{
	button(SDL_MOUSEBUTTONDOWN, arrow);
	for (const auto what : {SDL_WINDOWEVENT_HIDDEN, SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_SHOWN})
		tell(what);
	EXPECT_EQ(news(), "");
	// SDL still believes that the button is down.
	button(SDL_MOUSEBUTTONUP, arrow);
	EXPECT_EQ(news(), "room2 ");
	click(arrow);
	EXPECT_EQ(news(), "room1 ");
}

TEST_F(WindowTest, HearsEveryFinger)
{
	constexpr double nothing = 700;
	finger(SDL_FINGERDOWN, 1, nothing);
	tap(2, arrow, 1000);
	tap(2, arrow, 2000);
	finger(SDL_FINGERUP, 1, nothing);
	EXPECT_EQ(news(), "room2 room1 ") << "A thumb rests on the glass";

	finger(SDL_FINGERDOWN, 1, arrow, 3000);
	finger(SDL_FINGERDOWN, 2, lid, 3100);
	finger(SDL_FINGERUP, 1, arrow);
	finger(SDL_FINGERUP, 2, lid);
	EXPECT_EQ(news(), "room2 find ") << "Two thumbs in turn";

	tap(1, lid, 4000);
	tap(1, lid + 3, 4200);
	EXPECT_EQ(news(), "lid ") << "The second tap is not meant for what lies beneath";
	tap(1, arrow, 5000);
	tap(1, lid, 5100);
	EXPECT_EQ(news(), "room1 lid ") << "Quick taps in different places";

	button(SDL_MOUSEBUTTONDOWN, arrow);
	finger(SDL_FINGERDOWN, 1, arrow, 6000);
	button(SDL_MOUSEBUTTONUP, arrow);
	finger(SDL_FINGERUP, 1, arrow);
	EXPECT_EQ(news(), "room1 ") << "Some systems tell of one finger as a mouse, too";
}

TEST_F(WindowTest, LeavesWhatIsDraggedToItsFinger)
{
	const stage::Clip held = rooms["room2"];
	held.onPress([held] { held.drag(stage::Rect{-400, 0, 400, 0}); });
	finger(SDL_FINGERDOWN, 1, arrow);
	finger(SDL_FINGERMOTION, 1, arrow - 50);
	tap(2, lid, 1000);
	click(lid);
	tell(SDL_WINDOWEVENT_LEAVE);
	finger(SDL_FINGERMOTION, 1, arrow - 100);
	EXPECT_NEAR(held.at().x, -100, 1);
	EXPECT_EQ(news(), "");
	// What the system takes for itself was no tap.
	finger(SDL_EventType(SDL_FINGERMOTION + 1), 1, arrow - 100);
	EXPECT_EQ(news(), "");

	rooms.goTo(2);
	rooms.goTo(1);
	rooms["room2"].onPress([this] { rooms["room2"].drag(); });
	finger(SDL_FINGERDOWN, 1, arrow, 2000);
	tap(2, lid, 3000);
	EXPECT_EQ(news(), "lid ") << "A thumb only rests on what could be dragged";
}

TEST_F(WindowTest, TellsHowFarTheWheelWasTurnedAndWhere)
{
	stage::Touch turned;
	rooms.onWheel([&turned](const stage::Touch &touch) { turned = touch; });
	SDL_Event event = {};
	event.type = SDL_MOUSEWHEEL;
	event.wheel.mouseX = int(arrow * window.width() / stage::Stage::width);
	event.wheel.mouseY = 10;
	event.wheel.preciseY = -1.5;
	window.handle(event, theatre);
	EXPECT_EQ(turned.target.name(), "room2");
	EXPECT_EQ(turned.notches, 1.5) << "towards the player is downwards";
	EXPECT_EQ(news(), "");
}
