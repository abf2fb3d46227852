#pragma once

#include "device/RecordFile.h"

#include <map>
#include <string>
#include <vector>

namespace engine {

/// A level's progress as it lies in its file.
///
/// A value that is missing or makes no sense costs only itself. What the file holds beyond what we know stays in it.
class LevelRecord {
public:
	struct Progress {
		std::string scene;
		int seconds = 0;
		std::map<std::string, int> values;
		std::vector<int> items;
	};

	LevelRecord(device::Files &files, std::string name);

	/// Whether there is a game to go on with.
	bool isSaved() const { return data.contains("saved"); }
	/// A number that tells this play from all others of the level; 0 while there is none.
	std::int64_t play() const;
	Progress progress() const;
	void keep(const Progress &progress, const std::string &languge);
	void saveData() const;
	/// Empties the record, in the file too.
	void clean();

private:
	device::RecordFile file;
	nlohmann::json data = nlohmann::json::object();
};

}
