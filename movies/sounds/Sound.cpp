/*
 * Computes single sounds value by value from sines and noise. Ring and chorus add up pure tones
 * that each carry their own state, while drip and cry add to a running angle so that their pitch
 * can glide. Hum and chorus have a fixed length and round their frequencies so that whole turns
 * fit into it. Chance is seeded from the frequency, so the same call gives the same sound again.
 */
#include "movies/sounds/Sound.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>
#include <utility>

namespace sounds {

namespace {

constexpr double fullTurn = 2 * std::numbers::pi;
/// How long a sound without an end is before it begins again.
constexpr std::size_t goesRound = 1 << 17;

/// A pure tone that may fade. Each of its values follows from the two before, which is much cheaper than a sine each.
class PureTone {
public:
	// The two values before the beginning are worked out backwards, so that the first call of next
	// gives loudness times the sine of the phase. Fading divides them because it multiplies each
	// step. The members have to stay in this order, as beforeLast is divided by loss.
	PureTone(double hertz, double loudness, double phase, double fading = 1)
		: factor(2 * fading * std::cos(fullTurn * hertz / rate)), loss(fading * fading),
		  last(loudness * std::sin(phase - fullTurn * hertz / rate) / fading),
		  beforeLast(loudness * std::sin(phase - 2 * fullTurn * hertz / rate) / loss)
	{
	}

