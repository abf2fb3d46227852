/*
 * Reads settings.json out of a file store in memory and checks the result. A missing or closed
 * file gives the defaults, values in the file replace the defaults one by one, and a faulty text
 * makes read throw a runtime_error that names the fault. The tests fill or change MemoryFiles
 * first and then call Settings::read again, since the settings they hold already don't change with
 * it.
 */
#include "app/Settings.h"
#include "device/TestDevice.h"

#include <gtest/gtest.h>

TEST(Settings, TakeWhatTheirFileSaysAndKeepTheRest)
{
	device::MemoryFiles files;
	const app::Settings standard = app::Settings::read(files);
	EXPECT_EQ(standard.srcUrl, "") << "A new player needs no server";

	// Both ways to write the server have to give the same addresses: srcUrl comes out with one
	// slash at its end and timeServer with none.
	for (const std::string slash : {"", "/"}) {
		const std::string server = "\"http://house.example" + slash + "\"";
		std::string text;
		for (const char *name : {"srcUrl", "timeServer", "googleShare", "facebookShare", "twitterShare"})
			text += (text.empty() ? "{\"" : ", \"") + std::string(name) + "\": " + server;
		files.content["settings.json"] = text + "}";
		const app::Settings own = app::Settings::read(files);
		EXPECT_EQ(own.srcUrl, "http://house.example/");
		EXPECT_EQ(own.timeServer, "http://house.example");
		EXPECT_EQ(own.pages.shareOnGoogle("page"), "http://house.example/share?url=page");
		EXPECT_EQ(own.pages.shareOnFacebook("page", "Title"), "http://house.example/sharer.php?u=page&t=Title");
		EXPECT_EQ(own.pages.shareOnTwitter("page"), "http://house.example/home?status=page");
	}
	files.content["settings.json"] = R"({"help": "https://help.example"})";
	const app::Settings own = app::Settings::read(files);
	EXPECT_EQ(own.pages.help, "https://help.example");
	EXPECT_EQ(own.storePage, standard.storePage);
	// The content is still there, but a closed file counts like a missing one: read gives the
	// defaults and doesn't throw.
	files.closed = {"settings.json"};
	EXPECT_EQ(app::Settings::read(files).pages.help, standard.pages.help) << "The game starts without them";
}

TEST(Settings, SayWhatIsWrongWithTheirFile)
{
	// A fault is looked for inside the message, so a piece of it is enough. An empty text is a
	// fault, unlike a missing file.
	const struct {
		const char *text;
		const char *fault;
	} cases[] = {
		{"", "can't be read"},
		{"{", "can't be read"},
		{"[]", "can't be read"},
		{R"({"srcUrl": 7})", "srcUrl in quotes"},
		{R"({"help": null})", "help in quotes"},
		{R"({"srcurl": "http://house.example"})", "doesn't exist: srcurl"},
		{R"({"srcUrl": "house.example"})", "srcUrl: house.example"},
		{R"({"srcUrl": "http://"})", "srcUrl"},
		{R"({"srcUrl": "http://house.example:80a"})", "srcUrl"},
		{R"({"timeServer": "http://house.example:70000"})", "timeServer"},
		{R"({"timeServer": "http://house.example:0"})", "timeServer"},
		{R"({"promotionPicture": "file:///etc/hostname"})", "promotionPicture"},
		{R"j({"help": "javascript:alert(1)"})j", "help"},
	};
	for (const auto &[text, fault] : cases) {
		device::MemoryFiles files;
		files.content["settings.json"] = text;
		try {
			app::Settings::read(files);
			// Without this line a faulty text that read accepts would pass unnoticed, as the catch
			// block wouldn't run.
			ADD_FAILURE() << text << " was taken";
		} catch (const std::runtime_error &error) {
			EXPECT_NE(std::string(error.what()).find(fault), std::string::npos) << error.what();
		}
	}
}
