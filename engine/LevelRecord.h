#pragma once

#include "device/RecordFile.h"

#include <map>
#include <string>
#include <vector>

namespace engine {

/// A level's progress as it lies in its file.
///
/// A value that is missing or makes no sense costs only itself. What the file holds beyond what we know stays in it.
///
/// While the file can't be read, nothing is written either. If a saved game comes to light when another one has been
/// begun without it, the old one is kept aside, and the new one is saved.
class LevelRecord {
public:
	struct Progress {
		std::string scene;
		int seconds = 0;
		std::map<std::string, int> values;
		std::vector<int> items;
	};

	LevelRecord(device::Files &files, std::string name);

	/// Tries again, if the file couldn't be read so far.
	void read();

	/// Whether there is a game to go on with.
	bool isSaved() const;
	/// A number that tells this play from all others of the level; 0 while there is none.
	std::int64_t play() const;
	Progress progress() const;
	void keep(const Progress &progress, const std::string &languge);
	void saveData();
	/// Empties the record, in the file too.
	void clean();

private:
	device::RecordFile file;
	nlohmann::json data = nlohmann::json::object();
	bool isRead = false;
};

}
