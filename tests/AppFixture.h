#pragma once

#include "app/AppRoot.h"
#include "device/TestDevice.h"
#include "script/Player.h"

#include <gtest/gtest.h>

#include <memory>
#include <optional>
#include <string>

/// Writes that come after the app's death don't happen.
class MortalFiles : public device::Files {
public:
	int writesLeft = 1000;

	explicit MortalFiles(device::Files &files) : files(files) {}

	std::optional<std::string> read(const std::string &name) override { return files.read(name); }
	bool make(const device::Change &change) override
	{
		const bool isAlive = writesLeft > 0;
		writesLeft -= isAlive && change.kind == device::Change::write;
		return isAlive && files.make(change);
	}

private:
	device::Files &files;
};

/// A phone that may die.
class TestPhone : public device::TestDevice {
public:
	MortalFiles mortal{memory};

	/// What waits for room is lost when the app is killed.
	std::optional<device::PatientFiles> waiting;

	device::Files &files() override { return *waiting; }
};

/// The app with its real movies in the hands of a player.
class AppFixture : public testing::Test {
protected:
	/// Starts the app on the phone's files as they are now; one that runs is killed.
	void start();
	void startOnHub();
	void startOnMap();
	void startInLevel();
	/// Leafs through the map until the level's icon is there.
	void turnTo(int level);

	void tap(const std::string &name);
	/// Lets time go by, with all that the phone has to answer.
	void wait(double milliseconds);
	stage::Clip clip(const std::string &name) const { return player->find(name); }
	bool shows(const std::string &name) const { return player->shows(clip(name)); }
	/// What is left when the app is killed now.
	app::HubRecord stored() { return app::HubRecord(phone.memory); }
	void storeCoins(int coins);
	void storeUnlocked(int level);

	TestPhone phone;
	std::unique_ptr<stage::Stage> stage;
	std::unique_ptr<app::AppRoot> app;
	std::unique_ptr<script::Player> player;
};
