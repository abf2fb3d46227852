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
	/// Makes music as loud on the whole as all other music. What knocks or rings may stand out, but not too far.
	void balance();
	/// Leaves out the end where nothing is heard any more.
	void trim();
	/// Writes an Ogg Vorbis file for one loudspeaker or two. The quality goes from 0 to 1.
	void write(const std::filesystem::path &file, int channels, double quality) const;

private:
	Sound left;
	Sound right;
};

}
