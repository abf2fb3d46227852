#include "app/EarnCoinsPanel.h"

#include "app/AppRoot.h"

#include <utility>

namespace app {

static constexpr int TWITTER_SHARE_COINS = 50;

EarnCoinsPanel::EarnCoinsPanel(AppRoot &app, stage::Clip root, HubRecord &record, const Links &links, GiftBox &giftBox)
	: app(app), root(std::move(root)), record(record), links(links), giftBox(giftBox)
{
}

void EarnCoinsPanel::showCoinsPanel(bool show)
{
	root["mcEarnCoinsContainer"].show(show);
	if (!show)
		return;
	panel()["mcGiftNotFound"].hide();
	// Only its cross is a button.
	panel()["mcGiftNotFound"].onPress([] {}, stage::Pointer::handInside);
	giftBox.checkGiftBoxEnable();
	checkALLOffers();
	panel().onPress([this](const stage::Touch &touch) { action(touch.target.name()); }, stage::Pointer::handInside);
}

void EarnCoinsPanel::checkALLOffers()
{
	const auto offer = [this](const char *clip, const char *key) {
		const bool available = record.flag(key, true);
		panel()[clip].goTo(available ? 1 : 2);
		panel()[clip].lockTouches(!available);
	};
	offer("mcTwitterShare", "isTwitterAvaiable");
	offer("mcFBShare", "isFacebookAvaiable");
	offer("mcGoogleShare", "isGoogleAvaiable");
}

void EarnCoinsPanel::action(const std::string &button)
{
	if (button == "btnClose") {
		app.coinsPanelClosed();
	} else if (button == "btnGiftBox" && giftBox.available()) {
		giftBox.doGiftBoxAction();
	} else if (button == "btnGiftBox") {
		panel()["mcGiftNotFound"].show();
	} else if (button == "btnTwitterShare") {
		doTwitterAction();
	} else if (button == "mcWatchVideo") {
		app.showPendingRewardedVideo();
	} else if (button == "btnGetPromoCode") {
		links.doPromoCodeAction();
	} else if (button == "btnFBShare") {
		links.shareOnFacebook();
	} else if (button == "btnGoogleShare") {
		links.shareOnGoogle();
	} else if (button == "closeBtn") {
		panel()["mcGiftNotFound"].hide();
	}
}

void EarnCoinsPanel::doTwitterAction()
{
	record.set("isTwitterAvaiable", false);
	record.addCoins(TWITTER_SHARE_COINS);
	checkALLOffers();
	app.checkYouHaveEnoughCoins();
}

}
