#pragma once

#include <filesystem>
#include <vector>

namespace sounds {

constexpr int rate = 44100;

/// Sound on two channels, from which it is heard a little differently left and right.
class Recording {
public:
	explicit Recording(double seconds) : left(std::size_t(seconds * rate)), right(left.size()) {}

	std::size_t length() const { return left.size(); }
	/// Adds one moment of sound; what lies beyond the end comes in again at the beginning, so music can go round.
	void add(std::size_t moment, double value, double pan = 0);
	/// Lets the sound ring as in a room of stone.
	void reverberate(double share);
	/// Brings the loudest moment to that height.
	void level(double peak);
	/// Writes an Ogg Vorbis file; the quality goes from -0.1 to 1.
	void write(const std::filesystem::path &file, double quality, bool isMono) const;

private:
	std::vector<float> left;
	std::vector<float> right;
};

}
