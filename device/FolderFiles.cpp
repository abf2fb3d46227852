#include "device/FolderFiles.h"

#include "device/Package.h"

#include <cstdlib>
#include <fcntl.h>
#include <string_view>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>

namespace device {

/// A name is a file of the folder itself and leads nowhere else.
static bool isName(const std::string &name)
{
	return !name.empty() && name != "." && name != ".." && name.find_first_of(std::string_view("/\0", 2)) == name.npos;
}

static bool writeAll(int file, std::string_view content)
{
	while (!content.empty()) {
		const ssize_t written = ::write(file, content.data(), content.size());
		if (written < 0 && errno == EINTR)
			continue;
		if (written <= 0)
			return false;
		content.remove_prefix(written);
	}
	return true;
}

/// Opens a file or folder, has something done with it that must reach the disk, and closes it.
template<class Do>
static bool safely(const std::filesystem::path &path, int flags, Do &&work)
{
	const int file = ::open(path.c_str(), flags | O_CLOEXEC, S_IRUSR | S_IWUSR);
	if (file < 0)
		return false;
	const bool safe = work(file) && ::fsync(file) == 0;
	return ::close(file) == 0 && safe;
}

FolderFiles::FolderFiles(std::filesystem::path path) : folder(std::move(path))
{
	std::error_code error;
	if (std::filesystem::create_directories(folder, error))
		std::filesystem::permissions(folder, std::filesystem::perms::owner_all, error);
}

std::optional<std::string> FolderFiles::read(const std::string &name)
{
	return isName(name) ? readWhole(folder / name) : std::nullopt;
}

bool FolderFiles::write(const std::string &name, const std::string &content)
{
	if (!isName(name))
		return false;
	const std::filesystem::path fresh = folder / (name + ".new");
	const auto fill = [&](int file) { return writeAll(file, content); };
	if (!safely(fresh, O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW, fill) ||
		::rename(fresh.c_str(), (folder / name).c_str()) != 0) {
		::unlink(fresh.c_str());
		return false;
	}
	// The file's new place is an entry of the folder, which has to reach the disk too.
	return safely(folder, O_RDONLY | O_DIRECTORY, [](int) { return true; });
}

void FolderFiles::keepAside(const std::string &name)
{
	std::error_code error;
	if (isName(name))
		std::filesystem::rename(folder / name, folder / (name + ".damaged"), error);
}

bool claim(const std::filesystem::path &folder)
{
	const FolderFiles made(folder);
	const int ours = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	return ours < 0 || ::flock(ours, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

std::filesystem::path dataFolder(const std::string &app)
{
	const auto folder = [](const char *variable) {
		const char *value = std::getenv(variable);
		return std::filesystem::path(value ? value : "");
	};
	const std::filesystem::path chosen = folder("XDG_DATA_HOME");
	return (chosen.is_absolute() ? chosen : folder("HOME") / ".local/share") / app;
}

}
