#include "tests/AppFixture.h"

#include "tests/LevelFixture.h"

#include <algorithm>

void AppFixture::start()
{
	app.reset();
	phone.adverts = {};
	phone.waiting.emplace(phone.mortal, phone.life, device::PatientFiles::Work::atOnce);
	stage = std::make_unique<stage::Stage>(1);
	stage->onMissing([](const std::string &what) { ADD_FAILURE() << what; });
	player = std::make_unique<script::Player>(*stage, [this](double milliseconds) { wait(milliseconds); });
	app::Settings settings;
	settings.timeServer = "http://time";
	settings.srcUrl = "http://levels/";
	app = std::make_unique<app::AppRoot>(*stage, phone, settings, builtMovie(phone, app::appMovieFile));
}

void AppFixture::startOnHub()
{
	start();
	wait(5000);
	tap("Titlecontinue");
	if (shows("gift_Mc"))
		tap("gift_Mc.closebtn");
}

void AppFixture::startOnMap()
{
	startOnHub();
	tap("mcGame1");
}

void AppFixture::startInLevel()
{
	startOnMap();
	tap("a1");
	wait(100);
}

void AppFixture::turnTo(int level)
{
	while (shows("L1"))
		tap("L1");
	while (!clip("icon_clip1").find("a" + std::to_string(level)))
		tap("L2");
}

void AppFixture::tap(const std::string &name)
{
	player->tap(name);
}

void AppFixture::wait(double milliseconds)
{
	constexpr double frame = 1000 / stage::Stage::frameRate;
	phone.answer();
	for (double left = milliseconds; left > 0; left -= frame)
		stage->advance(std::min(left, frame));
	phone.answer();
}

void AppFixture::storeCoins(int coins)
{
	app::HubRecord record(phone.memory);
	record.addCoins(coins - record.totalCoins());
	record.storeData1();
}

void AppFixture::storeUnlocked(int level)
{
	app::HubRecord record(phone.memory);
	record.unlockLevel(level);
	record.storeData1();
}
