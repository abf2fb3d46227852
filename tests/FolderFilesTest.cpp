/*
 * Replaces the system's fsync with one that remembers what each synced file held, so a test can
 * ask at any moment what a power cut would leave. FolderFiles is tried alone on full disks,
 * strange names and claimed folders. PatientFiles lies on top of it, with RecordFile storing JSON
 * through either. Syncs may come from another thread than the test's, so the fake disk is shared
 * under its mutex. Whatever would spoil the test process itself, such as limits, signals or
 * environment, happens in a forked child whose exit status brings the answer.
 */
#include "device/FolderFiles.h"
#include "device/Package.h"
#include "device/PatientFiles.h"
#include "device/RecordFile.h"
#include "device/TestDevice.h"
#include "script/FreshFolder.h"
#include "tests/Patience.h"

#include <atomic>
#include <csignal>
#include <fcntl.h>
#include <fstream>
#include <functional>
#include <gtest/gtest.h>
#include <limits>
#include <map>
#include <memory>
#include <mutex>
#include <pwd.h>
#include <sys/file.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

using device::Change;
using device::FolderFiles;
using device::PatientFiles;

/// What would be left if the power failed: only what somebody has waited for.
static struct {
	// The replaced fsync may run on another thread than the test, so it takes this before it
	// touches the fields below.
	std::mutex guard;
	// What each inode held at its last successful sync. The inode number stays the same when a
	// file is renamed, so a file synced under a temporary name is still found under its final one.
	std::map<ino_t, std::string> files;
	// Counts the calls of fsync by thread, the refused ones included.
	std::map<std::thread::id, int> waits;
	/// So many times in a row it takes nothing.
	int failures = 0;
	/// Called each time it has taken something, and makes it a slow disk.
	std::function<void()> whenTaken;
} disk;

/// An open file stays the same one, whatever takes its place meanwhile.
static std::pair<ino_t, std::string> look(int opened)
{
	// The descriptor may be open for writing only, or stand at its end. Opening it again through
	// /proc gives a readable one that starts at the beginning, and of the same inode.
	struct stat known = {};
	::fstat(opened, &known);
	return {known.st_ino, device::readWhole("/proc/self/fd/" + std::to_string(opened)).value_or("")};
}

/// Takes the place of the system's.
extern "C" int fsync(int opened)
{
	// A unique_lock rather than a lock_guard, because it has to be given back before the callback
	// runs.
	std::unique_lock lock(disk.guard);
	// Counted before the failure is decided, as the caller has waited either way.
	disk.waits[std::this_thread::get_id()]++;
	if (disk.failures > 0) {
		disk.failures--;
		errno = EIO;
		return -1;
	}
	// A refused sync never gets here, so the map keeps what that file had at its last success.
	const auto [number, content] = look(opened);
	disk.files[number] = content;
	// The callback is copied under the lock, since watch() may replace the original while the copy
	// runs.
	if (const auto whenTaken = disk.whenTaken) {
		// The callback may ask isOnDisk(), which takes the same mutex. Holding it here would be a
		// deadlock.
		lock.unlock();
		whenTaken();
		std::this_thread::sleep_for(std::chrono::milliseconds(20));
	}
	return 0;
}

// The next syncs fail with EIO, whichever thread asks for them. Zero ends a row of failures early.
static void refuse(int times)
{
	const std::lock_guard lock(disk.guard);
	disk.failures = times;
}

// True if the file now holds exactly what its inode held at the last successful sync. A file
// synced as "a" and then overwritten with "b" is not on disk, nor is one that was never synced or
// doesn't exist.
static bool isOnDisk(const std::filesystem::path &file)
{
	const std::lock_guard lock(disk.guard);
	const int opened = ::open(file.c_str(), O_RDONLY);
	if (opened < 0)
		return false;
	const auto [number, content] = look(opened);
	::close(opened);
	const auto found = disk.files.find(number);
	return found != disk.files.end() && found->second == content;
}

