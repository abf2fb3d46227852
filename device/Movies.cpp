/*
 * Reads and checks movies on a workshop thread, and hands out the results on whichever thread
 * calls deliver(). A future carries across the movie, or the error thrown on the way. The list
 * holds openings only weakly, so once the Transfer from open() is dropped, no answer comes.
 */
#include "device/Movies.h"

#include <future>
#include <utility>

namespace device {

struct Movies::Opening {
	Answers answers;
	std::future<Movie> movie;
	stage::Workshop::Order<void> order;
};

std::unique_ptr<Transfer> Movies::open(std::string document, Answers answers)
{
	struct Held : Transfer {
		std::shared_ptr<Opening> opening = std::make_shared<Opening>();
	};
	std::packaged_task<Movie()> read([document = std::move(document), check = answers.check]() mutable {
		Movie movie = stage::Movie::read(std::exchange(document, {}));
		check(movie);
		return movie;
	});
	auto held = std::make_unique<Held>();
	held->opening->answers = std::move(answers);
	held->opening->movie = read.get_future();
	held->opening->order = workshop.order([this, read = std::move(read)]() mutable {
		read();
		news();
	});
	openings.push_back(held->opening);
	return held;
}

void Movies::deliver(stage::Workshop::Time patience)
{
	// Taken out whole, so that an answer may call open() while this loop runs; what isn't ready
	// goes back in.
	for (const auto &each : std::exchange(openings, {})) {
		const auto opening = each.lock();
		if (!opening)
			continue;
		if (opening->movie.wait_for(patience) != std::future_status::ready) {
			openings.push_back(each);
			continue;
		}
		Movie movie;
		try {
			movie = opening->movie.get();
		} catch (const stage::MovieError &error) {
			opening->answers.refused(error.what());
			continue;
		}
		opening->answers.opened(movie);
	}
}

}
