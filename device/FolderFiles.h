#pragma once

#include "device/Device.h"

#include <filesystem>
#include <mutex>

namespace device {

/// The app's files in a folder of this machine.
///
/// A file is written beside its old self and takes its place once it is whole. From then on the system has it, whatever
/// becomes of the app. But until it lies on the disk, an empty battery may leave nothing of both: only what is written
/// safely waits for that.
class FolderFiles : public Files {
public:
	/// Makes the folder if it isn't there yet.
	explicit FolderFiles(std::filesystem::path folder);

	std::optional<std::string> read(const std::string &name) override;
	bool make(const Change &change) override;

private:
	bool claimFolder();

	const std::filesystem::path folder;
	std::mutex guard;
	/// False as long as there was no folder that anybody could have claimed.
	bool isOurs;
};

/// Makes a folder this program's own until it ends. False if another program has it, on this machine or another: each
/// would undo what the other keeps.
bool claim(const std::filesystem::path &folder);

/// Where this machine's user keeps the data of an app.
std::filesystem::path dataFolder(const std::string &app);

}