/// Files in a folder that is gone after the test.
class FolderFilesTest : public testing::Test {
protected:
	// Has to stay the first member: the reference below points into it, and the folder has to
	// outlive what works in it.
	const script::FreshFolder fresh;
	const std::filesystem::path &folder = fresh.path;
	FolderFiles files{folder / "app"};
	device::Lifecycle life;
	const std::string old = "what the player has";
	// Far above the 5000 bytes of fillDisk(), so that writing it there breaks off in the middle.
	const std::string large = std::string(100'000, 'x');
};

/// From here on no file of this process can grow beyond a few bytes, like on a disk that is nearly full.
static void fillDisk()
{
	// The hard limit sinks too, and an ordinary process can't raise it again. So this belongs into
	// a child made by apart().
	const rlimit nearlyFull = {5000, 5000};
	setrlimit(RLIMIT_FSIZE, &nearlyFull);
}

/// Runs something in a process of its own and tells how that ended.
template<class Do>
static int apart(Do &&work)
{
	// Only the calling thread lives on in the child. A PatientFiles that is to work there has to
	// be made inside the work.
	const pid_t child = fork();
	if (child == 0)
		_exit(work() ? 1 : 0);
	// The raw status tells three ends apart: 0 if the work returned false, an exit status of 1 if
	// it returned true, and a signal if it was killed.
	int status = 0;
	waitpid(child, &status, 0);
	return status;
}

TEST_F(FolderFilesTest, KeepWhatTheyWereGiven)
{
	// The length is given because the text would otherwise end at its zero byte.
	const std::string bytes("a\0b\n", 4);
	EXPECT_FALSE(files.read("purse"));
	// The long content goes first, so that a write which doesn't cut the file would leave a tail
	// of x behind the four bytes.
	EXPECT_TRUE(files.write("purse", large));
	EXPECT_TRUE(files.write("purse", bytes));
	// A second object has to get the bytes from the folder and not from anything the first one
	// remembers.
	EXPECT_EQ(FolderFiles(folder / "app").read("purse"), bytes);

	// The first name is taken in the second round, so the next damaged file gets a number. Each
	// file contains the name it should end up with, which shows that the earlier one isn't
	// overwritten.
	for (const std::string aside : {"purse.damaged", "purse.damaged2"}) {
		files.write("purse", aside);
		EXPECT_TRUE(files.make({Change::keepAside, "purse"}));
		EXPECT_FALSE(files.read("purse"));
		EXPECT_EQ(files.read(aside), aside);
	}
	EXPECT_TRUE(files.make({Change::keepAside, "purse"})) << "There is nothing to lose";
}

TEST_F(FolderFilesTest, OutliveAnyNumberOfPowerCuts)
{
	const std::filesystem::path record = folder / "app/purse";
	for (int coins = 0; coins < 40; ++coins) {
		{
			// The inner scope ends the app before the record is spoilt, so its copy has to be
			// complete by then.
			PatientFiles app(files, life);
			const device::RecordFile purse(app, "purse");
			// The record was spoilt at the end of the round before, so from the second round on
			// the count has to come from the copy.
			ASSERT_EQ(purse.read().value_or(nlohmann::json::object()).value("coins", 0), coins);
			purse.write({{"coins", coins + 1}});
		}
		// Either a cut leaves an empty file, or the disk spoils what it has.
		std::ofstream(record) << (coins % 2 ? "spoiled" : "");
	}
	// Empty files aren't kept aside. Odd rounds spoil the record, 20 of them from 1 to 39, but
	// nobody reads after round 39, so 19 damaged files remain.
	const std::filesystem::directory_iterator all(record.parent_path());
	EXPECT_EQ(std::distance(begin(all), end(all)), 3 + 19) << "The lock, the record, its copy, and what may be mended";
}

TEST_F(FolderFilesTest, DontReadWhatNoneOfThemCanBe)
{
	files.write("purse", old);
	// Growing a file this way usually takes no room on the disk, as the new part is a hole.
	std::filesystem::resize_file(folder / "app/purse", 3'000'000'000);
	EXPECT_FALSE(files.read("purse"));
}

TEST_F(FolderFilesTest, AreReadWholeWhileTheyChange)
{
	files.write("purse", old);
	// The thread is declared last, so its destructor stops and joins it before anything that it
	// uses goes away.
	const std::jthread writer([this](const std::stop_token &ending) {
		FolderFiles others(folder / "app");
		// Even turns bring 100,000 bytes and odd ones 19, so a read that mixes two writes equals
		// neither.
		for (int time = 0; !ending.stop_requested(); ++time)
			others.write("purse", time % 2 ? old : large);
	});
	for (int time = 0; time < 10'000; ++time) {
		const auto content = files.read("purse");
		ASSERT_TRUE(content == old || content == large) << "read " << time << " brings " << content.value_or("").size();
	}
}

TEST_F(FolderFilesTest, TellWhatCannotBeOpenedFromWhatIsNotThere)
{
	// Three names that exist and can't be read as files: a folder, a link to itself and a link to
	// nothing. An empty result would claim that there is no such file.
	std::filesystem::create_directory(folder / "app/folder");
	std::filesystem::create_symlink("circle", folder / "app/circle");
	std::filesystem::create_symlink("unplugged", folder / "app/elsewhere");
	for (const char *name : {"folder", "circle", "elsewhere"})
		EXPECT_THROW(files.read(name), device::Unreadable) << name;

	files.write("purse", old);
	// That also lets the sanitizers see a first stream while they can still open what they need for it.
	EXPECT_EQ(files.read("purse"), old);
	// With a limit of zero no further file can be opened, though the descriptors already open
	// stay.
	const int status = apart([this] {
		const rlimit noneLeft = {0, 0};
		setrlimit(RLIMIT_NOFILE, &noneLeft);
		try {
			files.read("purse");
		} catch (const device::Unreadable &) {
			// Even without a free descriptor, a name that doesn't exist has to be reported as
			// absent and not as unreadable. The child returns 1 only if both answers are right.
			return !files.read("nothing");
		}
		return false;
	});
	EXPECT_EQ(WEXITSTATUS(status), 1);
}

TEST_F(FolderFilesTest, LoseNothingOnAFullDisk)
{
	files.write("purse", old);
	// A status of 0 says two things: write() returned false, and the child wasn't killed by the
	// signal for too large a file.
	const int status = apart([&] {
		fillDisk();
		return files.write("purse", large);
	});
	EXPECT_EQ(status, 0) << "A file that wasn't written whole must not count as written";
	EXPECT_EQ(files.read("purse"), old);
}

TEST_F(FolderFilesTest, LoseNothingWhenTheAppDiesWhileWriting)
{
	files.write("purse", old);
	const int status = apart([&] {
		// The default action of this signal ends the process, so the child dies at the limit with
		// only part of the content written.
		std::signal(SIGXFSZ, SIG_DFL);
		fillDisk();
		return files.write("purse", large);
	});
	EXPECT_TRUE(WIFSIGNALED(status));
	EXPECT_EQ(files.read("purse"), old);
	// A later app has to get past what the dead one left, and clear it away.
	EXPECT_TRUE(FolderFiles(folder / "app").write("purse", large));
	EXPECT_EQ(files.read("purse"), large);
	const std::filesystem::directory_iterator all(folder / "app");
	// The lock is the other one.
	EXPECT_EQ(std::distance(begin(all), end(all)), 2) << "Something is left of what the dead app was writing";
}

TEST_F(FolderFilesTest, OfARecordAndItsCopyOneOutlivesTheBattery)
{
	const std::filesystem::path record = folder / "app/record";
	const std::filesystem::path copy = folder / "app/record.copy";
	int step = 0;
	for (int start = 1; start <= 10; ++start) {
		// Nothing has been synced at the very first start, so there it may take a while until one
		// of the two is on disk. Later starts begin with the record synced below.
		bool wasSafe = start > 1;
		{
			PatientFiles app(files, life);
			const device::RecordFile file(app, "record");
			file.read();
			for (const int last = step + 10; step < last; ++step) {
				EXPECT_TRUE(file.write({{"step", step}}));
				const bool isSafe = isOnDisk(record) || isOnDisk(copy);
				// Once either file is on disk, one of them has to be at every later step. The app
				// must not touch the only good one before the other is synced.
				EXPECT_TRUE(isSafe || !wasSafe) << "step " << step;
				wasSafe = isSafe;
			}
		}
		// The app has ended here, and its end has to wait until the copy is complete and synced.
		EXPECT_TRUE(isOnDisk(copy));
		EXPECT_EQ(device::readWhole(copy), device::readWhole(record));
		// After a while the disk has everything. A player may have thrown away what looks superfluous.
		const int opened = ::open(record.c_str(), O_RDONLY);
		// This calls the replacement above, which marks the record as on disk. Only then can the
		// copy go without losing everything.
		fsync(opened);
		::close(opened);
		std::filesystem::remove(copy);
	}
}

/// A player reaches the end of a level: its saved game goes, and the purse has the prize for it.
class LevelsEnd : public FolderFilesTest {
protected:
	// A pointer, so that a test can end the app early and have its last writes done. The two
	// records below refer to this object and must not be used after a reset().
	std::unique_ptr<PatientFiles> app = std::make_unique<PatientFiles>(files, life);
	const device::RecordFile purse{*app, "purse"};
	const device::RecordFile level{*app, "level"};
	const nlohmann::json prize = {{"coins", 100}};
	const nlohmann::json nothing = nlohmann::json::object();
	std::atomic<int> losses = 0;

	LevelsEnd()
	{
		// The callback refers to this local counter, so it has to be replaced before the
		// constructor returns.
		std::atomic<int> taken = 0;
		watch([&taken] { ++taken; });
		// Files of an earlier test may have had the same numbers.
		disk.files.clear();
		purse.write({{"coins", 0}});
		level.write({{"saved", 1}});
		EXPECT_TRUE(comes([&taken] { return taken == 4; })) << "Two copies, and twice the folder";
		// From now on each successful sync checks the state that a power cut at that moment would
		// leave.
		watch([this] { losses += isLost(); });
	}
	// The app goes after losses does, and may still sync then. So the callback has to be taken
	// away first.
	~LevelsEnd() override { watch(nullptr); }

	static void watch(std::function<void()> whenTaken)
	{
		const std::lock_guard lock(disk.guard);
		disk.whenTaken = std::move(whenTaken);
	}

	/// Whether neither the game nor its prize would be left if the power failed now.
	bool isLost() const
	{
		// Rebuilds in memory the files that a power cut would leave, then reads them with
		// RecordFile, which falls back on a copy as the app would at its next start.
		device::MemoryFiles left;
		for (const char *name : {"purse", "purse.copy", "level", "level.copy"})
			if (isOnDisk(folder / "app" / name))
				left.content[name] = device::readWhole(folder / "app" / name).value_or("");
		const auto coins = device::RecordFile(left, "purse").read();
		const auto game = device::RecordFile(left, "level").read();
		return coins.value()["coins"] == 0 && !game.value().contains("saved");
	}
};

TEST_F(LevelsEnd, TakesNothingFromTheDiskBeforeThePrizeIsThere)
{
	for (const int step : {2, 3})
		level.write({{"saved", step}});
	// The purse changes again after the level is emptied. That must not bring the emptied level to
	// the disk ahead of the first prize.
	purse.write(prize);
	level.write(nothing);
	purse.write(prize);
	app.reset();
	EXPECT_EQ(losses, 0);
	EXPECT_EQ(files.read("purse.copy"), files.read("purse"));
	EXPECT_EQ(files.read("level.copy"), files.read("level"));
}

TEST_F(LevelsEnd, WaitsForThePrizeOfAnAppThatDied)
{
	app.reset();
	device::MemoryFiles memory;
	// Writing to memory first gives the exact bytes that RecordFile stores.
	device::RecordFile(memory, "purse").write(prize);
	// Nobody syncs this, so the file has the prize while the disk still counts 0 coins, as if an
	// app had died right after writing.
	std::ofstream(folder / "app/purse") << memory.content["purse"];

	app = std::make_unique<PatientFiles>(files, life);
	const device::RecordFile game(*app, "level");
	// The new app reads both files like a starting game. It finds the prize in the purse and has
	// to sync it before the emptied level may reach the disk.
	game.read();
	device::RecordFile(*app, "purse").read();
	game.write(nothing);
	app.reset();
	EXPECT_EQ(losses, 0);
}

TEST_F(LevelsEnd, KeepsTheGameUntilTheDiskTakesThePrize)
{
	refuse(1);
	purse.write(prize);
	level.write(nothing);
	EXPECT_TRUE(comes([] {
		const std::lock_guard lock(disk.guard);
		return disk.failures == 0;
	}));
	// Another write gives the app an occasion to try again after the refusal.
	level.write(nothing);
	app.reset();
	EXPECT_EQ(losses, 0);
	// The callback runs after successful syncs only, so the final state needs a question of its
	// own.
	EXPECT_FALSE(isLost());
}

TEST_F(FolderFilesTest, NobodyWaitsForTheDisk)
{
	PatientFiles app(files, life);
	const device::RecordFile purse(app, "purse");
	disk.waits.clear();
	for (int coins = 1; coins <= 100; ++coins)
		EXPECT_TRUE(purse.write({{"coins", coins}}));
	refuse(std::numeric_limits<int>::max());
	// The failure happens later than the write that caused it, so the first writes may still
	// return true.
	EXPECT_TRUE(comes([&] { return !purse.write({{"coins", 0}}); })) << "Nobody learns of a disk that fails";
	refuse(0);
	EXPECT_TRUE(comes([&] { return device::readWhole(folder / "app/purse.copy") == app.read("purse"); }))
		<< "Nobody tries again";
	const std::lock_guard lock(disk.guard);
	// A thread that never called fsync has no entry, and the brackets then make one with 0.
	EXPECT_EQ(disk.waits[std::this_thread::get_id()], 0);
}

TEST_F(FolderFilesTest, AreWrittenOnceThereIsRoom)
{
	PatientFiles app(files, life);
	// Nothing can be written where a folder lies in the way.
	std::filesystem::create_directories(folder / "app/purse.new/full");
	EXPECT_FALSE(app.write("purse", old));
	// The failed content stays readable through the app, which keeps it in memory until it can be
	// written.
	EXPECT_EQ(app.read("purse"), old);
	std::filesystem::remove_all(folder / "app/purse.new");
	// This asks the folder past the app, so it becomes true only when the app has tried again by
	// itself.
	EXPECT_TRUE(comes([&] { return files.read("purse") == old; }));
}

TEST_F(FolderFilesTest, OutliveAnAppThatIsKilledOnceThereIsRoom)
{
	const std::filesystem::path obstacle = folder / "app/purse.new/full";
	const auto survives = [&](const std::function<void(PatientFiles &)> &doNext) {
		// Clears what an earlier attempt may have left, so that only this child can bring the
		// content.
		files.write("purse", "");
		apart([&] {
			PatientFiles app(files, life);
			std::filesystem::create_directories(obstacle);
			app.write("purse", old);
			std::filesystem::remove_all(obstacle.parent_path());
			doNext(app);
			// SIGKILL lets no destructor run, so whatever doNext() has not brought to the folder
			// is lost.
			return std::raise(SIGKILL) == 0;
		});
		return files.read("purse") == old;
	};
	EXPECT_TRUE(survives([](PatientFiles &app) { app.flush(); }));
	// Where this machine is too busy, play goes on before. So one time must do.
	EXPECT_TRUE(comes([&] { return survives([](PatientFiles &app) { app.write("level", "new"); }); }));
}

TEST_F(FolderFilesTest, HoldUpNobodyForWhatCanNeverBeWritten)
{
	int told = 0;
	life.unsaved = [&told] { ++told; };
	PatientFiles app(files, life);
	std::filesystem::create_directory(folder / "app/folder");
	// A folder lies in the way of the first name, the second leads out of the folder, and the
	// third is longer than the 255 bytes that common file systems allow.
	for (const std::string &name : {std::string("folder"), std::string("../outside"), std::string(300, 'x')}) {
		told = 0;
		EXPECT_FALSE(app.write(name, "new")) << name;
		EXPECT_EQ(told, 1) << name;
		// The same failure again, and a flush, must not tell the player a second time. Nor may it
		// block the purse written next.
		app.make({Change::writeSafely, name, "new"});
		app.flush();
		EXPECT_EQ(told, 1) << "Players know of " << name;
		EXPECT_TRUE(app.write("purse", name));
		EXPECT_EQ(files.read("purse"), name);
	}
}

TEST_F(FolderFilesTest, NeverLeaveTheirFolder)
{
	// Puts a file beside the app's folder, exactly where "../outside" leads.
	FolderFiles(folder).write("outside", old);
	for (const std::string name : {"../outside", "", ".", "..", "/etc/hostname", "sub/file"}) {
		EXPECT_FALSE(files.read(name)) << name;
		EXPECT_THROW(files.write(name, "new"), device::Impossible) << name;
		EXPECT_THROW(files.make({Change::keepAside, name}), device::Impossible) << name;
	}
	EXPECT_EQ(FolderFiles(folder).read("outside"), old);
}

TEST_F(FolderFilesTest, BelongToOneProgramAtATime)
{
	EXPECT_TRUE(device::claim(folder / "app"));
	// A status of 0 means that the child was refused, and also that it didn't crash.
	EXPECT_EQ(apart([this] { return device::claim(folder / "app"); }), 0);
}

TEST_F(FolderFilesTest, MayBelongToAnotherMachineOrAnOlderGame)
{
	const std::filesystem::path home = folder / "home";
	// The child's claim ends with the child, so asking leaves the folder free.
	const auto isFree = [&home] { return apart([&home] { return device::claim(home); }) != 0; };
	// This first claim also makes the folder and its lock file, which the loop opens.
	EXPECT_TRUE(isFree());
	// Of another machine, only the lock of the file is heard. An older game locks the folder alone.
	for (const std::filesystem::path &theirs : {home / "lock", home}) {
		// A flock belongs to the opened file and not to the process, so a claim that opens the
		// same path anew meets it even in a child that inherited this descriptor.
		const int opened = ::open(theirs.c_str(), O_RDONLY | O_CLOEXEC);
		ASSERT_EQ(::flock(opened, LOCK_EX | LOCK_NB), 0) << theirs;
		EXPECT_FALSE(isFree()) << theirs;
		::close(opened);
		EXPECT_TRUE(isFree()) << theirs;
	}
}

TEST_F(FolderFilesTest, LieInTheUsersHomeEvenWhereNobodySaysSo)
{
	const int status = apart([] {
		unsetenv("XDG_DATA_HOME");
		setenv("HOME", "/home/player", 1);
		const bool isGiven = device::dataFolder("app") == "/home/player/.local/share/app";
		const std::filesystem::path listed = ::getpwuid(::getuid())->pw_dir;
		bool isListed = true;
		// An empty or relative HOME counts as none, and the user's entry in the password database
		// decides instead.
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
	// The folder can't be made yet, but nobody else holds it, so the claim isn't refused.
	EXPECT_TRUE(device::claim(late));
	// Both start before there is a folder to claim. The first that manages to write gets it.
	FolderFiles first(late);
	FolderFiles second(late);
	EXPECT_FALSE(first.write("purse", old));
	std::filesystem::remove(folder / "app/disk");
	EXPECT_TRUE(first.write("purse", old));
	EXPECT_FALSE(second.write("purse", large)) << "Two programs would undo what the other keeps";
	// The listing has a descriptor of its own open, which counts equally before and after.
	const auto openFiles = [] {
		const std::filesystem::directory_iterator all("/proc/self/fd");
		return std::distance(begin(all), end(all));
	};
	const auto before = openFiles();
	// A refused claim has to close what it opened, and must not cost the first its hold on the
	// folder.
	EXPECT_FALSE(device::claim(late));
	EXPECT_EQ(openFiles(), before);
	EXPECT_TRUE(first.write("purse", old));
}
