#pragma once

#include "device/Device.h"

#include <filesystem>

namespace device {

/// The app's files in a folder of this machine.
///
/// A file is written beside its old self and takes its place only once it is safe on the disk. So neither a full disk
/// nor a crash nor an empty battery ever costs a player more than the newest change.
class FolderFiles : public Files {
public:
	/// Makes the folder if it isn't there yet.
	explicit FolderFiles(std::filesystem::path folder);

	std::optional<std::string> read(const std::string &name) override;
	bool write(const std::string &name, const std::string &content) override;
	void copy(const std::string &name, const std::string &to) override;
	void keepAside(const std::string &name) override;

private:
	std::filesystem::path folder;
	/// False as long as there was no folder that anybody could have claimed.
	bool isOurs;
};

/// Makes a folder this program's own until it ends. False if another program has it: each would undo what the other
/// keeps.
bool claim(const std::filesystem::path &folder);

/// Where this machine's user keeps the data of an app.
std::filesystem::path dataFolder(const std::string &app);

}
