#include "stage/Workshop.h"

#include <gtest/gtest.h>

using stage::Workshop;

/// Who hurries from room to room doesn't wait for all that lay on the way.
TEST(WorkshopTest, BeginsNothingThatNobodyWaitsForAnyMore)
{
	const auto begun = std::make_shared<std::atomic<int>>(0);
	{
		Workshop workshop;
		std::promise<void> end;
		const std::shared_future<void> ended = end.get_future().share();
		std::vector<Workshop::Order<int>> busy(10);
		for (auto &order : busy)
			order = workshop.order([ended] { return ended.wait(), 0; });
		const auto begin = [begun] { return ++*begun; };
		workshop.order(begin);
		auto wanted = workshop.order(begin);
		workshop.order(begin, false);
		auto wantedLater = workshop.order(begin, false);
		end.set_value();
		wanted.take();
		wantedLater.take();
	}
	EXPECT_EQ(*begun, 2);
}
