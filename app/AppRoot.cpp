#include "app/AppRoot.h"

#include "device/Movies.h"

#include <algorithm>
#include <array>
#include <iostream>
#include <utility>

namespace app {

/// In the order of the buttons on the title screen. Texts have a frame for each, labelled so.
static const std::array<std::string, 20> languages = {"english", "arabic", "danish", "french", "german", "greek",
	"italian", "japanese", "korean", "malay", "polish", "portuguese", "russian", "spanish", "swedish", "turkish",
	"vietnamese", "chineses", "chineseT", "dutch"};

AppRoot::AppRoot(stage::Stage &stage, device::Device &device, Settings settings)
	: AppRoot(stage, device, std::move(settings), stage::Movie::read(device.packaged(appMovieFile).value_or("")))
{
}

AppRoot::AppRoot(
	stage::Stage &stage, device::Device &device, Settings settings, std::shared_ptr<const stage::Movie> appMovie)
	: stage(stage), phone(device), settings(std::move(settings)), movie(std::move(appMovie)), screen(stage.make(movie)),
	  root(screen["AppRoot"]), record(device.files()), links(device.browser(), this->settings),
	  timeServer(device, this->settings.timeServer), giftBox(*this, stage, root, record, timeServer),
	  video(*this, root, record, device.videos()), earnPanel(*this, root, record, links, giftBox),
	  unlockPanel(*this, root, record), worlds(*this, root, record),
	  levelMap(*this, stage, root, record, links, timeServer, this->settings.srcUrl)
{
	root["SplashClip"].onFrame(101, [this] { root.goTo(4); });
	root.onFrame(4, [this] { titleScreen(); });
	root.onFrame("Levels", [this] { hubScreen(); });
	stage.root().add(screen);
	startLifecycle();
}

AppRoot::~AppRoot()
{
	phone.lifecycle() = {};
	screen.discard();
}

// Title screen

void AppRoot::titleScreen()
{
	for (int number = 1; number <= int(languages.size()); ++number)
		root["LanguagePicker"]["l" + std::to_string(number)].onTap([this, number] { selectLanguageFun(number); });
	root["Titlecontinue"].onTap([this] { root.goTo("Levels"); });
	selectLanguageFun(1);
}

void AppRoot::selectLanguageFun(int chosen)
{
	const stage::Clip picker = root["LanguagePicker"];
	for (int number = 1; number <= int(languages.size()); ++number)
		picker["l" + std::to_string(number)].goTo(number == chosen ? 2 : 1);
	picker["Lam"].goTo(chosen);
	root["Titlecontinue"].goTo(chosen);
	chosenLanguge = languages[chosen - 1];
	stage.preferLabel(chosenLanguge);
}

// Lifecycle

void AppRoot::startLifecycle()
{
	device::Lifecycle &life = phone.lifecycle();
	life.idle = life.exiting = [this] { popMcFun(); };
	life.background = [this] {
		popMcFun();
		phone.files().flush();
	};
	life.idleSeconds = 60;
	life.unsaved = [this] { tellOfUnsaved(); };
	if (phone.processor() == "ARM")
		life.key = [this](device::Lifecycle::Key key) { return handleKeys(key); };
}

/// Play goes on behind the notice.
void AppRoot::tellOfUnsaved()
{
	const stage::Clip notice = root["cantSave"];
	notice.goTo("open");
	notice["closeBtn"].onPress([notice] { notice.goTo("closed"); });
}

bool AppRoot::handleKeys(device::Lifecycle::Key key)
{
	if (engine::LevelEngine *level = currentGame()) {
		level->saveData();
		level->pause();
	}
	if (key != device::Lifecycle::Key::back)
		return false;

	backclicked = !backclicked;
	if (backclicked)
		showExitDialog();
	else
		continueFun();
	return true;
}

void AppRoot::showExitDialog()
{
	phone.sounds().stopAll();
	const stage::Clip dialog = root["exit_Mc"];
	dialog.goTo("open");
	dialog["quit"].onPress([this] { quitFun1(); });
	dialog["continu"].onPress([this] { continueFun(); });
	dialog["closebtn"].onTap([this] { continueFun(); });
	dialog["commentMc"].onTap([this] { links.Ratingfun1(); });
}

void AppRoot::continueFun()
{
	video.showBusy(false);
	root["exit_Mc"].goTo("closed");
	levelMap.soundreset();
}

void AppRoot::quitFun1()
{
	root["exit_Mc"].goTo("closed");
	if (engine::LevelEngine *level = currentGame())
		level->saveData();
	phone.quit();
}

// Hub

void AppRoot::hubScreen()
{
	record.read();
	video.setup(settings.rewardedVideoAdUnitId);
	worlds.initilizeGame();
	levelMap.start();
	bindNotices();
	bindButtons();
	getlabelval();
	loadGraphics();
	hubShown();
	if (giftBox.available())
		showDailyGift();
}

void AppRoot::bindNotices()
{
	for (const char *panel :
		{"mcEarnCoinsContainer", "mcLevelSectionContainer", "mcGameSelectionContainer", "mcLoadMC"})
		root[panel].hide();

	root["Internet.closeBtn"].onPress([this] { root["Internet"].hide(); });

	const stage::Clip gift = root["gift_Mc"];
	gift["closebtn"].onTap([this, gift] {
		gift.hide();
		continueFun();
	});
	gift["collect_btn"].onTap([this, gift] {
		gift.hide();
		continueFun();
		earnCoins();
	});

	const stage::Clip moreGames = root["Emc"];
	const auto close = [this, moreGames] {
		moreGames.hide();
		continueFun();
	};
	moreGames["quit"].onPress(close);
	moreGames["closebtn"].onTap(close);
	moreGames["android"].onTap([this, moreGames] {
		moreGames.hide();
		links.secondMoregamesfun();
	});
}

void AppRoot::bindButtons()
{
	root["earnbtn"].onPress([this] { earnCoins(); });
	root["androidbtn"].onTap([this] { androidfun(); });
	root["commentMc"].onTap([this] { links.Ratingfun1(); });
	root["iosbtn"].onTap([this] { links.Moregamesfun(); });
	root["bEmail"].onTap([this] { links.fEmailClick("Write Your Issue With Game Name:Caldrith And Level:"); });
}

void AppRoot::hubShown()
{
	gamerandom();
	CoinFun();
	gettime3();
}

void AppRoot::gamerandom()
{
	const stage::Clip picture = root["GameRan"];
	picture.goTo(stage.random(1, std::max(1, picture.frames())));
}

/// The picture is a movie like any other, and shows nothing but itself.
void AppRoot::loadGraphics()
{
	if (settings.promotionPicture.empty())
		return;
	promotion = phone.http().get(settings.promotionPicture, {.done = [this](std::string document) {
		const auto show = [this](const auto &picture) {
			root["mcc"].add(stage.make(picture));
			root["mcc"].moveTo({140, -60});
		};
		const auto complain = [](const std::string &fault) {
			std::cerr << "The hub does without its promotional picture. " << fault << '\n';
		};
		promotion = phone.movies().open(std::move(document), {.opened = show, .refused = complain});
	}});
}

void AppRoot::getlabelval()
{
	root["Internet"].show(!phone.network().connected());
}

// Coins

void AppRoot::CoinFun()
{
	const std::string coins = std::to_string(record.totalCoins());
	for (const char *text : {"txtCoins", "game1.txtCoins", "mcEarnCoinsContainer.mcEarnCoins.txtCoins"})
		root.find(text).setText(coins);
	for (int world = 1; world <= 6; ++world) {
		const std::string number = std::to_string(world);
		root["gNo" + number].setText(std::to_string(record.number("gCount" + number)));
	}
	unlockPanel.checkframenum();
	if (const engine::LevelEngine *level = currentGame())
		level->updateCoins();
}

void AppRoot::updateCoins()
{
	record.storeData1();
	CoinFun();
}

void AppRoot::checkYouHaveEnoughCoins()
{
	updateCoins();
	if (unlockPanel.enoughCoinsAvailble_levelSelection())
		showCoinsPanel(false);
}

void AppRoot::earnCoins()
{
	unlockPanel.stopEarning();
	showCoinsPanel(true);
}

void AppRoot::showCoinsPanel(bool show)
{
	earnPanel.showCoinsPanel(show);
	CoinFun();
}

void AppRoot::coinsPanelClosed()
{
	showCoinsPanel(false);
	unlockPanel.enoughCoinsAvailble_levelSelection();
	unlockPanel.stopEarning();
}

void AppRoot::levelUnlockFun(int level, LevelUnlockPanel::Answer answer)
{
	unlockPanel.levelUnlockFun(level, std::move(answer));
}

}
