#include "stage/Workshop.h"

#include <algorithm>
#include <malloc.h>

namespace stage {

Workshop::~Workshop()
{
	for (std::jthread &worker : workers)
		worker.request_stop();
}

std::weak_ptr<Workshop::Job> Workshop::next(const std::stop_token &closing, bool onlyUrgent)
{
	constexpr Time aWhile{200};
	const auto hasNews = [&] { return !urgent.empty() || (!onlyUrgent && !later.empty()); };
	std::unique_lock lock(mutex);
	isUntidy = true;
	if (!news.wait_for(lock, closing, aWhile, hasNews) && std::exchange(isUntidy, false)) {
		// Who draws keeps sheets at hand, which nobody needs while nothing is drawn.
		lock.unlock();
		malloc_trim(0);
		lock.lock();
	}
	news.wait(lock, closing, hasNews);
	if (closing.stop_requested())
		return {};
	auto &jobs = urgent.empty() ? later : urgent;
	const auto job = std::move(jobs.front());
	jobs.pop_front();
	return job;
}

void Workshop::work(const std::stop_token &closing, bool onlyUrgent)
{
	while (!closing.stop_requested())
		if (const auto job = next(closing, onlyUrgent).lock()) {
			job->hasBegun = true;
			job->work();
		}
}

/// Workers come with the first order. One of them takes only what is urgent, so that this never waits for the rest.
void Workshop::add(const std::shared_ptr<Job> &job, bool isUrgent)
{
	const std::scoped_lock lock(mutex);
	(isUrgent ? urgent : later).push_back(job);
	isUrgent ? news.notify_one() : news.notify_all();
	const unsigned wanted = std::clamp(std::thread::hardware_concurrency(), 2u, 5u);
	while (workers.size() < wanted)
		workers.emplace_back(
			[this, onlyUrgent = workers.empty()](const std::stop_token &closing) { work(closing, onlyUrgent); });
}

void Workshop::hurry(const std::shared_ptr<Job> &job)
{
	const std::scoped_lock lock(mutex);
	if (std::erase_if(later, [&](const auto &other) { return other.lock() == job; }) == 0)
		return;
	urgent.push_back(job);
	news.notify_one();
}

}
