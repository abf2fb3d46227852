#include "movies/sounds/Instruments.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>
#include <numeric>
#include <random>

namespace sounds {

namespace {

double frequency(double pitch)
{
	return 440 * std::exp2((pitch - 69) / 12);
}

std::size_t momentOf(double seconds)
{
	return std::size_t(std::max(0.0, seconds) * rate);
}

/// A pure tone, moment by moment. Turning a pointer is much cheaper than asking for a sine each time.
class Oscillator {
public:
	explicit Oscillator(double hertz) : step(std::polar(1.0, 2 * std::numbers::pi * hertz / rate)) {}

	double next()
	{
		state *= step;
		return state.imag();
	}

private:
	std::complex<double> state = 1;
	std::complex<double> step;
};

struct Partial {
	double ratio;
	double share;
	/// How long it takes to become almost silent.
	double fades;
};

/// Something that is struck once and rings by itself.
void strike(Recording &recording, const Tone &tone, std::initializer_list<Partial> partials, double attack)
{
	for (const Partial &partial : partials) {
		const double hertz = frequency(tone.pitch) * partial.ratio;
		if (hertz > rate / 2.2)
			continue;
		Oscillator oscillator(hertz);
		const double decay = std::exp(-6.9 / (partial.fades * rate));
		double loudness = tone.loudness * partial.share;
		const std::size_t begin = momentOf(tone.begins);
		const std::size_t end = momentOf(partial.fades * 1.1);
		for (std::size_t moment = 0; moment < end; ++moment, loudness *= decay) {
			const double rise = std::min(1.0, double(moment) / (attack * rate));
			recording.add(begin + moment, oscillator.next() * loudness * rise, tone.pan);
		}
	}
}

}

void musicBox(Recording &recording, const Tone &tone)
{
	strike(recording, tone, {{1, 0.62, 1.9}, {2, 0.1, 1.1}, {3.01, 0.13, 0.6}, {5.43, 0.1, 0.22}, {8.9, 0.05, 0.08}},
		0.002);
}

void bell(Recording &recording, const Tone &tone)
{
	strike(recording, tone, {{0.5, 0.2, 4.5}, {1, 0.4, 4}, {1.19, 0.12, 2.6}, {2, 0.14, 2}, {2.74, 0.08, 1.2}}, 0.02);
}

void knock(Recording &recording, const Tone &tone)
{
	strike(recording, tone, {{1, 0.7, 0.09}, {1.83, 0.4, 0.06}, {3.1, 0.25, 0.03}, {5.2, 0.2, 0.015}}, 0.0008);
}

void harp(Recording &recording, const Tone &tone)
{
	// A short noise runs round and round a string and loses its edge.
	std::mt19937 chance(unsigned(tone.pitch * 100));
	std::uniform_real_distribution<double> noise(-1, 1);
	const double period = rate / frequency(tone.pitch);
	const auto size = std::size_t(period);
	std::vector<double> string(size);
	double soft = 0;
	for (double &place : string)
		place = soft = soft * 0.55 + noise(chance) * 0.45;
	const double middle = std::accumulate(string.begin(), string.end(), 0.0) / double(size);
	for (double &place : string)
		place -= middle;

	// A string of whole samples is a little out of tune, so it is heard a little faster or slower.
	const double speed = (double(size) + 0.5) / period;
	const std::size_t begin = momentOf(tone.begins);
	const std::size_t length = momentOf(2.4);
	std::size_t at = 0;
	double between = 0;
	double before = 0;
	for (std::size_t moment = 0; moment < length; ++moment) {
		const double out = std::lerp(before, string[at], between);
		for (between += speed; between >= 1; between -= 1) {
			before = string[at];
			const std::size_t next = (at + 1) % size;
			string[at] = (string[at] + string[next]) * 0.4985;
			at = next;
		}
		const double fading = 1 - double(moment) / double(length);
		recording.add(begin + moment, out * tone.loudness * fading, tone.pan);
	}
}

void strings(Recording &recording, const Tone &tone)
{
	constexpr double rise = 0.9;
	constexpr double fall = 1.3;
	const std::size_t begin = momentOf(tone.begins);
	const std::size_t length = momentOf(tone.lasts + fall);
	for (double detuned : {-0.07, 0.0, 0.06})
		for (int harmonic = 1; harmonic <= 5; ++harmonic) {
			Oscillator oscillator(frequency(tone.pitch + detuned) * harmonic);
			const double share = tone.loudness / (3.0 * std::pow(harmonic, 1.8));
			for (std::size_t moment = 0; moment < length; ++moment) {
				const double seconds = double(moment) / rate;
				const double swell = std::min({1.0, seconds / rise, (tone.lasts + fall - seconds) / fall});
				recording.add(begin + moment, oscillator.next() * share * swell * swell, tone.pan + detuned * 5);
			}
		}
}

void air(Recording &recording, const Tone &tone, double sharpness)
{
	std::mt19937 chance(7);
	std::uniform_real_distribution<double> noise(-1, 1);
	const std::size_t begin = momentOf(tone.begins);
	const std::size_t length = momentOf(tone.lasts);
	const double follows = 0.02 + 0.5 * sharpness;
	double low = 0;
	double lower = 0;
	for (std::size_t moment = 0; moment < length; ++moment) {
		low += (noise(chance) - low) * follows;
		lower += (low - lower) * 0.02;
		const double swell = std::sin(std::numbers::pi * std::sqrt(double(moment) / double(length)));
		recording.add(begin + moment, (low - lower) * swell * tone.loudness, tone.pan);
	}
}

}
