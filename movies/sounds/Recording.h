#pragma once

#include "movies/sounds/Sound.h"

#include <filesystem>

namespace sounds {

/// What two ears, or two loudspeakers, get to hear.
class Recording {
public:
	Recording(Sound left, Sound right) : left(std::move(left)), right(std::move(right)) {}

	/// Makes the recording so long that it can be played round and round: what still sounds then is heard at the
	/// beginning.
	void close(double seconds);
	/// Brings its loudest moment to that height, 1 being all there is.
	void level(double peak);
	/// Brings out what is high, of which small loudspeakers and the far end of a hall both lose a part.
	void clear();
	/// Makes music as loud on the whole as all other music, and holds what stands out too far.
	void balance();
	/// Leaves out the end where nothing is heard any more.
	void trim();
	/// Writes an Ogg Vorbis file for one loudspeaker or two, whole or not at all. The quality goes from 0 to 1.
	void write(const std::filesystem::path &file, int channels, double quality) const;

private:
	/// Turns the loudness down around each peak, so softly that only the peak is missed.
	void hold(float highest);
	void encode(const std::filesystem::path &file, int channels, double quality) const;

	Sound left;
	Sound right;
};

}
