#pragma once

#include "device/Device.h"

#include <atomic>
#include <span>
#include <vector>

struct _SDL_AudioStream;
class SndfileHandle;

namespace device {

/// A recording on its way to the speakers. However its volume changes, it gets there in some moments and not at once: a
/// leap would be heard as a tick.
class Playback {
public:
	/// What the speakers are told each second, for each ear.
	static constexpr int rate = 44100;

	/// What is played forever may begin in the middle of a sound, so it rises out of silence.
	enum class Times { once, forever };

	/// Takes no time: the recording is opened when it is first heard.
	Playback(Sounds::Recording recording, Times times, double volume);

	// For whoever mixes.
	/// Adds its next moments, left and right in turn, to whatever else is heard.
	void mixInto(std::span<float> heard);
	bool isOver() const { return over; }
	/// The speakers are gone. Others will hear it rise out of silence, from where it has got to.
	void rest();

	// For anybody, also meanwhile.
	void setVolume(double volume) { wanted = float(volume); }
	/// Falls silent, and is over then.
	void fade();

private:
	/// Where it has got to among the bytes of the recording.
	struct Place {
		Sounds::Recording recording;
		std::int64_t at = 0;
	};

	bool open();
	/// Reads on, and from the beginning again if it shall. False when there is no more.
	bool read();
	void join();

	Times times;
	std::shared_ptr<Place> place;
	std::shared_ptr<SndfileHandle> file;
	/// Makes two ears and the rate of the speakers out of what the recording has.
	std::shared_ptr<_SDL_AudioStream> converter;
	std::vector<float> moments;
	/// The last moment that was read, for each channel.
	std::vector<float> last;
	float volume;
	std::atomic<float> wanted;
	std::atomic<bool> fades = false;
	bool over = false;
};

}
