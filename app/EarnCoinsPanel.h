#pragma once

#include "app/GiftBox.h"
#include "app/HubRecord.h"
#include "app/Links.h"
#include "stage/Clip.h"

#include <string>

namespace app {

class AppRoot;

/// The ways to earn coins: the gift of the day, a reward that is given once, videos, and a page with promotions.
class EarnCoinsPanel {
public:
	EarnCoinsPanel(AppRoot &app, stage::Clip root, HubRecord &record, const Links &links, GiftBox &giftBox);

	void showCoinsPanel(bool show);

private:
	stage::Clip panel() const { return root["mcEarnCoinsContainer.mcEarnCoins"]; }
	void checkALLOffers();
	void action(const std::string &button);
	void doTwitterAction();

	AppRoot &app;
	stage::Clip root;
	HubRecord &record;
	const Links &links;
	GiftBox &giftBox;
};

}
