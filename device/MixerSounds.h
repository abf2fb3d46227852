#pragma once

#include "device/Playback.h"

#include <atomic>
#include <chrono>
#include <cstdint>
#include <mutex>

namespace device {

/// Sounds through this machine's speakers. Without any, the game is silent and goes on.
///
/// The speakers are opened for the first sound and not before: a game that is quiet leaves them alone. They ask for
/// what is to be heard on a thread of their own, so nobody waits for a sound to end or to fade.
///
/// They may come later than the game, and go when the sound server restarts or a headset is unplugged. The next sound
/// looks for others, and the music goes on through them.
class MixerSounds : public Sounds {
public:
	~MixerSounds() override;

	void playOnce(Recording recording, double volume) override;
	void playMusic(Recording recording, double volume) override;
	void setMusicVolume(double volume) override;
	void stopMusic() override;
	void stopAll() override;
	/// The system has taken away the speakers of that number.
	void lose(std::uint32_t number);

private:
	/// Looks for speakers if there are none any more, but only now and then, so that nobody feels it.
	bool hasSpeakers();
	void open();
	void close();
	std::shared_ptr<Playback> play(Recording recording, Playback::Times times, double volume);
	void mix(std::span<float> heard);

	using Time = std::chrono::steady_clock;

	/// The system's number for them; 0 while there are none.
	std::uint32_t speakers = 0;
	bool areLost = false;
	/// When they last asked for something, as they always do.
	std::atomic<Time::time_point> asked = Time::time_point::min();
	Time::time_point nextSearch = Time::time_point::min();
	/// One of those that are playing, as long as there are speakers.
	std::shared_ptr<Playback> music;
	/// Held by whoever looks at what is playing, which never takes long.
	std::mutex turn;
	std::vector<std::shared_ptr<Playback>> playing;
};

}
