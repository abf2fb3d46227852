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
	close();
}

void MixerSounds::lose(std::uint32_t number)
{
	// SDL 2 on top of SDL 3, which counts its patches from 50, never says whose they were.
	SDL_version version;
	SDL_GetVersion(&version);
	areLost = areLost || number == speakers || version.patch >= 50;
}

bool MixerSounds::hasSpeakers()
{
	constexpr std::chrono::seconds longestSilence(3);
	constexpr std::chrono::seconds untilRetry(10);
	const auto now = Time::now();
	// PipeWire leaves without a word.
	const bool areGone = areLost || asked.load() < now - longestSilence;
	if (areGone && now >= nextSearch) {
		close();
		open();
		nextSearch = Time::now() + untilRetry;
	}
	return speakers != 0;
}

void MixerSounds::open()
{
	areLost = false;
	if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
		return;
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
	if (speakers == 0) {
		// What may still come is a sound server. Asking all cards again would take long.
		if (!SDL_GetHint(SDL_HINT_AUDIODRIVER))
			SDL_SetHint(SDL_HINT_AUDIODRIVER, "pulseaudio,pipewire");
		return;
	}
	// While a sound server restarts, nobody is to take its card from it.
	SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());
	if (music)
		playing.push_back(music);
	asked = Time::now();
	SDL_PauseAudioDevice(speakers, 0);
}

void MixerSounds::close()
{
	if (speakers != 0)
		SDL_CloseAudioDevice(std::exchange(speakers, 0));
	playing.clear();
	if (music)
		music->rest();
	if (SDL_WasInit(SDL_INIT_AUDIO))
		SDL_QuitSubSystem(SDL_INIT_AUDIO);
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
	asked = Time::now();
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
	if (!recording)
		return nullptr;
	auto playback = std::make_shared<Playback>(std::move(recording), times, speakerVolume(volume));
	if (!hasSpeakers())
		return playback;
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
