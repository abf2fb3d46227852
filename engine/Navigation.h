#pragma once

#include "engine/ChallengeScene.h"
#include "engine/Mechanisms.h"

namespace engine {

/// Leads players through the scenes of a level: from room to room, up close to things, into windows and back.
///
/// Each kind of scene has one handler here, which brings to life what the scene shows. From then on touches do the
/// rest.
class Navigation {
public:
	Navigation(const Level &level, Play &play, LevelStage &scenes, std::function<void(const Ending &)> ending);

	/// Play begins, or goes on where it stood.
	void start();
	/// Touches lead nowhere any more.
	void stop();

	void mainHandler(const std::string &label);
	void zoomHandler(const std::string &label);
	void inerHandler(const std::string &label);
	/// Shows what players have done in a scene, in a double of it that nobody hears or touches.
	void showDoneIn(const stage::Clip &scene) const;
	/// The scene to which players return from a close-up or an inner window.
	const std::string &wayBack() const { return lastFrame.empty() ? backFrame : lastFrame; }
	/// Leads players to the way out, as they have left it.
	void playFarewell();

	/// Has play go on in that scene, or in the first room if it's no place for that.
	void resumeAt(const std::string &scene);
	void reset() { currentlabel.clear(); }
	/// The last room, close-up or puzzle; empty before play has begun.
	const std::string &current() const { return currentlabel; }

private:
	void enterScene(const std::string &label);
	void offerWays() const;
	void tidyStrip();
	void showHighlights(bool visible);
	void showRoomIn(const stage::Clip &picture, const std::string &room) const;
	void showSurroundings(const stage::Clip &closeUp, const std::string &room) const;

	void zoomFun(const std::string &name);
	void moveTo(const std::string &scene);
	void showBarParts(bool visible);

	bool view(int item);
	void use(std::size_t slot, stage::Clip clip);

	const Level &level;
	Play &play;
	LevelStage &scenes;
	InventoryStrip stripView;
	Mechanisms mechanisms;
	ChallengeScene challenge;

	stage::Clip zoomOverlay;
	std::string currentlabel;
	/// The room behind the close-up.
	std::string backFrame;
	/// The scene behind the inner window; empty while none is open.
	std::string lastFrame;
};

}
