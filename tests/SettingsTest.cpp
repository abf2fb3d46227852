#include "app/Settings.h"
#include "device/TestDevice.h"

#include <gtest/gtest.h>

TEST(Settings, TakeWhatTheirFileSaysAndKeepTheRest)
{
	device::MemoryFiles files;
	const app::Settings standard = app::Settings::read(files);
	EXPECT_EQ(standard.srcUrl, "") << "A new player needs no server";

	for (const char *damaged : {"", "{", "[]", "7", R"({"srcUrl": 7, "help": null})"}) {
		files.content["settings.json"] = damaged;
		EXPECT_EQ(app::Settings::read(files).srcUrl, standard.srcUrl) << damaged;
		EXPECT_EQ(app::Settings::read(files).pages.help, standard.pages.help) << damaged;
	}
	for (const std::string slash : {"", "/"}) {
		const std::string server = "\"http://house.example" + slash + "\"";
		files.content["settings.json"] = "{\"srcUrl\": " + server + ", \"timeServer\": " + server + "}";
		EXPECT_EQ(app::Settings::read(files).srcUrl, "http://house.example/");
		EXPECT_EQ(app::Settings::read(files).timeServer, "http://house.example");
	}
	files.content["settings.json"] = R"({"help": "https://help.example"})";
	const app::Settings own = app::Settings::read(files);
	EXPECT_EQ(own.pages.help, "https://help.example");
	EXPECT_EQ(own.storePage, standard.storePage);
}
