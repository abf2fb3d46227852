#include "stage/Workshop.h"

#include <algorithm>
#include <condition_variable>
#include <mutex>
#include <thread>

namespace stage {

struct Workshop::Tables {
	/// Works until the workshop closes.
	void work(bool onlyUrgent);
	std::shared_ptr<Job> next(bool onlyUrgent);

	std::mutex mutex;
	std::condition_variable news;
	std::deque<std::shared_ptr<Job>> urgent;
	std::deque<std::shared_ptr<Job>> later;
	bool hasWorkers = false;
	bool isClosed = false;
};

std::shared_ptr<Workshop::Job> Workshop::Tables::next(bool onlyUrgent)
{
	std::unique_lock lock(mutex);
	news.wait(lock, [&] { return isClosed || !urgent.empty() || (!onlyUrgent && !later.empty()); });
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
	const std::scoped_lock lock(left->mutex);
	left->isClosed = true;
	left->news.notify_all();
}

/// Workers come with the first order. One of them takes only what is urgent, so that this never waits for the rest.
void Workshop::add(std::shared_ptr<Job> job, bool isUrgent)
{
	const std::scoped_lock lock(tables->mutex);
	(isUrgent ? tables->urgent : tables->later).push_back(std::move(job));
	if (!std::exchange(tables->hasWorkers, true))
		for (unsigned worker = 0; worker < std::clamp(std::thread::hardware_concurrency(), 2u, 5u); ++worker)
			std::thread([tables = tables, worker] { tables->work(worker == 0); }).detach();
	tables->news.notify_all();
}

void Workshop::hurry(const std::shared_ptr<Job> &job)
{
	const std::scoped_lock lock(tables->mutex);
	if (std::erase(tables->later, job) > 0)
		tables->urgent.push_back(job);
	tables->news.notify_all();
}

}
