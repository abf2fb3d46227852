#pragma once

#include "device/Device.h"
#include "stage/Movie.h"
#include "stage/Workshop.h"

#include <vector>

namespace device {

/// Opens movies beside the game, which goes on meanwhile: whatever a movie takes, touches are answered.
///
/// A movie belongs to one thread at a time. Until it is opened, nobody else knows it.
class Movies {
public:
	using Movie = std::shared_ptr<const stage::Movie>;
	struct Answers {
		/// Throws a MovieError if the movie won't do. It is asked on the other thread, so it looks at nothing that may
		/// change.
		std::function<void(const Movie &)> check = [](const Movie &) {};
		std::function<void(const Movie &)> opened = {};
		std::function<void(const std::string &fault)> refused = {};
	};

	/// The news are that there is something to deliver. They come from another thread.
	explicit Movies(std::function<void()> news) : news(std::move(news)) {}

	[[nodiscard]] std::unique_ptr<Transfer> open(std::string document, Answers answers);
	/// Gives the answers that have come in since the last time, and waits so long for each of the others.
	void deliver(stage::Workshop::Time patience = stage::Workshop::Time(0));

private:
	struct Opening;

	std::function<void()> news;
	std::vector<std::weak_ptr<Opening>> openings;
	stage::Workshop workshop;
};

}
