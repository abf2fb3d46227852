#pragma once

#include <chrono>
#include <deque>
#include <functional>
#include <future>
#include <memory>
#include <utility>
#include <vector>

namespace stage {

/// Draws on threads of its own, while the game goes on.
///
/// librsvg can't be interrupted, and a broken movie may keep it busy for ever. So nobody has to wait for an order, not
/// even when the game ends: each movie has a workshop to itself, and one that is stuck stays behind with all that it
/// holds. Orders get what they need to know with them and look at nothing that may change meanwhile.
class Workshop {
	struct Job {
		std::function<void()> work;
	};

public:
	using Time = std::chrono::milliseconds;
	template<class Result>
	class Order {
	public:
		/// Waits no longer than that for the result.
		bool isReady(Time patience = Time(0)) const { return result.wait_for(patience) == std::future_status::ready; }
		/// To be asked for once.
		Result take() { return result.get(); }

	private:
		friend Workshop;
		std::shared_ptr<Job> job;
		std::future<Result> result;
	};

	Workshop();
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
		order.job = std::make_shared<Job>(Job{[task] { (*task)(); }});
		add(order.job, isUrgent);
		return order;
	}
	/// What could wait is urgent now.
	template<class Result>
	void hurry(const Order<Result> &order)
	{
		hurry(order.job);
	}

	/// Has something made at once, for who can't go on without it. What takes too long comes to nothing, and so does
	/// everything after it.
	template<class Make>
	auto make(Make make) -> decltype(make())
	{
		if (isGivenUp())
			return {};
		constexpr Time step{50};
		auto order = this->order(std::move(make));
		if (!order.isReady(step))
			startCounting();
		while (!order.isReady(step))
			if (takesTooLong()) {
				giveUp();
				return {};
			}
		return order.take();
	}

	/// Looks from now on how long the workers take. Only their processor time counts: nobody is to blame for a busy
	/// machine, or for a phone that slept.
	void startCounting();
	/// Whether one of them has been at it for ten times as long as any scene of ours needs.
	bool takesTooLong() const;

	/// Nothing will come of its orders any more.
	void giveUp();
	bool isGivenUp() const { return !tables; }

private:
	struct Tables;
	struct Worker;
	void add(std::shared_ptr<Job> job, bool isUrgent);
	void hurry(const std::shared_ptr<Job> &job);

	/// Shared with the workers, who may outlive the workshop.
	std::shared_ptr<Tables> tables;
	std::vector<Worker> workers;
};

}
