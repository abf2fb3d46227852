#include "device/FolderFiles.h"

#include "device/Package.h"

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <fcntl.h>
#include <future>
#include <pwd.h>
#include <stdexcept>
#include <string_view>
#include <sys/file.h>
#include <sys/stat.h>
#include <thread>
#include <unistd.h>
#include <utility>

namespace device {

/// A name is a file of the folder itself and leads nowhere else. It is short enough to have something put behind it.
static bool isName(const std::string &name)
{
	constexpr std::size_t longest = 200;
	return !name.empty() && name.size() <= longest && name != "." && name != ".." &&
		   name.find_first_of(std::string_view("/\0", 2)) == name.npos;
}

/// Only the player can look into the folder.
static void create(const std::filesystem::path &folder)
{
	std::error_code error;
	if (std::filesystem::create_directories(folder, error))
		std::filesystem::permissions(folder, std::filesystem::perms::owner_all, error);
}

/// Waits until the disk has all of an open file or folder. Some file systems know nothing to wait for.
static bool reachesDisk(int opened)
{
	return ::fsync(opened) == 0 || errno == EINVAL;
}

static bool fill(const std::filesystem::path &file, std::string_view content, bool waitsForDisk)
{
	const int opened = ::open(file.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR);
	if (opened < 0)
		return false;
	ssize_t written = 0;
	while (!content.empty() && (written = ::write(opened, content.data(), content.size())) > 0)
		content.remove_prefix(std::size_t(written));
	const bool isWhole = content.empty() && (!waitsForDisk || reachesDisk(opened));
	return ::close(opened) == 0 && isWhole;
}

/// Waits until the disk has the names of all that is in a folder.
static bool knowsItsNames(const std::filesystem::path &folder)
{
	const int opened = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	const bool isKnown = reachesDisk(opened);
	::close(opened);
	return isKnown;
}

static bool replace(const std::filesystem::path &file, const std::string &content, bool waitsForDisk)
{
	const std::filesystem::path fresh = file.string() + ".new";
	std::error_code error;
	// An app that died while it was writing may have left one, even one that belongs to another user.
	std::filesystem::remove(fresh, error);
	if (!fill(fresh, content, waitsForDisk))
		return false;
	std::filesystem::rename(fresh, file, error);
	if (error == std::errc::is_a_directory)
		throw Impossible(file.filename());
	return !error && (!waitsForDisk || knowsItsNames(file.parent_path()));
}

static bool moveAside(const std::filesystem::path &file)
{
	std::error_code error;
	// That is what a power cut leaves, again and again.
	if (std::filesystem::is_empty(file, error))
		return std::filesystem::remove(file, error);
	const std::string damaged = file.string() + ".damaged";
	std::filesystem::path aside = damaged;
	for (int number = 2; std::filesystem::exists(aside, error); ++number)
		aside = damaged + std::to_string(number);
	std::filesystem::rename(file, aside, error);
	return !error || error == std::errc::no_such_file_or_directory;
}

FolderFiles::FolderFiles(std::filesystem::path path) : folder(std::move(path))
{
	// A file that may not grow any more is a write that fails, and not the end of the game.
	std::signal(SIGXFSZ, SIG_IGN);
	std::error_code error;
	isOurs = std::filesystem::exists(folder, error);
	create(folder);
}

std::optional<std::string> FolderFiles::read(const std::string &name)
{
	constexpr std::uintmax_t largest = 1 << 20;
	if (!isName(name))
		return {};
	const std::filesystem::path file = folder / name;
	if (auto content = readWhole(file, largest))
		return content;
	std::error_code error;
	const bool isThere = std::filesystem::symlink_status(file, error).type() != std::filesystem::file_type::not_found;
	const bool isTooLarge = std::filesystem::file_size(file, error) > largest && !error;
	if (isThere && !isTooLarge)
		throw Unreadable(name);
	return {};
}

bool FolderFiles::make(const Change &change)
{
	if (!isName(change.name))
		throw Impossible(change.name);
	if (!claimFolder())
		return false;
	const std::filesystem::path file = folder / change.name;
	if (change.kind == Change::keepAside)
		return moveAside(file);
	return replace(file, change.content, change.kind == Change::writeSafely);
}

bool FolderFiles::claimFolder()
{
	const std::lock_guard lock(guard);
	std::error_code error;
	if (!isOurs)
		isOurs = claim(folder) && std::filesystem::exists(folder, error);
	return isOurs;
}

/// Locks a file or folder until this program ends. False if another program has it.
static bool lock(const std::filesystem::path &path, int access)
{
	const int ours = ::open(path.c_str(), access | O_CLOEXEC, S_IRUSR | S_IWUSR);
	// Some servers refuse access instead.
	if (ours < 0 || ::flock(ours, LOCK_EX | LOCK_NB) == 0 || (errno != EWOULDBLOCK && errno != EACCES))
		return true;
	::close(ours);
	return false;
}

bool claim(const std::filesystem::path &folder)
{
	create(folder);
	// Other machines that have the folder from the same server hear of a file's lock alone. Nobody waits for a server
	// that doesn't answer.
	std::packaged_task<bool()> ask([file = folder / "lock"] { return lock(file, O_RDWR | O_CREAT); });
	std::future<bool> isFree = ask.get_future();
	std::thread(std::move(ask)).detach();
	if (isFree.wait_for(std::chrono::seconds(2)) == std::future_status::ready && !isFree.get())
		return false;
	return lock(folder, O_RDONLY | O_DIRECTORY);
}

std::filesystem::path dataFolder(const std::string &app)
{
	const auto folder = [](const char *variable) {
		const char *value = std::getenv(variable);
		return std::filesystem::path(value ? value : "");
	};
	const std::filesystem::path chosen = folder("XDG_DATA_HOME");
	if (chosen.is_absolute())
		return chosen / app;
	std::filesystem::path home = folder("HOME");
	// The list of users knows better than nothing.
	if (const passwd *user = home.is_absolute() ? nullptr : ::getpwuid(::getuid()))
		home = user->pw_dir;
	if (!home.is_absolute())
		throw std::runtime_error("There is no place for the game's files: HOME isn't set, and this user has no home");
	return home / ".local/share" / app;
}

}
