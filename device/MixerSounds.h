#pragma once

#include "device/Device.h"

#include <array>

struct Mix_Chunk;
struct _Mix_Music;

namespace device {

/// Sounds through this machine's speakers. Without any, the game is silent and goes on.
///
/// The speakers are opened for the first sound and not before: a game that is quiet leaves them alone.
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

	enum class Speakers { unknown, open, missing };
	Speakers speakers = Speakers::unknown;
	/// What each of the mixer's channels plays, or has played last.
	std::array<std::shared_ptr<Mix_Chunk>, 8> effects;
	/// The mixer reads the recording while it plays.
	Recording musicRecording;
	std::shared_ptr<_Mix_Music> music;
};

}
