#pragma once

#include "device/Playback.h"

#include <cstdint>
#include <mutex>

namespace device {

/// Sounds through this machine's speakers. Without any, the game is silent and goes on.
///
/// The speakers are opened for the first sound and not before: a game that is quiet leaves them alone. They ask for
/// what is to be heard on a thread of their own, so nobody waits for a sound to end or to fade.
class MixerSounds : public Sounds {
public:
	~MixerSounds() override;

	void playOnce(Recording recording, double volume) override;
	void playMusic(Recording recording, double volume) override;
	void setMusicVolume(double volume) override;
	void stopMusic() override;
	void stopAll() override;

private:
	bool open();
	std::shared_ptr<Playback> play(Recording recording, Playback::Times times, double volume);
	void mix(std::span<float> heard);

	bool tried = false;
	/// The system's number for them; 0 while there are none.
	std::uint32_t speakers = 0;
	/// One of those that are playing.
	std::shared_ptr<Playback> music;
	/// Held by whoever looks at what is playing, which never takes long.
	std::mutex turn;
	std::vector<std::shared_ptr<Playback>> playing;
};

}
