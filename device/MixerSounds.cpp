#include "device/MixerSounds.h"

#include <SDL_mixer.h>
#include <algorithm>
#include <utility>

namespace device {

/// The game's sliders reach up to 1.25, and that is as loud as the speakers go.
static int mixerVolume(double volume)
{
	return int(std::clamp(volume / 1.25, 0.0, 1.0) * MIX_MAX_VOLUME);
}

static SDL_RWops *stream(const Sounds::Recording &recording)
{
	return SDL_RWFromConstMem(recording->data(), int(recording->size()));
}

MixerSounds::~MixerSounds()
{
	if (speakers != Speakers::open)
		return;
	stopAll();
	effects = {};
	Mix_CloseAudio();
}

bool MixerSounds::open()
{
	if (speakers != Speakers::unknown)
		return speakers == Speakers::open;
	const bool opened = Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 2048) == 0;
	speakers = opened ? Speakers::open : Speakers::missing;
	if (opened)
		Mix_AllocateChannels(int(effects.size()));
	return opened;
}

void MixerSounds::playOnce(Recording recording, double volume)
{
	if (!recording || !open())
		return;
	const std::shared_ptr<Mix_Chunk> effect(Mix_LoadWAV_RW(stream(recording), 1), Mix_FreeChunk);
	if (!effect)
		return;
	Mix_VolumeChunk(effect.get(), mixerVolume(volume));
	const int channel = Mix_PlayChannel(-1, effect.get(), 0);
	if (channel >= 0)
		effects[channel] = effect;
}

void MixerSounds::playMusic(Recording recording, double volume)
{
	stopMusic();
	if (!recording || !open())
		return;
	music.reset(Mix_LoadMUS_RW(stream(recording), 1), Mix_FreeMusic);
	musicRecording = std::move(recording);
	setMusicVolume(volume);
	Mix_PlayMusic(music.get(), -1);
}

void MixerSounds::setMusicVolume(double volume)
{
	if (music)
		Mix_VolumeMusic(mixerVolume(volume));
}

void MixerSounds::stopMusic()
{
	music.reset();
	musicRecording.reset();
}

void MixerSounds::stopAll()
{
	stopMusic();
	if (speakers == Speakers::open)
		Mix_HaltChannel(-1);
}

}
