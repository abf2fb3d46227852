#include "app/GiftBox.h"

#include "app/AppRoot.h"

#include <algorithm>

namespace app {

enum BoxFrame { isAvailable = 1, isNotAvailable = 2, isOpening = 3 };

GiftBox::GiftBox(AppRoot &app, stage::Stage &stage, stage::Clip root, HubRecord &record, const TimeServer &server)
	: app(app), stage(stage), root(std::move(root)), record(record), server(server)
{
}

stage::Clip GiftBox::box() const
{
	return root["mcEarnCoinsContainer.mcEarnCoins.mcGiftBox"];
}

void GiftBox::ask(Questions &questions, const std::function<void(std::int64_t)> &answer)
{
	const auto answered = [&questions, answer](std::int64_t now) {
		questions.clear();
		answer(now);
	};
	questions.push_back(server.gettime({.time = answered, .failed = [this] { app.noInternet(); }}));
}

/// A stamp that lies in the future comes from a clock that went wrong. The day begins anew then, or it might never end.
bool GiftBox::dayHasPassed(std::int64_t now)
{
	constexpr std::int64_t day = 24 * 60 * 60;
	const std::int64_t opened = std::max<std::int64_t>(0, record.number("numLastGiftOpenTime"));
	if (now < opened)
		stamp(now);
	return now - opened >= day;
}

void GiftBox::stamp(std::int64_t now)
{
	record.set("numLastGiftOpenTime", now);
	record.storeData1();
}

void GiftBox::checkGiftBoxEnable()
{
	box().goTo(available() ? isAvailable : isNotAvailable);
	if (available())
		return;

	record.set("isGiftOpenTime", false);
	record.set("isCheckingTime", true);
	ask(availability, [this](std::int64_t now) {
		if (!dayHasPassed(now))
			return;
		record.set("isGiftBoxAvaiable", true);
		record.storeData1();
		box().goTo(isAvailable);
	});
}

void GiftBox::doGiftBoxAction()
{
	if (box().frame() == isOpening)
		return;

	record.set("isGiftOpenTime", true);
	record.set("isCheckingTime", false);
	ask(opening, [this](std::int64_t now) {
		stamp(now);
		openGift();
	});
}

void GiftBox::openGift()
{
	const int draw = stage.random(1, 100);
	const int coins = draw <= 60 ? 100 : draw <= 70 ? 150 : draw <= 80 ? 175 : 200;

	box().goTo(isOpening);
	const stage::Clip animation = box()["mcGiftBox"];
	animation.onFrame(153, [this, animation, coins] {
		animation.stop();
		getCoinFromGiftBox(coins);
	});
}

void GiftBox::getCoinFromGiftBox(int coins)
{
	record.addCoins(coins);
	record.set("isGiftBoxAvaiable", false);
	checkGiftBoxEnable();
	app.checkYouHaveEnoughCoins();
}

void GiftBox::gettime3()
{
	ask(daily, [this](std::int64_t now) {
		if (!record.flag("isCheckingTime"))
			stamp(now);
		else if (dayHasPassed(now))
			app.showDailyGift();
	});
}

}
