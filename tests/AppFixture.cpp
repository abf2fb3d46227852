#include "tests/AppFixture.h"

#include "engine/MovieCheck.h"
#include "levels/Levels.h"

#include <algorithm>
#include <sstream>

/// Draws a movie from a list of names. "lock:2" has two frames, "lock:2@3-4" is there on frames 3 and 4 of the clip
/// around it, "-lock" is hidden, "+lock" plays and "'lock" is a text. What stands between ( and ) lies inside the clip
/// before. Each clip has a dot of its own on the stage, so that a finger can reach it.
class Sketch {
public:
	explicit Sketch(const std::string &names) : names(names) {}

	std::string draw()
	{
		std::string drawn;
		for (std::string name; names >> name && name != ")";)
			drawn += name == "(" ? inside(drawn) : clip(name);
		return drawn;
	}

private:
	/// Puts what follows into the clip drawn last.
	std::string inside(std::string &drawn)
	{
		drawn.erase(drawn.size() - std::string("</g>").size());
		return draw() + "</g>";
	}

	std::string clip(const std::string &word)
	{
		const auto part = [&word](char mark, const char *marks) {
			const auto from = word.find(mark);
			return from == word.npos ? "" : word.substr(from + 1, word.find_first_of(marks, from + 1) - from - 1);
		};
		const bool marked = std::string("-+'").find(word[0]) != std::string::npos;
		std::string attributes = " data-name='" + word.substr(marked, word.find_first_of(":@") - marked) + "'";
		if (const auto frames = part(':', "@"); !frames.empty())
			attributes += " data-frames='" + frames + "'";
		if (const auto on = part('@', ":"); !on.empty())
			attributes += " data-on='" + on + "'";
		if (word[0] == '-')
			attributes += " display='none'";
		if (word[0] == '+')
			attributes += " data-play='yes'";
		if (word[0] == '\'')
			return "<text data-touch='no'" + attributes + ">?</text>";

		const int place = dots++;
		return "<g" + attributes + "><rect x='" + std::to_string(place % 80 * 10) + "' y='" +
			   std::to_string(place / 80 * 10) + "' width='8' height='8'/></g>";
	}

	std::istringstream names;
	int dots = 0;
};

/// "l1:2 l2:2 l3:2" and so on.
static std::string family(const std::string &name, int count, const std::string &rest)
{
	std::string all;
	for (int number = 1; number <= count; ++number)
		all += name + std::to_string(number) + rest + " ";
	return all;
}

static std::string document(const std::string &content)
{
	return "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 800 500'>" + content + "</svg>";
}

/// Lies on every screen, and has nothing to show until it opens.
static std::string notice(const std::string &name, const std::string &buttons)
{
	return "<g data-name='" + name + "' data-labels='closed open'><g data-on='2'>" + Sketch(buttons).draw() +
		   "</g></g>";
}

static std::string appMovie()
{
	const std::string title = "LanguagePicker@4 ( " + family("l", 20, ":2") + "Lam:20 ) Titlecontinue:20@4 ";
	const std::string hub =
		family("mcGame", 6, "@3 ( lock1:2 )") + family("'gNo", 6, "@3") +
		"'txtCoins@3 'txtInfo@3 earnbtn@3 androidbtn@3 commentMc@3 iosbtn@3 bEmail@3 GameRan:7@3 mcc@3 ";
	const std::string map =
		"game1:4@3 ( icon_clip1:2@3 ( " + family("a", 22, " ( mc:3 mcLock:2 )") +
		"android@2 ) icon_clip2:22@3 ( mc ( mcLock:2 ) ) L1@3 L2@3 Homebtn@3 earnbtn@3 muteBtn:2@3 optionBtn@3 rate@3 "
		"bEmail@3 mc_ranDom@3 'txtCoins@3 'txtInfo@3 -optionMc@3 ( btnClose commentMc iosbtn bEmail ) -mcHider@3 "
		"-loadimg@3 ) ";
	const std::string worlds = "game2:2@3 ( Homebtn@2 ) game3:2@3 ( Homebtn@2 ) ";
	const std::string panels =
		"-mcLevelSectionContainer@3 ( mcLevelSection:2 ( 'txtCoins btnConfirm mcWatchVideo@2 btnClose ) ) "
		"-mcGameSelectionContainer:5@3 ( mcGameSelection ( 'txtCoins btnConfirm btnConfirm1 btnConfirm2 btnClose ) ) "
		"-mcEarnCoinsContainer@3 ( mcEarnCoins ( 'txtCoins mcWatchVideo mcTwitterShare:2 ( btnTwitterShare ) "
		"btnGetPromoCode mcGiftBox:3 ( btnGiftBox@1-2 +mcGiftBox:153@3 ) btnClose -mcGiftNotFound ( closeBtn ) ) ) "
		"-gift_Mc@3 ( collect_btn closebtn ) -Emc@3 ( quit android closebtn ) -Internet@3 ( closeBtn ) "
		"-mcLoadMC@3 ( LoaderBar:100 'txtInfo -Stxt -Homebtn -reset_btn ) ";

	return document("<defs><g id='popupMc1'>" + Sketch("continu").draw() + "</g></defs>" +
					"<g data-name='AppRoot' data-frames='4' data-labels='Levels:3'>" +
					Sketch("+SplashClip:101@1 " + title + hub + map + worlds + panels + "-LoaderAnim").draw() +
					notice("cantSave", "closeBtn") + notice("exit_Mc", "quit continu commentMc closebtn") + "</g>");
}

/// One picture for all scenes of a level.
static std::string levelMovie(int level)
{
	std::string scenes;
	for (const std::string &scene : engine::scenesOf(levels::level(level)))
		scenes += scene + ' ';
	return document("<g data-name='gamecontainer' data-labels='velto" + std::to_string(level) +
					"'><g data-name='gameMc' data-labels='" + scenes + "'>" +
					Sketch("Home_btn earnbtn btnPlay 'txtCoins").draw() + "</g></g>");
}

std::optional<std::string> TestPhone::packaged(const std::string &path)
{
	const auto found = package.find(path);
	return found == package.end() ? std::nullopt : std::optional(found->second);
}

AppFixture::AppFixture()
{
	static const std::string movie = appMovie();
	phone.package = {{"brinmoor.svg", movie}, {"Asset/velto1.svg", levelMovie(1)}};
}

void AppFixture::start()
{
	app.reset();
	phone.adverts = {};
	phone.waiting.emplace(phone.mortal, phone.life);
	stage = std::make_unique<stage::Stage>(1);
	// A sketch lacks a lot.
	stage->onMissing([](const std::string &) {});
	player = std::make_unique<script::Player>(*stage, [this](double milliseconds) { wait(milliseconds); });
	app::Settings settings;
	settings.timeServer = "http://time";
	settings.srcUrl = "http://levels/";
	app = std::make_unique<app::AppRoot>(*stage, phone, settings);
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
