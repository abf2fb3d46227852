#pragma once

#include "device/Device.h"

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <mutex>
#include <set>
#include <thread>

namespace device {

/// The app's files in a folder of this machine.
///
/// A file is written beside its old self and takes its place once it is whole. From then on the system has it, whatever
/// becomes of the app. But until it lies on the disk, an empty battery may leave nothing of both. The game can't wait
/// for that, so it is left to the copies, which are made one after the other on a thread of their own:
///
/// - A copy takes its place only once all of it lies on the disk. So the last one is whole whenever the power fails.
/// - Each copy is what its file was when it was ordered, and they come to the disk in that order. So a prize is there
///   before the game it was won with is gone.
/// - A file changes without waiting only while it has such a copy, or is new and has nothing to lose.
/// - If a copy fails, those behind it wait with it for the next change. That waits for the disk itself, and whoever
///   writes learns that it fails.
///
/// So one of both is always whole, and neither a full disk nor a crash nor an empty battery ever costs a player more
/// than the newest change.
class FolderFiles : public Files {
public:
	/// Makes the folder if it isn't there yet. The end waits until all copies are made.
	explicit FolderFiles(std::filesystem::path folder);

	std::optional<std::string> read(const std::string &name) override;
	bool write(const std::string &name, const std::string &content) override;
	void copy(const std::string &name, const std::string &to) override;
	void keepAside(const std::string &name) override;

private:
	struct Copy {
		std::string name;
		std::string to;
		std::string content;
	};
	void makeCopies(const std::stop_token &ending);
	/// True once the disk has it.
	bool makeCopy(const Copy &copy) const;
	/// What isn't safe may become so with the copies that are ordered, and doesn't overtake them.
	bool waitUntilSafe(const std::string &name);
	void setSafeToChange(const std::string &name, bool isSafe);

	const std::filesystem::path folder;
	/// False as long as there was no folder that anybody could have claimed.
	bool isOurs;
	std::mutex guard;
	std::condition_variable_any news;
	/// The first one is being made, or has failed.
	std::deque<Copy> ordered;
	bool isStuck = false;
	/// Files that may change without waiting for the disk: they have a whole copy, or are new.
	std::set<std::string> safeToChange;
	/// Begins with the first copy.
	std::jthread copier;
};

/// Makes a folder this program's own until it ends. False if another program has it: each would undo what the other
/// keeps.
bool claim(const std::filesystem::path &folder);

/// Where this machine's user keeps the data of an app.
std::filesystem::path dataFolder(const std::string &app);

}
