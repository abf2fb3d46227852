#pragma once

#include "engine/LevelStage.h"

namespace engine {

/// Music, effects and how loud they are.
class SoundPanel {
public:
	explicit SoundPanel(LevelStage &scenes);

	/// Puts a fresh panel into the scene and starts the music if it is on.
	void init();
	void soundActions();
	void closefun() { panel.hide(); }
	/// Starts the music from its beginning, or silences everything.
	void Soundinit();

	bool bgsoundon = false;

private:
	void checkSlider();

	LevelStage &scenes;
	stage::Clip panel;
	double left = 0;
};

}
