#include "engine/SoundPanel.h"

#include "device/Device.h"
#include "engine/Slider.h"

#include <cmath>

namespace engine {

SoundPanel::SoundPanel(LevelStage &scenes, int generation) : scenes(scenes), generation(generation) {}

void SoundPanel::init()
{
	panel.discard();
	panel = scenes.make(generation == 1 ? "fgamesoundUI" : "fgamesoundUI_1");
	scenes.gameMc.add(panel, {399.95, 473.95});
	panel.hide();

	panel["bgsoundBtn"].onTap([this] {
		bgsoundon = !bgsoundon;
		Soundinit();
	});
	const stage::Clip effects = panel["effectsoundBtn"];
	effects.goTo(scenes.effctsound ? 1 : 2);
	effects.onTap([this, effects] {
		scenes.effctsound = !scenes.effctsound;
		effects.goTo(scenes.effctsound ? 1 : 2);
	});
	panel["_closeBtn"].onTap([this] { closefun(); });

	const stage::Clip knob = panel["volumeslider.mc"];
	const double width = generation == 1 ? 250 : 200;
	left = knob.at().x;
	const stage::Rect track{left, knob.at().y, width, 0};
	knob.moveTo({scenes.volumse * (generation == 1 ? 280 : 213), knob.at().y});
	makeSlider(knob, track, [this] { checkSlider(); });
	Soundinit();
}

void SoundPanel::soundActions()
{
	panel.toTop();
	panel.show();
}

void SoundPanel::checkSlider()
{
	scenes.volumse = std::round(panel["volumeslider.mc"].at().x - left) / 200;
	scenes.host.device().sounds().setMusicVolume(scenes.volumse);
}

void SoundPanel::Soundinit()
{
	device::Sounds &sounds = scenes.host.device().sounds();
	// A level may bring its own music.
	auto music = scenes.movie->sound("soundBg");
	if (!music)
		music = scenes.host.appMovie()->sound("soundBg");
	if (bgsoundon && music)
		sounds.playMusic(music, scenes.volumse);
	else
		sounds.stopAll();
	panel["bgsoundBtn"].goTo(bgsoundon ? 1 : 2);
}

}
