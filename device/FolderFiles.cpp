#include "device/FolderFiles.h"

#include "device/Package.h"

#include <algorithm>
#include <cctype>
#include <csignal>
#include <cstdlib>
#include <fcntl.h>
#include <glib/gstdio.h>
#include <pwd.h>
#include <stdexcept>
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

/// What lies there when the app died while it was writing: GLib writes to a name with six letters or digits more.
static bool isLeftover(const std::string &name)
{
	const std::size_t dot = name.rfind('.');
	const auto isRandom = [](unsigned char c) { return std::isupper(c) || std::isdigit(c); };
	return dot != name.npos && name.size() - dot == 7 && std::all_of(name.begin() + dot + 1, name.end(), isRandom);
}

/// Only the player can look into the folder.
static void make(const std::filesystem::path &folder)
{
	std::error_code error;
	if (std::filesystem::create_directories(folder, error))
		std::filesystem::permissions(folder, std::filesystem::perms::owner_all, error);
}

FolderFiles::FolderFiles(std::filesystem::path path) : folder(std::move(path))
{
	// A file that may not grow any more is a write that fails, and not the end of the game.
	std::signal(SIGXFSZ, SIG_IGN);
	std::error_code error;
	isOurs = std::filesystem::exists(folder, error);
	make(folder);
	for (const auto &file : std::filesystem::directory_iterator(folder, error))
		if (isLeftover(file.path().filename()))
			std::filesystem::remove(file, error);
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

bool FolderFiles::write(const std::string &name, const std::string &content)
{
	constexpr auto safely = GFileSetContentsFlags(G_FILE_SET_CONTENTS_CONSISTENT | G_FILE_SET_CONTENTS_DURABLE);
	std::error_code error;
	isOurs = isOurs || (claim(folder) && std::filesystem::exists(folder, error));
	return isOurs && isName(name) &&
		   g_file_set_contents_full(
			   (folder / name).c_str(), content.data(), gssize(content.size()), safely, S_IRUSR | S_IWUSR, nullptr);
}

void FolderFiles::copy(const std::string &name, const std::string &to)
{
	if (!isName(name) || !isName(to))
		return;
	std::error_code error;
	const std::filesystem::path fresh = folder / (to + ".new");
	if (std::filesystem::copy_file(folder / name, fresh, std::filesystem::copy_options::overwrite_existing, error))
		std::filesystem::rename(fresh, folder / to, error);
}

void FolderFiles::keepAside(const std::string &name)
{
	if (!isName(name))
		return;
	std::error_code error;
	std::string aside = name;
	do
		aside += ".damaged";
	while (std::filesystem::exists(folder / aside, error));
	std::filesystem::rename(folder / name, folder / aside, error);
}

bool claim(const std::filesystem::path &folder)
{
	make(folder);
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
