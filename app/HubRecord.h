#pragma once

#include "device/RecordFile.h"

#include <cstdint>
#include <string>

namespace app {

/// What the app remembers from one start to the next: coins, open worlds, offers, the daily gift, and for each level
/// whether it is unlocked and completed.
///
/// Changes wait in memory until storeData1() writes them all in one step. So what belongs together, a price and what
/// was bought for it, is changed first and written once: whenever the app is killed, the file holds both or neither. A
/// value that is missing or makes no sense costs only itself.
///
/// If the file can't be read, play begins with an empty purse. What is earned meanwhile is added to the file's content
/// once that can be read, and nothing is written before.
class HubRecord {
public:
	explicit HubRecord(device::Files &files);

	/// Tries again, if the file couldn't be read so far.
	void read();

	int totalCoins() const;
	void addCoins(int coins);

	bool levelUnlocked(int level) const;
	void unlockLevel(int level);
	bool levelCompleted(int level) const;
	void completeLevel(int level);
	int completedLevels() const;

	bool flag(const std::string &key, bool otherwise = false) const;
	std::int64_t number(const std::string &key, std::int64_t otherwise = 0) const;
	template<class Value>
	void set(const std::string &key, Value value)
	{
		data[key] = value;
	}

	void storeData1();

private:
	/// Puts what has changed so far on top of what was stored.
	void addTo(nlohmann::json stored);

	device::RecordFile file;
	nlohmann::json data = {{"data", nlohmann::json::object()}};
	bool isRead = false;
};

}
