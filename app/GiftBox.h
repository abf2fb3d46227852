#pragma once

#include "app/HubRecord.h"
#include "app/TimeServer.h"
#include "stage/Stage.h"

#include <functional>
#include <memory>
#include <vector>

namespace app {

class AppRoot;

/// The gift in the earn-coins panel: 100 to 200 coins, once in 24 hours of the time server.
///
/// A gift counts as taken when its coins are paid, at the end of the opening animation. Until then the box stays
/// available, so that a lost network, a closed panel or a killed app costs the player nothing.
class GiftBox {
public:
	GiftBox(AppRoot &app, stage::Stage &stage, stage::Clip root, HubRecord &record, const TimeServer &server);

	bool available() const { return record.flag("isGiftBoxAvaiable", true); }
	/// Puts the box of a panel that opens into its state, and asks whether it has become available.
	void checkGiftBoxEnable();
	/// Opens the box, if it waits to be opened.
	void doGiftBoxAction();
	/// The hub or the level map is shown: a moment to invite the player to the gift of the day.
	void gettime3();

private:
	/// The same question, asked anew by whoever loses patience with a slow server. The first answer counts, and the
	/// others are dropped then.
	using Questions = std::vector<std::unique_ptr<device::Transfer>>;

	void ask(Questions &questions, const std::function<void(std::int64_t)> &answer);
	bool dayHasPassed(std::int64_t now);
	void stamp(std::int64_t now);
	void openGift();
	void getCoinFromGiftBox(int coins);
	stage::Clip box() const;

	AppRoot &app;
	stage::Stage &stage;
	stage::Clip root;
	HubRecord &record;
	const TimeServer &server;
	Questions opening;
	Questions availability;
	Questions daily;
};

}
