/*
 * Turns a level's progress into a JSON object and back, and carries that object to and from its
 * file. keep() changes the object in memory, and saveData() brings it to the file. Writing hangs
 * on isRead, which is set once the file has answered; until then, saveData() tries read() again
 * before it writes.
 */
#include "engine/LevelRecord.h"

#include "device/Device.h"
#include "engine/Strip.h"

#include <random>
#include <utility>

namespace engine {

static std::string slotKey(std::size_t slot)
{
	return "inven" + std::to_string(slot);
}

/// Everything that a record counts is small. What isn't comes from damage.
static bool isCount(const nlohmann::json &value)
{
	// An empty optional compares less than 0, so a value that is no whole number fails here too.
	const auto number = device::wholeNumber(value);
	return number >= 0 && number <= 1'000'000'000;
}

LevelRecord::LevelRecord(device::Files &files, std::string name) : file(files, std::move(name))
{
	read();
}

void LevelRecord::read()
{
	if (isRead)
		return;
	try {
		auto stored = file.read().value_or(nlohmann::json::object());
		isRead = true;
		if (isSaved() && stored.contains("saved")) {
			file.keepAside();
			return;
		}
		// What was kept in memory wins over the file: {"a": 1, "b": 2} patched with {"b": 3} gives
		// a 1 and b 3.
		stored.merge_patch(data);
		data = std::move(stored);
	} catch (const device::Unreadable &) {
	}
}

bool LevelRecord::isSaved() const
{
	return data.contains("saved");
}

std::int64_t LevelRecord::play() const
{
	return device::wholeNumber(data.value("play", nlohmann::json())).value_or(0);
}

LevelRecord::Progress LevelRecord::progress() const
{
	Progress progress;
	if (const auto scene = data.find("labelname"); scene != data.end() && scene->is_string())
		progress.scene = *scene;
	for (const auto &[key, value] : data.items())
		if (isCount(value))
			progress.values[key] = value;
	if (const auto seconds = progress.values.extract("timeCount"))
		progress.seconds = seconds.mapped();
	for (std::size_t slot = 1; slot <= Strip::size; ++slot) {
		const auto held = data.find(slotKey(slot));
		if (held != data.end() && held->is_array() && held->size() >= 4 && (*held)[0] == true && isCount((*held)[2]))
			progress.items.push_back((*held)[2]);
	}
	return progress;
}

void LevelRecord::keep(const Progress &progress, const std::string &languge)
{
	if (!data.contains("play"))
		data["play"] = std::random_device()();
	data["saved"] = "saved";
	data["labelname"] = progress.scene;
	data["timeCount"] = progress.seconds;
	data["languge"] = languge;
	for (const auto &[var, value] : progress.values)
		data[var] = value;
	for (std::size_t slot = 1; slot <= Strip::size; ++slot) {
		// Slots without an item get an empty array, so that an item that was there before doesn't
		// come back; progress() skips arrays shorter than four.
		auto &held = data[slotKey(slot)] = nlohmann::json::array();
		if (slot > progress.items.size())
			continue;
		const int item = progress.items[slot - 1];
		held = {true, true, item, "i" + std::to_string(item)};
	}
}

void LevelRecord::saveData()
{
	read();
	if (isRead)
		file.write(data);
}

void LevelRecord::clean()
{
	data = nlohmann::json::object();
	if (isRead)
		file.write(data);
}

}
