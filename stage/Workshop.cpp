#include "stage/Workshop.h"

#include <algorithm>
#include <malloc.h>

namespace stage {

Workshop::~Workshop()
{
	for (std::jthread &worker : workers)
		worker.request_stop();
}

void Workshop::setHands(int count)
{
	const std::scoped_lock lock(mutex);
	hands = std::clamp(count, 2, std::max(2, int(std::thread::hardware_concurrency())));
}

/// Who draws keeps sheets at hand, which nobody needs while nothing is drawn. One worker does that for all at a time:
/// where a sanitizer brings its own allocator, nobody has set up the system's yet, and two at once would break it.
static void tidyUp()
{
	static std::mutex broom;
	if (const std::unique_lock held(broom, std::try_to_lock); held)
		malloc_trim(0);
}

bool Workshop::waitForWork(std::unique_lock<std::mutex> &lock, const std::stop_token &closing)
{
	constexpr Time aWhile{200};
	const auto hasWork = [this] { return urgent.empty() ? !later.empty() && busy + 1 < hands : busy < hands; };
	isUntidy = true;
	if (!news.wait_for(lock, closing, aWhile, hasWork) && std::exchange(isUntidy, false)) {
		lock.unlock();
		tidyUp();
		lock.lock();
	}
	news.wait(lock, closing, hasWork);
	return !closing.stop_requested();
}

void Workshop::work(const std::stop_token &closing)
{
	std::unique_lock lock(mutex);
	while (waitForWork(lock, closing)) {
		auto &jobs = urgent.empty() ? later : urgent;
		auto job = jobs.front().lock();
		jobs.pop_front();
		if (!job)
			continue;
		++busy;
		job->hasBegun = true;
		lock.unlock();
		job->work();
		job.reset();
		lock.lock();
		--busy;
	}
}

/// Workers come with the first order.
void Workshop::add(const std::shared_ptr<Job> &job, bool isUrgent)
{
	const std::scoped_lock lock(mutex);
	(isUrgent ? urgent : later).push_back(job);
	news.notify_one();
	while (int(workers.size()) < hands)
		workers.emplace_back([this](const std::stop_token &closing) { work(closing); });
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
