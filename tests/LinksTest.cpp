/*
 * Checks which links may leave the game and that they reach the system's browser unchanged. The
 * last test runs the real SystemBrowser against a small script called xdg-open, which it finds
 * because the test puts its folder first in PATH.
 */
#include "device/Links.h"
#include "device/FolderFiles.h"
#include "device/SystemBrowser.h"
#include "tests/Patience.h"

#include <cstdlib>
#include <gtest/gtest.h>

TEST(Links, LeadToPagesAndMailsAndNothingElse)
{
	for (const char *good : {"https://brinmoor.example/a?b=c&d=%20;e", "http://127.0.0.1:8080/",
			 "mailto:support@brinmoor.example?subject=Hello%20there"})
		EXPECT_TRUE(device::mayOpen(good)) << good;
	for (const char *bad : {"", "file:///etc/passwd", "/bin/sh", "--help", "javascript:alert(1)", " https://a.example",
			 "https://a.example/ b", "https://a.example/\nfile:///etc/passwd", "ssh://a.example", "https:/a.example"})
		EXPECT_FALSE(device::mayOpen(bad)) << bad;
}

TEST(Links, CarryAnyTextAsOneValue)
{
	EXPECT_EQ(device::encoded("a-Z_0.9~"), "a-Z_0.9~");
	EXPECT_EQ(device::encoded("Issue & more?=#%+\n"), "Issue%20%26%20more%3F%3D%23%25%2B%0A");
	EXPECT_EQ(device::encoded("\u00e9"), "%C3%A9");
}

/// A helper in place of the system's own writes down what it is asked to open.
TEST(SystemBrowser, HandsOverTheLinkAsItIs)
{
	const std::filesystem::path folder =
		std::filesystem::path(testing::TempDir()) / ("browser-" + std::to_string(getpid()));
	device::FolderFiles files(folder);
	// Writes a bar after each argument, so one bar at the end proves that the link came as a
	// single argument. The mv comes last, so the file that the test waits for is whole once it
	// exists.
	files.write("xdg-open", "#!/bin/sh\nprintf '%s|' \"$@\" >\"$0.part\" && mv \"$0.part\" \"$0.opened\"\n");
	std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
	const std::string path = std::getenv("PATH");
	setenv("PATH", (folder.string() + ":" + path).c_str(), 1);

	device::SystemBrowser browser;
	browser.open("file:///etc/passwd");
	// A shell would act on these signs if the link ever passed through one.
	browser.open("https://brinmoor.example/?a=1&b=$(reboot);`reboot`|'\"");
	EXPECT_TRUE(comes([&] { return std::filesystem::exists(folder / "xdg-open.opened"); }));
	EXPECT_EQ(files.read("xdg-open.opened"), "https://brinmoor.example/?a=1&b=$(reboot);`reboot`|'\"|");

	setenv("PATH", path.c_str(), 1);
	std::filesystem::remove_all(folder);
}
