/*
 * Fills files in memory with damaged, odd or unreadable JSON and checks what HubRecord makes of
 * them. A record reads its file when it is made and writes with storeData1(), so a second record
 * made from the same files shows what was really stored.
 */
#include "app/HubRecord.h"
#include "device/TestDevice.h"

#include <gtest/gtest.h>

static const std::string file = "Brinmoor_0_1.conf";

TEST(HubRecord, KeepsDamagedFilesAside)
{
	// In turn an empty file, JSON that breaks off, valid JSON that is no object, and bytes that
	// aren't UTF-8.
	for (const std::string damaged : {"", "{\"tcoin\": 40", "[1, 2]", "\xFF\xFE"}) {
		device::MemoryFiles files;
		files.content[file] = damaged;
		app::HubRecord record(files);
		record.addCoins(20);
		record.storeData1();
		EXPECT_EQ(files.content[file + ".damaged"], damaged);
		EXPECT_EQ(app::HubRecord(files).totalCoins(), 20);
	}
}

TEST(HubRecord, ABadValueCostsOnlyItself)
{
	for (const std::string coins : {"\"many\"", "null", "2.5", "-60", "true"}) {
		device::MemoryFiles files;
		// The other two values show both sides: the good flag survives the bad coins, and a 1
		// doesn't count as true.
		files.content[file] = R"({"isSWaitingTimeRemove_level_7": true, "isTashikOpened": 1, "tcoin": )" + coins + "}";
		app::HubRecord record(files);
		EXPECT_EQ(record.totalCoins(), 0) << coins;
		EXPECT_TRUE(record.levelUnlocked(7)) << coins;
		EXPECT_FALSE(record.flag("isTashikOpened")) << coins;
	}
}

TEST(HubRecord, AWholeNumberMayBeWrittenAsARealOne)
{
	device::MemoryFiles files;
	// 1e300 is whole but fits no integer type, so it reads as 0.
	files.content[file] = R"({"tcoin": 40.0, "numLastGiftOpenTime": 1.8e9, "gCount1": 1e300})";
	const app::HubRecord record(files);
	EXPECT_EQ(record.totalCoins(), 40);
	EXPECT_EQ(record.number("numLastGiftOpenTime"), 1'800'000'000);
	EXPECT_EQ(record.number("gCount1"), 0);
}

TEST(HubRecord, GrowsByWhatWasEarnedBeforeItCouldBeRead)
{
	device::MemoryFiles files;
	files.content[file] = R"({"tcoin": 500, "SnumLevelCompleted": 7, "isSWaitingTimeRemove_level_7": true})";
	// The file exists but can't be read, which must not be taken for a new player's empty record.
	files.closed = {file};
	const auto before = files.content;
	app::HubRecord record(files);
	EXPECT_EQ(record.totalCoins(), 0);
	record.addCoins(120);
	record.addCoins(-100);
	record.unlockLevel(2);
	record.completeLevel(1);
	record.storeData1();
	EXPECT_EQ(files.content, before);

	files.closed.clear();
	record.storeData1();
	// The second store must not add the earnings again: 500 + 120 - 100 stays 520.
	record.storeData1();
	for (const app::HubRecord &each : {record, app::HubRecord(files)}) {
		EXPECT_EQ(each.totalCoins(), 520);
		// Completing level 1 doesn't lower the 7 that the file already had.
		EXPECT_EQ(each.number("SnumLevelCompleted"), 7);
		EXPECT_TRUE(each.levelUnlocked(2) && each.levelUnlocked(7) && each.levelCompleted(1));
	}
}

TEST(HubRecord, WithoutCoinsTheRestStays)
{
	device::MemoryFiles files;
	// The time is above what 32 bits can hold, so it also shows that no digits are lost.
	files.content[file] = R"({"isSAllreadyEnter_level_3": true, "numLastGiftOpenTime": 5000000000})";
	{
		// Making the record is enough to write the file with the coins added, as nothing is stored
		// explicitly here.
		app::HubRecord record(files);
	}
	const app::HubRecord record(files);
	EXPECT_NE(files.content[file].find("tcoin"), std::string::npos);
	EXPECT_TRUE(record.levelCompleted(3));
	EXPECT_EQ(record.number("numLastGiftOpenTime"), 5'000'000'000);
}
