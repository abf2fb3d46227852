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

bool Workshop::waitForWork(std::unique_lock<std::mutex> &lock, const std::stop_token &closing)
{
	constexpr Time aWhile{200};
	const auto hasWork = [this] { return urgent.empty() ? !later.empty() && busy + 1 < hands : busy < hands; };
	isUntidy = true;
	if (!news.wait_for(lock, closing, aWhile, hasWork) && std::exchange(isUntidy, false)) {
		// Who draws keeps sheets at hand, which nobody needs while nothing is drawn.
		lock.unlock();
		malloc_trim(0);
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
