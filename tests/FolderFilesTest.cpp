#include "device/FolderFiles.h"

#include <csignal>
#include <gtest/gtest.h>
#include <pwd.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using device::FolderFiles;

/// Files in a folder that is gone after the test.
class FolderFilesTest : public testing::Test {
protected:
	void TearDown() override { std::filesystem::remove_all(folder); }

	const std::filesystem::path folder =
		std::filesystem::path(testing::TempDir()) / ("files-" + std::to_string(getpid()));
	FolderFiles files{folder / "app"};
	const std::string old = "what the player has";
	const std::string large = std::string(100'000, 'x');
};

/// From here on no file of this process can grow beyond a few bytes, like on a disk that is nearly full.
static void fillDisk()
{
	const rlimit nearlyFull = {5000, 5000};
	setrlimit(RLIMIT_FSIZE, &nearlyFull);
}

/// Runs something in a process of its own and tells how that ended.
template<class Do>
static int apart(Do &&work)
{
	const pid_t child = fork();
	if (child == 0)
		_exit(work() ? 1 : 0);
	int status = 0;
	waitpid(child, &status, 0);
	return status;
}

TEST_F(FolderFilesTest, KeepWhatTheyWereGiven)
{
	const std::string bytes("a\0b\n", 4);
	EXPECT_FALSE(files.read("purse"));
	EXPECT_TRUE(files.write("purse", large));
	EXPECT_TRUE(files.write("purse", bytes));
	EXPECT_EQ(FolderFiles(folder / "app").read("purse"), bytes);

	files.copy("purse", "copy");
	files.keepAside("purse");
	EXPECT_FALSE(files.read("purse"));
	EXPECT_EQ(files.read("purse.damaged"), bytes);
	EXPECT_EQ(files.read("copy"), bytes);
}

TEST_F(FolderFilesTest, DontReadWhatNoneOfThemCanBe)
{
	files.write("purse", old);
	std::filesystem::resize_file(folder / "app/purse", 3'000'000'000);
	EXPECT_FALSE(files.read("purse"));
}

TEST_F(FolderFilesTest, TellWhatCannotBeOpenedFromWhatIsNotThere)
{
	std::filesystem::create_directory(folder / "app/folder");
	std::filesystem::create_symlink("circle", folder / "app/circle");
	std::filesystem::create_symlink("unplugged", folder / "app/elsewhere");
	for (const char *name : {"folder", "circle", "elsewhere"})
		EXPECT_THROW(files.read(name), device::Unreadable) << name;

	files.write("purse", old);
	const int status = apart([this] {
		const rlimit noneLeft = {0, 0};
		setrlimit(RLIMIT_NOFILE, &noneLeft);
		try {
			files.read("purse");
		} catch (const device::Unreadable &) {
			return !files.read("nothing");
		}
		return false;
	});
	EXPECT_EQ(WEXITSTATUS(status), 1);
}

TEST_F(FolderFilesTest, LoseNothingOnAFullDisk)
{
	files.write("purse", old);
	const int status = apart([&] {
		fillDisk();
		return files.write("purse", large);
	});
	EXPECT_EQ(WEXITSTATUS(status), 0) << "A file that wasn't written whole must not count as written";
	EXPECT_EQ(files.read("purse"), old);
}

TEST_F(FolderFilesTest, LoseNothingWhenTheAppDiesWhileWriting)
{
	files.write("purse", old);
	const int status = apart([&] {
		std::signal(SIGXFSZ, SIG_DFL);
		fillDisk();
		return files.write("purse", large);
	});
	EXPECT_TRUE(WIFSIGNALED(status));
	EXPECT_EQ(files.read("purse"), old);
	EXPECT_TRUE(FolderFiles(folder / "app").write("purse", large));
	EXPECT_EQ(files.read("purse"), large);
	const std::filesystem::directory_iterator all(folder / "app");
	EXPECT_EQ(std::distance(begin(all), end(all)), 1) << "Something is left of what the dead app was writing";
}

TEST_F(FolderFilesTest, NeverLeaveTheirFolder)
{
	FolderFiles(folder).write("outside", old);
	for (const std::string name : {"../outside", "", ".", "..", "/etc/hostname", "sub/file"}) {
		EXPECT_FALSE(files.read(name)) << name;
		EXPECT_FALSE(files.write(name, "new")) << name;
		files.keepAside(name);
	}
	EXPECT_EQ(FolderFiles(folder).read("outside"), old);
}

TEST_F(FolderFilesTest, BelongToOneProgramAtATime)
{
	EXPECT_TRUE(device::claim(folder / "app"));
	EXPECT_EQ(apart([this] { return device::claim(folder / "app"); }), 0);
}

TEST_F(FolderFilesTest, LieInTheUsersHomeEvenWhereNobodySaysSo)
{
	const int status = apart([] {
		unsetenv("XDG_DATA_HOME");
		setenv("HOME", "/home/player", 1);
		const bool isGiven = device::dataFolder("app") == "/home/player/.local/share/app";
		const std::filesystem::path listed = ::getpwuid(::getuid())->pw_dir;
		bool isListed = true;
		for (const char *home : {"", "games"}) {
			setenv("HOME", home, 1);
			isListed = isListed && device::dataFolder("app") == listed / ".local/share/app";
		}
		unsetenv("HOME");
		return isGiven && isListed && device::dataFolder("app") == listed / ".local/share/app";
	});
	EXPECT_EQ(WEXITSTATUS(status), 1);
}

TEST_F(FolderFilesTest, ClaimTheirFolderWhenItCanBeMadeAtLast)
{
	// Nothing can be made where a file lies in the way.
	files.write("disk", "full");
	const std::filesystem::path late = folder / "app/disk/late";
	EXPECT_TRUE(device::claim(late));
	FolderFiles first(late);
	FolderFiles second(late);
	EXPECT_FALSE(first.write("purse", old));
	std::filesystem::remove(folder / "app/disk");
	EXPECT_TRUE(first.write("purse", old));
	EXPECT_FALSE(second.write("purse", large)) << "Two programs would undo what the other keeps";
	EXPECT_FALSE(device::claim(late));
	EXPECT_TRUE(first.write("purse", old));
}
