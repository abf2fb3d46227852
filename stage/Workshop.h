#pragma once

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <functional>
#include <future>
#include <memory>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace stage {

/// Works on threads of its own, while the game goes on.
///
/// Orders get what they need to know with them and look at nothing that may change meanwhile. Who lets go of an order
/// calls it off, unless somebody is at it already.
class Workshop {
	struct Job {
		std::function<void()> work;
		std::atomic<bool> hasBegun = false;
	};

public:
	using Time = std::chrono::milliseconds;
	template<class Result>
	class Order {
	public:
		/// Waits no longer than that for the result.
		bool isReady(Time patience = Time(0)) const { return result.wait_for(patience) == std::future_status::ready; }
		bool hasBegun() const { return job->hasBegun; }
		/// To be asked for once.
		Result take() { return result.get(); }

	private:
		friend Workshop;
		std::shared_ptr<Job> job;
		std::future<Result> result;
	};

	Workshop() = default;
	~Workshop();
	Workshop(const Workshop &) = delete;
	Workshop &operator=(const Workshop &) = delete;

	/// Has something made as soon as possible, or when there is nothing else to do.
	template<class Make>
	auto order(Make make, bool isUrgent = true)
	{
		auto task = std::make_shared<std::packaged_task<decltype(make())()>>(std::move(make));
		Order<decltype(make())> order;
		order.result = task->get_future();
		order.job = std::make_shared<Job>([task] { (*task)(); });
		add(order.job, isUrgent);
		return order;
	}
	/// So many things are made at once, and one less while nothing is urgent: who is in a hurry then never waits for
	/// the rest.
	void setHands(int count);
	/// What could wait is urgent now.
	template<class Result>
	void hurry(const Order<Result> &order)
	{
		hurry(order.job);
	}

private:
	void add(const std::shared_ptr<Job> &job, bool isUrgent);
	void hurry(const std::shared_ptr<Job> &job);
	/// Works until the workshop closes.
	void work(const std::stop_token &closing);
	bool waitForWork(std::unique_lock<std::mutex> &lock, const std::stop_token &closing);

	std::mutex mutex;
	std::condition_variable_any news;
	std::deque<std::weak_ptr<Job>> urgent;
	std::deque<std::weak_ptr<Job>> later;
	int hands = 2;
	int busy = 0;
	bool isUntidy = false;
	std::vector<std::jthread> workers;
};

}
