/*
 * Plays a film on a stage of its own and tells of it only through a queue. Each report calls the
 * news, and the events run in the next delivery.
 */
#include "device/FilmVideos.h"

#include "stage/Stage.h"

#include <cmath>
#include <utility>

namespace device {

FilmVideos::FilmVideos(std::function<void()> news) : news(std::move(news)) {}

FilmVideos::~FilmVideos() = default;

void FilmVideos::setUp(const std::string &, Events events)
{
	this->events = std::move(events);
	report(this->events.initialised);
}

void FilmVideos::load()
{
	report(events.loaded);
}

void FilmVideos::show()
{
	if (!film || screen)
		return;
	screen = std::make_shared<stage::Stage>();
	const stage::Clip advert = screen->make(film, "advert");
	const stage::Clip scenes = advert["film"];
	advert.onEveryFrame([advert, scenes] {
		const int framesLeft = scenes.frames() - scenes.frame();
		advert["txtLeft"].setText(std::to_string(int(std::ceil(framesLeft / stage::Stage::frameRate))));
	});
	// Closing before this frame still dismisses the film, but no reward is reported.
	scenes.onFrame("watched", [this, advert, scenes] {
		scenes.stop();
		advert["txtLeft"].hide();
		report(events.reward);
	});
	advert["closebtn"].onTap([this] {
		// The stage goes at delivery and not inside the tap, which one of its own clips is still
		// handling.
		report([this] {
			screen.reset();
			if (events.dismissed)
				events.dismissed();
		});
	});
	screen->root().add(advert);
	report(events.shown);
}

void FilmVideos::deliver()
{
	// The list is emptied first, so what these events report waits for the next delivery.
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
