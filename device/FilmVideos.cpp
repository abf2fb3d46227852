#include "device/FilmVideos.h"

#include "stage/Movie.h"
#include "stage/Stage.h"

#include <cmath>
#include <utility>

namespace device {

FilmVideos::FilmVideos(Archive archive, std::function<void()> news) : archive(std::move(archive)), news(std::move(news))
{
}

FilmVideos::~FilmVideos() = default;

void FilmVideos::setUp(const std::string &, Events events)
{
	this->events = std::move(events);
	report(this->events.initialised);
}

void FilmVideos::load()
{
	try {
		film = film ? film : archive();
		report(events.loaded);
	} catch (const stage::MovieError &) {
		constexpr int noVideo = 3;
		report([this] { events.failed ? events.failed(noVideo) : void(); });
	}
}

void FilmVideos::show()
{
	if (!film || screen)
		return;
	screen = std::make_shared<stage::Stage>();
	const stage::Clip picture = screen->make(film);
	const stage::Clip scenes = picture["film"];
	const auto tellSecondsLeft = [picture, scenes] {
		const int framesLeft = scenes.frames() - scenes.frame();
		picture["txtLeft"].setText(std::to_string(int(std::ceil(framesLeft / stage::Stage::frameRate))));
	};
	tellSecondsLeft();
	picture.onEveryFrame(tellSecondsLeft);
	scenes.onFrame("watched", [this, picture, scenes] {
		scenes.stop();
		picture["txtLeft"].hide();
		report(events.reward);
	});
	picture["closebtn"].onTap([this] {
		report([this] {
			screen.reset();
			if (events.dismissed)
				events.dismissed();
		});
	});
	screen->root().add(picture);
	report(events.shown);
}

void FilmVideos::deliver()
{
	for (const auto &event : std::exchange(reports, {}))
		event();
}

void FilmVideos::report(std::function<void()> event)
{
	if (!event)
		return;
	reports.push_back(std::move(event));
	news();
}

}
