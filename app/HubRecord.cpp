#include "app/HubRecord.h"

#include "levels/Levels.h"

#include <algorithm>

namespace app {

static constexpr std::int64_t fullPurse = 999'999'999;

static std::string unlocked(int level)
{
	return "isSWaitingTimeRemove_level_" + std::to_string(level);
}

static std::string completed(int level)
{
	return "isSAllreadyEnter_level_" + std::to_string(level);
}

HubRecord::HubRecord(device::Files &files) : file(files, "Brinmoor_0_1.conf")
{
	auto stored = file.read();
	if (!stored)
		return;
	data = std::move(*stored);
	if (!data.contains("tcoin"))
		storeData1();
}

int HubRecord::totalCoins() const
{
	return int(std::clamp<std::int64_t>(number("tcoin"), 0, fullPurse));
}

void HubRecord::addCoins(int coins)
{
	set("tcoin", totalCoins() + coins);
}

bool HubRecord::levelUnlocked(int level) const
{
	return flag(unlocked(level), level == 1);
}

void HubRecord::unlockLevel(int level)
{
	set(unlocked(level), true);
}

bool HubRecord::levelCompleted(int level) const
{
	return flag(completed(level));
}

void HubRecord::completeLevel(int level)
{
	set(completed(level), true);
	set("SnumLevelCompleted", std::max<std::int64_t>(level, number("SnumLevelCompleted")));
}

int HubRecord::completedLevels() const
{
	int count = 0;
	for (int level = 1; level <= levels::count; ++level)
		count += levelCompleted(level);
	return count;
}

bool HubRecord::flag(const std::string &key, bool otherwise) const
{
	const auto found = data.find(key);
	return found != data.end() && found->is_boolean() ? found->get<bool>() : otherwise;
}

std::int64_t HubRecord::number(const std::string &key, std::int64_t otherwise) const
{
	const auto found = data.find(key);
	return found != data.end() && found->is_number_integer() ? found->get<std::int64_t>() : otherwise;
}

void HubRecord::storeData1()
{
	set("tcoin", totalCoins());
	file.write(data);
}

}
