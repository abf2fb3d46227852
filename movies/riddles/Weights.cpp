#include "movies/riddles/Weights.h"

#include <algorithm>

namespace movies {

/// One pair for each step of the row, and none can be spared.
Weights::Told Weights::tell(const Lock &lock) const
{
	Told scales;
	for (int place = 1; place < lock.length(); ++place)
		scales.emplace_back(lock.answer[place - 1], lock.answer[place]);
	Chance(lock.scene).mix(scales);
	return scales;
}

/// Where as many faces are weighed as the row has places, each stands there once.
Answers Weights::readings(const Told &scales, const Lock &lock)
{
	std::set<int> weighed;
	for (const auto &[light, heavy] : scales)
		weighed.insert({light, heavy});
	const auto fits = [&](const Answer &answer) {
		return std::ranges::all_of(scales, [&](const auto &pair) {
			const auto light = std::ranges::find(answer, pair.first);
			const auto heavy = std::ranges::find(answer, pair.second);
			return light != answer.end() && heavy != answer.end() && light < heavy;
		});
	};
	return int(weighed.size()) < lock.length() ? settingsThat(lock, fits) : rowsThat(lock, weighed, fits);
}

}
