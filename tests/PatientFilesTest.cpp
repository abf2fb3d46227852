#include "device/PatientFiles.h"
#include "device/RecordFile.h"
#include "device/TestDevice.h"

#include <functional>
#include <gtest/gtest.h>
#include <map>
#include <optional>
#include <string>
#include <vector>

using device::Change;
using device::PatientFiles;
using device::RecordFile;

namespace {

/// It takes only what it has room for, and when the power fails, it has forgotten what it wasn't told to keep, or still
/// has what was there before.
class SmallDisk : public device::Files {
public:
	using Content = std::map<std::string, std::string>;

	std::size_t room = 1000;
	/// What an app finds that starts now, and what it may find after the power has failed.
	Content seen;
	Content kept;
	Content earlier;
	std::function<void()> whenChanged = [] {};

	std::optional<std::string> read(const std::string &name) override
	{
		const auto found = seen.find(name);
		return found == seen.end() ? std::nullopt : std::optional(found->second);
	}

	bool make(const Change &change) override
	{
		if (change.content.size() > room || (change.kind == Change::keepAside && room == 0))
			return false;
		if (change.kind == Change::keepAside) {
			for (Content *files : {&seen, &kept, &earlier})
				if (auto file = files->extract(change.name)) {
					file.key() += ".damaged";
					files->insert(std::move(file));
				}
		} else {
			seen[change.name] = change.content;
			kept[change.name] = change.kind == Change::writeSafely ? change.content : "";
		}
		// Whoever waits for one file waits for all names that were given before.
		if (change.kind == Change::writeSafely)
			earlier = seen;
		whenChanged();
		return true;
	}
};

/// Somebody who plays on such a disk. If the app is killed or the power fails, there is always a game or the prize for
/// it, and no copy is newer than what the next start takes.
class Player {
public:
	SmallDisk disk;

	Player()
	{
		start();
		savePurse();
		saveGame(1);
		disk.whenChanged = [this] {
			for (const auto &files : {disk.seen, disk.kept, disk.earlier}) {
				EXPECT_TRUE(find(files, "purse", "coins") > 0 || find(files, "level", "saved") == 1);
				EXPECT_GE(find(files, "purse", "coins"), find(files, "purse.copy", "coins"))
					<< "The next start would destroy what is newer";
			}
		};
	}

	void does(const std::string &what)
	{
		const std::map<std::string, std::function<void()>> all = {
			{"fill the disk", [this] { disk.room = 0; }},
			{"nearly fill the disk", [this] { disk.room = 190; }},
			{"make room", [this] { disk.room = 1000; }},
			{"start", [this] { start(); }},
			{"earn", [this] { earn(); }},
			{"win", [this] { earn(), saveGame(0); }},
			{"play again", [this] { saveGame(2); }},
			{"win and die before there are copies", [this] { winAndDie(); }},
		};
		all.at(what)();
	}

	void earn()
	{
		coins += 100;
		savePurse();
	}

	/// What is found by an app that starts with these files.
	static int find(const SmallDisk::Content &files, const std::string &record, const std::string &key)
	{
		device::MemoryFiles left;
		left.content = files;
		return RecordFile(left, record).read().value_or(nlohmann::json::object()).value(key, 0);
	}

	int coins = 0;

private:
	void start()
	{
		app.emplace(disk, life, PatientFiles::Work::atOnce);
		for (const char *record : {"purse", "level"})
			RecordFile(*app, record).read();
	}

	/// A purse is larger than what is left of a level.
	void savePurse() { RecordFile(*app, "purse").write({{"coins", coins}, {"levels", std::string(100, 'x')}}); }
	void saveGame(int number) { RecordFile(*app, "level").write({{"saved", number}}); }

	void winAndDie()
	{
		const SmallDisk::Content before = disk.seen;
		does("win");
		for (const char *copy : {"purse.copy", "level.copy"})
			disk.seen[copy] = before.at(copy);
		disk.kept = disk.seen;
		start();
	}

	const device::Lifecycle life;
	std::optional<PatientFiles> app;
};

}

TEST(PatientFiles, NeverLoseBothAGameAndItsPrize)
{
	const std::vector<std::string> stories[] = {
		{"win", "play again"},
		{"fill the disk", "win", "make room", "play again"},
		{"nearly fill the disk", "win", "play again", "make room", "play again"},
		{"fill the disk", "earn", "earn", "earn", "make room"},
		{"win and die before there are copies", "earn"},
		{"fill the disk", "win and die before there are copies", "earn", "nearly fill the disk", "play again"},
	};
	for (const auto &story : stories) {
		SCOPED_TRACE(testing::PrintToString(story));
		Player player;
		for (const std::string &event : story)
			player.does(event);
		player.does("make room");
		player.does("earn");
		EXPECT_EQ(Player::find(player.disk.seen, "purse", "coins"), player.coins);
		EXPECT_EQ(Player::find(player.disk.kept, "purse", "coins"), player.coins);
	}
}

TEST(PatientFiles, WriteNothingOverADamagedOneThatCannotBeKeptAside)
{
	Player player;
	player.does("earn");
	player.disk.seen["purse"] = "damaged";
	player.does("fill the disk");
	player.does("start");
	player.does("earn");
	EXPECT_EQ(player.disk.seen["purse"], "damaged");
	player.does("make room");
	player.does("earn");
	EXPECT_EQ(player.disk.seen["purse.damaged"], "damaged");
	EXPECT_EQ(Player::find(player.disk.seen, "purse", "coins"), 300);
}
