#include "engine/LevelStage.h"

#include "device/Device.h"

#include <algorithm>

namespace engine {

LevelStage::LevelStage(
	stage::Stage &stage, std::shared_ptr<const stage::Movie> movie, stage::Clip gameMc, Host &host, Interface interface)
	: stage(stage), movie(std::move(movie)), gameMc(std::move(gameMc)), host(host), interface(std::move(interface))
{
}

bool LevelStage::has(const std::string &scene) const
{
	const auto labels = gameMc.labels();
	return std::find(labels.begin(), labels.end(), scene) != labels.end();
}

void LevelStage::enabletrue() const
{
	if (!lockedForGood)
		gameMc.lockTouches(false);
}

void LevelStage::lockForGood()
{
	enablefalse();
	lockedForGood = true;
}

void LevelStage::unlock()
{
	lockedForGood = false;
	enabletrue();
}

stage::Clip LevelStage::make(const std::string &panel) const
{
	return stage.make(host.appMovie(), panel + interface.twin);
}

/// In some scenes a sound is another one, which has their name before its own: "zoom4-click". And a movie may have
/// several takes of each, such as "click", "click2" and "click3". They take turns, since exact copies tire the ear.
void LevelStage::playsound(const std::string &name)
{
	const std::string here = scene() + '-' + name;
	const std::string &heard = movie->sound(here) ? here : name;
	int &take = takes[name];
	auto recording = movie->sound(heard + std::to_string(++take));
	if (!recording) {
		take = 1;
		recording = movie->sound(heard);
	}
	if (!recording)
		stage.miss("The movie has no sound " + name);
	else if (effctsound)
		host.device().sounds().playOnce(recording, volumse);
}

void LevelStage::updateCoins() const
{
	for (const char *name : {"txtCoins", "txtCoins1"})
		gameMc.find(name).setText(std::to_string(host.totalCoins()));
}

SceneName::SceneName(const std::string &label) : kind(label.substr(0, label.find_first_of("0123456789")))
{
	if (kind.size() < label.size())
		number = std::atoi(label.c_str() + kind.size());
}

}
