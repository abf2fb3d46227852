#include "app/HubRecord.h"

#include "device/Device.h"
#include "levels/Levels.h"

#include <algorithm>
#include <utility>

namespace app {

static constexpr std::int64_t fullPurse = 999'999'999;
static const std::string highestLevel = "SnumLevelCompleted";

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
	read();
}

void HubRecord::read()
{
	if (isRead)
		return;
	std::optional<nlohmann::json> stored;
	try {
		stored = file.read();
	} catch (const device::Unreadable &) {
		return;
	}
	isRead = true;
	if (stored)
		addTo(std::move(*stored));
}

void HubRecord::addTo(nlohmann::json stored)
{
	const nlohmann::json since = std::exchange(data, std::move(stored));
	const bool isComplete = data.contains("tcoin");
	const int coins = totalCoins();
	const std::int64_t highest = number(highestLevel);
	data.merge_patch(since);
	set("tcoin", coins + since.value("tcoin", 0));
	set(highestLevel, std::max(highest, number(highestLevel)));
	if (!isComplete)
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
	set(highestLevel, std::max<std::int64_t>(level, number(highestLevel)));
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
	return device::wholeNumber(data.value(key, nlohmann::json())).value_or(otherwise);
}

void HubRecord::storeData1()
{
	read();
	set("tcoin", totalCoins());
	if (isRead)
		file.write(data);
}

}
