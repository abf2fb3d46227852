#include "stage/Workshop.h"

#include <algorithm>
#include <condition_variable>
#include <malloc.h>
#include <mutex>
#include <thread>
#include <time.h>

namespace stage {

struct Workshop::Worker {
	/// In seconds.
	double spent() const
	{
		timespec time = {};
		clock_gettime(clock, &time);
		return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
	}

	clockid_t clock;
	double spentBefore = 0;
};

struct Workshop::Tables {
	/// Works until the workshop closes.
	void work(bool onlyUrgent);
	std::shared_ptr<Job> next(bool onlyUrgent);

	std::mutex mutex;
	std::condition_variable news;
	std::deque<std::shared_ptr<Job>> urgent;
	std::deque<std::shared_ptr<Job>> later;
	bool isClosed = false;
	bool isUntidy = false;
};

std::shared_ptr<Workshop::Job> Workshop::Tables::next(bool onlyUrgent)
{
	constexpr Time aWhile{200};
	const auto hasNews = [&] { return isClosed || !urgent.empty() || (!onlyUrgent && !later.empty()); };
	std::unique_lock lock(mutex);
	isUntidy = true;
	if (!news.wait_for(lock, aWhile, hasNews) && std::exchange(isUntidy, false)) {
		// Who draws keeps sheets at hand, which nobody needs while nothing is drawn.
		lock.unlock();
		malloc_trim(0);
		lock.lock();
	}
	news.wait(lock, hasNews);
	if (isClosed)
		return nullptr;
	auto &jobs = urgent.empty() ? later : urgent;
	const auto job = std::move(jobs.front());
	jobs.pop_front();
	return job;
}

void Workshop::Tables::work(bool onlyUrgent)
{
	while (const auto job = next(onlyUrgent))
		job->work();
}

Workshop::Workshop() : tables(std::make_shared<Tables>()) {}

Workshop::~Workshop()
{
	giveUp();
}

void Workshop::giveUp()
{
	const auto left = std::exchange(tables, nullptr);
	if (!left)
		return;
	workers.clear();
	const std::scoped_lock lock(left->mutex);
	left->isClosed = true;
	left->news.notify_all();
}

/// Workers come with the first order. One of them takes only what is urgent, so that this never waits for the rest.
void Workshop::add(std::shared_ptr<Job> job, bool isUrgent)
{
	const std::scoped_lock lock(tables->mutex);
	(isUrgent ? tables->urgent : tables->later).push_back(std::move(job));
	isUrgent ? tables->news.notify_one() : tables->news.notify_all();
	const unsigned wanted = std::clamp(std::thread::hardware_concurrency(), 2u, 5u);
	while (workers.size() < wanted) {
		std::thread worker([tables = tables, onlyUrgent = workers.empty()] { tables->work(onlyUrgent); });
		pthread_getcpuclockid(worker.native_handle(), &workers.emplace_back().clock);
		worker.detach();
	}
}

void Workshop::startCounting()
{
	for (Worker &worker : workers)
		worker.spentBefore = worker.spent();
}

bool Workshop::takesTooLong() const
{
	constexpr double longest = 1.5;
	return std::ranges::any_of(
		workers, [](const Worker &worker) { return worker.spent() - worker.spentBefore > longest; });
}

void Workshop::hurry(const std::shared_ptr<Job> &job)
{
	const std::scoped_lock lock(tables->mutex);
	if (std::erase(tables->later, job) == 0)
		return;
	tables->urgent.push_back(job);
	tables->news.notify_one();
}

}