	double next()
	{
		const double value = factor * last - loss * beforeLast;
		beforeLast = last;
		return last = value;
	}

private:
	double factor;
	double loss;
	double last;
	double beforeLast;
};

}

double bodyCarries(double hertz)
{
	constexpr double lowest = 120;
	// At 120 Hz half is handed on, at 60 Hz a fifth and at 240 Hz four fifths.
	return hertz * hertz / (hertz * hertz + lowest * lowest);
}

Sound ring(const std::vector<Partial> &partials, double softness)
{
	Sound sound;
	for (const Partial &partial : partials) {
		const auto length = std::size_t(partial.fades * rate);
		if (sound.size() < length)
			sound.resize(length);
		// Each tone falls to a ten-thousandth of its loudness over its own length, so that it can
		// stop there without a click.
		const double fading = std::pow(0.0001, 1.0 / double(length));
		PureTone tone(partial.hertz, partial.loudness, 0, fading);
		for (std::size_t moment = 0; moment < length; ++moment)
			sound[moment] += float(tone.next());
	}
	const std::size_t touch = std::min(sound.size(), std::size_t(softness * rate));
	for (std::size_t moment = 0; moment < touch; ++moment)
		sound[moment] *= float(moment) / float(touch);
	return sound;
}

Sound rustle(double seconds, double fromHertz, double toHertz)
{
	std::mt19937 chance(unsigned(fromHertz * 100));
	std::uniform_real_distribution<double> noise(-1, 1);
	Sound sound(std::size_t(seconds * rate));
	double low = 0;
	double band = 0;
	double softened = 0;
	for (std::size_t moment = 0; moment < sound.size(); ++moment) {
		const double passed = double(moment) / double(sound.size());
		// The middle of the band moves a little with each value. Low and band feed each other, and
		// what is left between them is the noise around that frequency; softened smooths it once
		// more.
		const double follows = 2 * std::sin(std::numbers::pi * std::lerp(fromHertz, toHertz, passed) / rate);
		low += follows * band;
		band += follows * (noise(chance) - low - band);
		softened += follows * (band - softened);
		// The root puts the loudest moment at a quarter of the time, and the sine brings both ends
		// to silence.
		sound[moment] = float(softened * std::pow(std::sin(std::numbers::pi * std::sqrt(passed)), 2));
	}
	return sound;
}

Sound hum(double hertz, const std::vector<double> &overtones, double breath)
{
	Sound sound(goesRound);
	std::mt19937 chance(unsigned(hertz * 100));
	std::uniform_real_distribution<double> any(-1, 1);
	const double slowest = double(rate) / double(sound.size());
	// The sound lasts about 3 seconds, so frequencies come in steps of about 0.34 Hz. For 440 Hz,
	// 1,308 turns fit, which is about 440.08 Hz.
	const double turns = std::round(hertz / slowest);
	double air = 0;
	for (std::size_t moment = 0; moment < sound.size(); ++moment) {
		const double angle = fullTurn * turns * double(moment) / double(sound.size());
		// The sine of each multiple of an angle follows from the two before.
		const double twice = 2 * std::cos(angle);
		double before = 0;
		double sine = std::sin(angle);
		double value = 0;
		for (const double loudness : overtones) {
			value += loudness * sine;
			// Before takes the old sine while sine moves on to the next multiple. The first step
			// gives twice the cosine times the sine, which is the sine of the double angle.
			before = std::exchange(sine, twice * sine - before);
		}
		air += 0.3 * (any(chance) - air);
		sound[moment] = float(value + breath * air);
	}
	return sound;
}

Sound drip(double hertz)
{
	constexpr double lasts = 0.14;
	Sound sound(std::size_t(lasts * rate));
	double angle = 0;
	for (std::size_t moment = 0; moment < sound.size(); ++moment) {
		const double passed = double(moment) / double(sound.size());
		// Small steps are added up because the frequency changes: 800 Hz rises to nearly 1,200.
		// Multiplying the time by the current frequency would make the pitch rise too far.
		angle += fullTurn * hertz * (1 + 0.5 * passed) / rate;
		sound[moment] = float(std::sin(angle) * std::exp(-6 * passed) * std::min(1.0, passed * 40));
	}
	return sound;
}

Sound cry(const std::vector<double> &hertz, double seconds, const std::vector<double> &overtones, double rattle)
{
	constexpr double rattles = 38;
	Sound sound(std::size_t(seconds * rate));
	double angle = 0;
	for (std::size_t moment = 0; moment < sound.size(); ++moment) {
		const double passed = double(moment) / double(sound.size());
		// With three pitches, three quarters of the time give place 1.5, halfway between the
		// second and the third. With a single pitch, next would lie behind the end, and the
		// minimum below leads it back to that one.
		const double place = passed * double(hertz.size() - 1);
		const auto next = std::size_t(place) + 1;
		angle += fullTurn *
				 std::lerp(hertz[next - 1], hertz[std::min(next, hertz.size() - 1)], place - double(next - 1)) / rate;
		double value = 0;
		for (std::size_t overtone = 0; overtone < overtones.size(); ++overtone)
			value += overtones[overtone] * std::sin(double(overtone + 1) * angle);
		// The loudness dips 38 times a second, whatever the length, down to 1 - rattle.
		const double roughness = 1 - rattle * std::pow(std::sin(std::numbers::pi * rattles * passed * seconds), 2);
		// The first twelfth of the time swells and the last quarter fades, so that neither end
		// clicks.
		const double swells = std::min(1.0, passed * 12) * std::min(1.0, (1 - passed) * 4);
		sound[moment] = float(value * roughness * swells);
	}
	return sound;
}

Sound chorus(double hertz)
{
	constexpr int players = 5;
	constexpr double disagree = 0.004;
	std::mt19937 chance(unsigned(hertz * 100));
	std::uniform_real_distribution<double> any(-1, 1);
	Sound sound(goesRound);
	const double slowest = double(rate) / double(sound.size());
	std::vector<PureTone> tones;
	for (int player = 0; player < players; ++player) {
		// Each player is off by at most 0.4 percent, so for 440 Hz they lie between about 438.2
		// and 441.8.
		const double own = hertz * (1 + disagree * any(chance));
		for (double overtone = 1; overtone * own < 8000; ++overtone) {
			// Only whole numbers of turns come out even at the end.
			const double even = std::round(overtone * own / slowest) * slowest;
			// The bridge of a violin hands on best what lies around 2,800 Hz.
			const double bridge = 1 + std::exp(-std::pow((even - 2800) / 1000, 2));
			const double loudness = bodyCarries(even) * bridge * std::exp(-even / 3500) / overtone / players;
			// Phases spread over all the circle keep the tones from rising together at the
			// beginning.
			tones.emplace_back(even, loudness, fullTurn * any(chance));
		}
	}
	// A tone has to wait for its own last value, but not for the other tones: side by side they take a fifth of the
	// time.
	for (float &value : sound) {
		double sum = 0;
		for (PureTone &tone : tones)
			sum += tone.next();
		value = float(sum);
	}
	return sound;
}

}
