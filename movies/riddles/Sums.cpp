#include "movies/riddles/Sums.h"

#include "movies/riddles/Counting.h"

#include <algorithm>
#include <set>
#include <stdexcept>

namespace movies {

/// The first sum teaches how to read the others: two of the same. Each further one brings a new thing.
Sums::Told Sums::tell(const Lock &lock) const
{
	Told told = {kindsOf(lock, kinds.size()), {}};
	const int count = std::ranges::max(told.asked) + 1;
	if (count > int(kinds.size()))
		throw std::runtime_error("The dials of " + lock.scene + " ask for more kinds of things than its riddle has.");
	const auto worth = [&](int kind) { return lock.answer[std::ranges::find(told.asked, kind) - told.asked.begin()]; };
	const auto add = [&](std::vector<int> things) {
		int total = 0;
		for (const int kind : things)
			total += worth(kind);
		told.sums.push_back({std::move(things), total});
	};
	if (tag.empty())
		add({0, 0});
	else
		add({0});
	for (int kind = 1; kind < count; ++kind)
		add({kind - 1, kind});
	// Who finds the same price twice doubts it, until the last thing and the first one agree as well.
	if (!tag.empty() && std::set<int>(lock.answer.begin(), lock.answer.end()).size() < std::size_t(count))
		add({count - 1, 0});
	return told;
}

Answers Sums::readings(const Told &told, const Lock &lock)
{
	return settingsThat(lock, [&](const Answer &answer) {
		const auto worth = [&](int kind) { return answer[std::ranges::find(told.asked, kind) - told.asked.begin()]; };
		for (std::size_t dial = 0; dial < answer.size(); ++dial)
			if (answer[dial] != worth(told.asked[dial]))
				return false;
		return std::ranges::all_of(told.sums, [&](const Sum &sum) {
			int total = 0;
			for (const int kind : sum.kinds)
				total += worth(kind);
			return total == sum.total;
		});
	});
}

}
