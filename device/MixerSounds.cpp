#include "device/MixerSounds.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <utility>

namespace device {

/// The game's sliders reach up to 1.25, and that is as loud as the speakers go.
static double speakerVolume(double volume)
{
	return std::clamp(volume / 1.25, 0.0, 1.0);
}

MixerSounds::~MixerSounds()
{
	if (speakers == 0)
		return;
	SDL_CloseAudioDevice(speakers);
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool MixerSounds::open()
{
	if (std::exchange(tried, true) || SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
		return speakers != 0;
	SDL_AudioSpec wanted = {};
	wanted.freq = Playback::rate;
	wanted.format = AUDIO_F32SYS;
	wanted.channels = 2;
	wanted.samples = 1024;
	wanted.userdata = this;
	wanted.callback = [](void *sounds, Uint8 *bytes, int size) {
		static_cast<MixerSounds *>(sounds)->mix({reinterpret_cast<float *>(bytes), size / sizeof(float)});
	};
	speakers = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
	SDL_PauseAudioDevice(speakers, 0);
	return speakers != 0;
}

/// Where music and an effect are both at their loudest, they lean on each other and not on a hard edge, which would
/// rattle.
static float soft(float value)
{
	constexpr float straight = 0.7f;
	const float over = std::abs(value) - straight;
	return over <= 0 ? value : std::copysign(straight + (1 - straight) * std::tanh(over / (1 - straight)), value);
}

/// The game goes on with its sounds while these moments are read from theirs.
void MixerSounds::mix(std::span<float> heard)
{
	std::unique_lock lock(turn);
	const auto now = playing;
	lock.unlock();
	std::ranges::fill(heard, 0.0f);
	for (const auto &playback : now)
		playback->mixInto(heard);
	std::ranges::transform(heard, heard.begin(), soft);
	lock.lock();
	std::erase_if(playing, [](const auto &playback) { return playback->isOver(); });
}

std::shared_ptr<Playback> MixerSounds::play(Recording recording, Playback::Times times, double volume)
{
	if (!recording || !open())
		return nullptr;
	auto playback = std::make_shared<Playback>(std::move(recording), times, speakerVolume(volume));
	const std::lock_guard lock(turn);
	playing.push_back(playback);
	return playback;
}

void MixerSounds::playOnce(Recording recording, double volume)
{
	play(std::move(recording), Playback::Times::once, volume);
}

void MixerSounds::playMusic(Recording recording, double volume)
{
	stopMusic();
	music = play(std::move(recording), Playback::Times::forever, volume);
}

void MixerSounds::setMusicVolume(double volume)
{
	if (music)
		music->setVolume(speakerVolume(volume));
}

void MixerSounds::stopMusic()
{
	if (music)
		music->fade();
	music = nullptr;
}

void MixerSounds::stopAll()
{
	const std::lock_guard lock(turn);
	for (const auto &playback : playing)
		playback->fade();
	music = nullptr;
}

}
