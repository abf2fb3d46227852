#pragma once

#include "device/Device.h"

#include <memory>
#include <utility>
#include <vector>

namespace stage {
class Movie;
class Stage;
}

namespace device {

/// Stands in for an advertising service, as none reaches this machine: a short film of our own pays as well.
///
/// The film has a stage to itself, which lies over everything else while it runs. It is the clip "advert" of a movie's
/// library. In it, "film" plays up to its frame "watched"; "closebtn" and "txtLeft" are for players who can't wait.
class FilmVideos : public Videos {
public:
	/// The news are that there is something to deliver.
	explicit FilmVideos(std::function<void()> news);
	~FilmVideos() override;

	void setFilm(std::shared_ptr<const stage::Movie> movie) { film = std::move(movie); }

	bool supported() override { return film != nullptr; }
	void setUp(const std::string &unitId, Events events) override;
	void load() override;
	void show() override;

	/// Reports what has happened since the last time.
	void deliver();
	/// The stage of the film that runs now; null while none does.
	std::shared_ptr<stage::Stage> running() const { return screen; }

private:
	/// Reports come later and not inside the call that leads to them, as from any service.
	void report(std::function<void()> event);

	std::function<void()> news;
	Events events;
	std::vector<std::function<void()>> reports;
	std::shared_ptr<const stage::Movie> film;
	std::shared_ptr<stage::Stage> screen;
};

}
