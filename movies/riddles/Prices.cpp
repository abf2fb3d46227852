#include "movies/riddles/Prices.h"

#include "movies/riddles/Loads.h"

#include <map>
#include <numeric>
#include <stdexcept>

namespace movies {

/// In as few coins as can be.
Prices::Told Prices::tell(const Lock &lock) const
{
	if (lock.hasDials)
		throw std::runtime_error(lock.scene + " has dials, which nobody presses.");
	Told told;
	for (auto [face, left] : runsOf(lock.answer)) {
		Price price = {face, {}};
		for (const int coin : {5, 2, 1})
			for (; left >= coin; left -= coin)
				price.coins.push_back(coin);
		told.prices.push_back(price);
	}
	return told;
}

Answers Prices::readings(const Told &told, const Lock &lock)
{
	std::map<int, int> worth = {{1, 1}};
	const auto sum = [&](const std::vector<int> &coins) {
		return std::accumulate(coins.begin(), coins.end(), 0, [&](int total, int coin) { return total + worth[coin]; });
	};
	for (const auto &[coin, change] : told.rates)
		worth[coin] = sum(change);
	Loads::Told loads = {{}, told.isDirected};
	for (const auto &[face, coins] : told.prices)
		loads.loads.emplace_back(face, sum(coins));
	return Loads::readings(loads, lock);
}

}
