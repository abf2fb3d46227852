/*
 * Builds the sound panel and ties its buttons and knob to the music and effects settings. init()
 * has to come first, as it makes the clips that the other methods use, and it ends in Soundinit(),
 * which starts or stops the music.
 */
#include "engine/SoundPanel.h"

#include "device/Device.h"
#include "engine/Slider.h"

#include <cmath>

namespace engine {

/// How far the knob is pulled at full volume.
static constexpr double fullVolume = 200;

SoundPanel::SoundPanel(LevelStage &scenes) : scenes(scenes) {}

void SoundPanel::init()
{
	panel.discard();
	panel = scenes.make("fgamesoundUI");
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
	// The knob's drawn place is volume 0, so it is read before moveTo() shifts the knob.
	left = knob.at().x;
	const stage::Rect track{left, knob.at().y, scenes.interface.volumeTrack, 0};
	knob.moveTo({left + scenes.volumse * fullVolume, knob.at().y});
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
	// The distance is rounded to whole units before dividing: 150.3 becomes 150, which gives 0.75.
	scenes.volumse = std::round(panel["volumeslider.mc"].at().x - left) / fullVolume;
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
