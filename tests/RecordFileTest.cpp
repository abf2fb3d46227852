/*
 * Damages a record and its copy in memory in many ways and checks that reading brings back what
 * was saved, keeps damaged files under longer names and leaves closed files as they are. A read
 * isn't passive here: it mends or moves files, so the order of damage and reads in each test
 * matters.
 */
#include "device/RecordFile.h"
#include "device/TestDevice.h"

#include <gtest/gtest.h>

using device::MemoryFiles;
using device::RecordFile;

static const nlohmann::json saved = {
	{"tcoin", 5000}, {"isTashikOpened", true}, {"labelname", "zoom4"}, {"inven1", {true, true, 4, "i4"}}};

/// Whether everything is there that was saved.
static bool isUnharmed(const std::optional<nlohmann::json> &read)
{
	// Laying the saved values over what was read changes nothing if they were all there, and
	// further keys do no harm. A read that found nothing becomes the saved values here, which
	// don't equal an empty optional.
	nlohmann::json patched = read.value_or(nullptr);
	patched.merge_patch(saved);
	return patched == read;
}

/// Damages the file, plays on and damages it once more. Nothing that was saved may be lost.
static void expectUnharmed(MemoryFiles files, const std::string &damaged, const std::string &what)
{
	// The files come by value, so each kind of damage starts from the same whole pair.
	const RecordFile record(files, "record");
	// The second round passes only if the first read left a whole file to fall back on.
	for (int time = 0; time < 2; ++time) {
		files.content["record"] = damaged;
		ASSERT_TRUE(isUnharmed(record.read())) << what;
	}
	// Now the record alone has to hold everything, so the read before must have mended it. The
	// last damage below asks the same of the copy.
	files.content["record.copy"] = damaged;
	ASSERT_TRUE(isUnharmed(record.read())) << what;
	files.content["record"] = damaged;
	ASSERT_TRUE(isUnharmed(record.read())) << what;
}

TEST(RecordFile, OutlivesWhateverHappensToItsFile)
{
	MemoryFiles files;
	RecordFile(files, "record").write(saved);
	const std::string whole = files.content["record"];
	for (std::size_t at = 0; at < whole.size(); ++at) {
		expectUnharmed(files, whole.substr(0, at), "cut after " + std::to_string(at));
		for (int bit = 0; bit < 8; ++bit) {
			std::string flipped = whole;
			// The shift comes before the exclusive or. Bit 0 of the 4 in "zoom4" makes it "zoom5",
			// which is still good JSON, so parsing alone can't tell the damage.
			flipped[at] = char(flipped[at] ^ 1 << bit);
			expectUnharmed(files, flipped, "bit " + std::to_string(bit) + " of " + std::to_string(at));
		}
	}
	// The brackets match, so this is well-formed, but a parser that calls itself for each of them
	// could run out of stack.
	const std::string deep(100'000, '[');
	expectUnharmed(files, "{\"a\":" + deep + std::string(deep.size(), ']') + "}", "nested");
}

TEST(RecordFile, SavesWhatCanBeReadOfTwoDamagedFiles)
{
	MemoryFiles files;
	const RecordFile record(files, "record");
	record.write(saved);
	std::string &newest = files.content["record"];
	// The record can still be parsed but isn't what was written, and the copy loses its last
	// character. The coins have to be saved although neither file is whole.
	newest.replace(newest.find("zoom4"), 5, "zoom5");
	files.content["record.copy"].pop_back();
	EXPECT_EQ(record.read().value()["tcoin"], 5000);
	EXPECT_TRUE(files.content.contains("record.damaged"));
	EXPECT_TRUE(files.content.contains("record.copy.damaged"));
}

TEST(RecordFile, KeepsEveryFileThatMayBeMended)
{
	MemoryFiles files;
	// A name that is taken gets another ".damaged" instead of being overwritten, so the third file
	// ends up with three of them.
	for (const char *damaged : {"first", "second", "third"}) {
		files.content["record"] = damaged;
		EXPECT_FALSE(RecordFile(files, "record").read());
	}
	EXPECT_EQ(files.content["record.damaged"], "first");
	EXPECT_EQ(files.content["record.damaged.damaged.damaged"], "third");
}

/// A file that can't be opened may hold everything, so it is left alone. It is as good as damaged only where the other
/// one is whole.
TEST(RecordFile, LeavesAloneWhatCannotBeRead)
{
	MemoryFiles whole;
	RecordFile(whole, "record").write(saved);
	const struct {
		const char *record;
		const char *copy;
		std::set<std::string> closed;
		bool isFound;
	} cases[] = {
		{"whole", "whole", {"record", "record.copy"}, false},
		{"whole", "damaged", {"record"}, false},
		{"damaged", "whole", {"record.copy"}, false},
		{nullptr, "whole", {"record.copy"}, false},
		{"whole", nullptr, {"record"}, false},
		{"whole", "whole", {"record"}, true},
		{"whole", "whole", {"record.copy"}, true},
	};
	for (const auto &[record, copy, closed, isFound] : cases) {
		MemoryFiles files;
		// A null state leaves the file out, "whole" stands for the bytes of a real write, and
		// another word is itself the damaged content.
		for (const auto &[name, state] : {std::pair("record", record), std::pair("record.copy", copy)})
			if (state)
				files.content[name] = state == std::string("whole") ? whole.content["record"] : state;
		files.closed = closed;
		const auto before = files.content;
		const RecordFile file(files, "record");
		const std::string what = std::string(record ? record : "none") + ", " + (copy ? copy : "none");
		if (isFound) {
			EXPECT_TRUE(isUnharmed(file.read())) << what;
			continue;
		}
		// The exception must come before anything is changed. Once the files can be opened, the
		// same record finds everything.
		EXPECT_THROW(file.read(), device::Unreadable) << what;
		EXPECT_EQ(files.content, before) << what;
		files.closed.clear();
		EXPECT_TRUE(isUnharmed(file.read())) << what;
	}
}

TEST(RecordFile, SavesNamesThatAreNoText)
{
	MemoryFiles files;
	const RecordFile record(files, "record");
	// The byte FF never occurs in UTF-8, and the JSON library by default throws when it has to
	// write such a string. The write has to succeed all the same, and the result must not count as
	// damaged.
	EXPECT_TRUE(record.write({{"tcoin", 5000}, {"labelname", "room\xFF"}}));
	EXPECT_EQ(record.read().value()["tcoin"], 5000);
	EXPECT_FALSE(files.content.contains("record.damaged"));
}
