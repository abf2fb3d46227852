#include "movies/sounds/Instruments.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace sounds {

/// How a plate, a tooth or a bell rings above its lowest tone: in its own proportions, which are no harmonics.
using Proportions = std::vector<Partial>;

static Sound strike(double pitch, const Proportions &proportions, double softness, std::vector<Partial> partials = {})
{
	// What is smaller and higher rings shorter.
	const double size = std::exp2((69 - pitch) / 18.0);
	for (const Partial &partial : proportions)
		if (partial.hertz * frequency(pitch) < 12000)
			partials.push_back({partial.hertz * frequency(pitch), partial.loudness, partial.fades * size});
	return ring(partials, softness);
}

/// How a string is played and built.
struct StringKind {
	/// Where it is touched, as a part of its length.
	double touched;
	/// How much duller each overtone is than the one before.
	double dulls;
	/// Seconds that its low tones ring.
	double rings;
	/// Thick strings draw their overtones apart.
	double stiffness;
};

static Sound pluck(double pitch, const StringKind &string, double softness, std::vector<Partial> partials)
{
	const double lowest = frequency(pitch);
	for (int overtone = 1; overtone * lowest < 10000 && overtone <= 32; ++overtone) {
		const double hertz = overtone * lowest * (1 + string.stiffness * overtone * overtone);
		const double loudness =
			std::sin(overtone * string.touched * std::numbers::pi) / std::pow(overtone, string.dulls);
		partials.push_back({hertz, bodyCarries(hertz) * loudness, string.rings / (0.3 + hertz / 1400)});
	}
	return ring(partials, softness);
}

double frequency(double pitch)
{
	return 440 * std::exp2((pitch - 69) / 12);
}

// What is struck or plucked

Sound celesta(double pitch)
{
	return strike(pitch,
		{{1, 1, 3.6}, {1.002, 0.2, 3.2}, {2, 0.14, 1.8}, {3, 0.1, 1.2}, {4, 0.26, 1.1}, {5.4, 0.12, 0.5},
			{8.9, 0.07, 0.2}},
		0.002, {{743, 0.06, 0.06}, {1210, 0.05, 0.05}, {1930, 0.05, 0.04}, {3170, 0.04, 0.03}});
}

/// A comb of steel teeth that pins pluck: as small as a toy, and brighter.
static Sound musicBox(double pitch)
{
	return strike(pitch,
		{{1, 0.8, 4}, {1.003, 0.2, 3.5}, {2, 0.2, 2.4}, {3, 0.14, 1.6}, {4.2, 0.08, 0.8}, {6.27, 0.1, 0.35},
			{9.4, 0.04, 0.15}},
		0.001, {{2650, 0.05, 0.03}, {4300, 0.05, 0.02}});
}

/// A bell in a tower that can't be seen from here.
static Sound bell(double pitch)
{
	return strike(pitch,
		{{0.5, 0.3, 8}, {1, 0.5, 7}, {1.004, 0.35, 7}, {1.19, 0.1, 5}, {1.5, 0.06, 4}, {2, 0.3, 4}, {2.006, 0.15, 4},
			{2.52, 0.1, 2}, {3.01, 0.16, 1.8}, {4.1, 0.12, 1.4}, {5.43, 0.09, 1}, {6.8, 0.06, 0.7}, {8.2, 0.05, 0.5}},
		0.012);
}

/// Bars of rosewood over tubes.
static Sound marimba(double pitch)
{
	return strike(
		pitch, {{1, 1, 1.3}, {3.93, 0.22, 0.3}, {9.6, 0.12, 0.1}}, 0.002, {{310, 0.08, 0.05}, {690, 0.05, 0.03}});
}

/// Short bars of hard wood under hard sticks.
static Sound xylophone(double pitch)
{
	return strike(
		pitch, {{1, 0.9, 0.55}, {3, 0.3, 0.22}, {6.1, 0.12, 0.09}}, 0.0008, {{1900, 0.1, 0.02}, {3300, 0.06, 0.012}});
}

/// Bars of metal that go on singing.
static Sound vibraphone(double pitch)
{
	return strike(pitch, {{1, 0.7, 5}, {1.005, 0.3, 5}, {4, 0.2, 1.8}, {10.1, 0.08, 0.4}}, 0.003,
		{{520, 0.04, 0.04}, {1310, 0.03, 0.02}});
}

/// Gut strings under a soft finger.
static Sound harp(double pitch)
{
	return pluck(pitch, {0.37, 1.1, 2.2, 0.00006}, 0.003,
		{{196, 0.06, 0.12}, {311, 0.05, 0.1}, {870, 0.03, 0.04}, {2100, 0.02, 0.02}});
}

/// Nylon strings over a round hole.
static Sound guitar(double pitch)
{
	return pluck(pitch, {0.19, 0.95, 1.7, 0.00004}, 0.002, {{101, 0.12, 0.16}, {207, 0.1, 0.1}, {1480, 0.03, 0.02}});
}

/// A double bass, plucked.
static Sound bass(double pitch)
{
	return pluck(pitch, {0.28, 1.25, 1.1, 0.00005}, 0.005, {{92, 0.1, 0.12}, {640, 0.03, 0.02}});
}

/// Felt hammers on steel strings; an old one, which isn't quite in tune with itself.
static Sound piano(double pitch)
{
	const double lowest = frequency(pitch);
	return pluck(pitch, {0.12, 1.2, 3, 0.0003}, 0.002,
		{{lowest * 1.0016, 0.16, 3}, {lowest * 2.003, 0.1, 2}, {117, 0.05, 0.08}, {283, 0.04, 0.05},
			{910, 0.02, 0.02}});
}

// What is bowed or blown

/// Several bows on one tone.
static Sound strings(double pitch)
{
	return chorus(frequency(pitch));
}

/// Two steel reeds for each tone, one a little sharp.
static Sound accordion(double pitch)
{
	const std::vector<double> overtones = {0.5, 0.34, 0.26, 0.2, 0.17, 0.12, 0.1, 0.06, 0.04};
	Sound sound = hum(frequency(pitch), overtones);
	const Sound sharper = hum(frequency(pitch) * 1.0055, overtones);
	for (std::size_t moment = 0; moment < sound.size(); ++moment)
		sound[moment] = (sound[moment] + sharper[moment] / 2) / 1.5f;
	return sound;
}

/// A stopped pipe has every other overtone, and its reed none that is very high, whatever the tone.
static Sound clarinet(double pitch)
{
	std::vector<double> overtones = {0.7, 0.04, 0.36, 0.06, 0.24, 0.08, 0.15, 0.07, 0.09, 0.05, 0.05};
	for (std::size_t overtone = 0; overtone < overtones.size(); ++overtone) {
		const double hertz = double(overtone + 1) * frequency(pitch);
		overtones[overtone] *=
			(1 + 1.4 * std::exp(-std::pow((hertz - 2700) / 900, 2))) * std::exp(-std::pow(hertz / 3300, 2));
	}
	return hum(frequency(pitch), overtones, 0.02);
}

static Sound flute(double pitch)
{
	return hum(frequency(pitch), {0.8, 0.3, 0.14, 0.06, 0.02, 0.01}, 0.16);
}

/// People who hum far away.
static Sound choir(double pitch)
{
	std::vector<double> overtones;
	for (int overtone = 1; overtone * frequency(pitch) < 4500; ++overtone) {
		const double hertz = overtone * frequency(pitch);
		const auto mouth = [&](double at, double wide) { return std::exp(-std::pow((hertz - at) / wide, 2)); };
		overtones.push_back(
			(1.6 * mouth(420, 260) + 0.6 * mouth(850, 220) + 0.2 * mouth(2700, 600)) / std::sqrt(overtone));
	}
	Sound sound = hum(frequency(pitch), overtones, 0.04);
	// Voices of the same strength would cancel each other again and again.
	for (const double apart : {0.9965, 1.0042}) {
		const Sound neighbour = hum(frequency(pitch) * apart, overtones);
		for (std::size_t moment = 0; moment < sound.size(); ++moment)
			sound[moment] += 0.3f * neighbour[moment];
	}
	return sound;
}

// What keeps time, or is heard at work. These have a pitch as well, if not much of one.

/// A mallet on wood.
static Sound knock(double pitch)
{
	return strike(pitch, {{1, 1, 0.09}, {2.61, 0.5, 0.05}, {4.2, 0.25, 0.03}}, 0.0005);
}

/// The tooth of a wheel falls into place.
static Sound tick(double pitch)
{
	return strike(pitch, {{1, 0.5, 0.06}, {2.76, 0.6, 0.05}, {5.4, 0.4, 0.03}, {8.93, 0.2, 0.02}}, 0.0003);
}

/// A stroke of a saw, a brush or a broom.
static Sound saw(double pitch)
{
	return rustle(0.3, frequency(pitch) * 2, frequency(pitch) * 3);
}

/// A puff of steam, or a brush on a drum.
static Sound puff(double pitch)
{
	return rustle(0.09, frequency(pitch) * 6, frequency(pitch) * 4);
}

/// Bells on a harness.
static Sound jingle(double pitch)
{
	Sound sound = strike(pitch,
		{{5.1, 0.3, 0.3}, {5.63, 0.3, 0.26}, {6.29, 0.25, 0.24}, {7.08, 0.25, 0.2}, {7.9, 0.2, 0.17}, {9.3, 0.2, 0.13}},
		0.004);
	const Sound shaken = rustle(0.12, 6500, 7500);
	for (std::size_t moment = 0; moment < shaken.size() && moment < sound.size(); ++moment)
		sound[moment] += shaken[moment];
	return sound;
}

/// A small drum under soft sticks.
static Sound drum(double pitch)
{
	return strike(pitch, {{1, 1, 0.32}, {1.59, 0.5, 0.2}, {2.14, 0.3, 0.14}, {2.65, 0.2, 0.1}}, 0.002);
}

/// A pick on rock.
static Sound pick(double pitch)
{
	return strike(pitch, {{1, 0.5, 0.25}, {1.47, 0.4, 0.2}, {2.09, 0.4, 0.16}, {2.56, 0.3, 0.1}, {3.9, 0.3, 0.06}},
		0.0004, {{240, 0.4, 0.05}, {410, 0.3, 0.04}});
}

static Sound drop(double pitch)
{
	return drip(frequency(pitch));
}

Instrument Instrument::called(const std::string &name)
{
	constexpr Manner plucked = {.damped = 0.1};
	constexpr Manner noise = {.strays = 0.25};
	static const std::map<std::string, Instrument> all = {{"celesta", celesta}, {"musicBox", musicBox}, {"bell", bell},
		{"marimba", marimba}, {"xylophone", xylophone}, {"vibraphone", {vibraphone, plucked}}, {"harp", harp},
		{"guitar", {guitar, plucked}}, {"bass", {bass, plucked}}, {"piano", {piano, plucked}},
		{"strings", {strings, {.swells = 0.5}}}, {"cello", {strings, {.swells = 0.14}}},
		{"accordion", {accordion, {.swells = 0.05}}},
		{"clarinet", {clarinet, {.swells = 0.06, .grows = 0.15, .bends = 0.002}}},
		{"flute", {flute, {.swells = 0.07, .grows = 0.3, .bends = 0.007}}},
		{"choir", {choir, {.swells = 0.6, .bends = 0.0025}}},
		{"singers", {choir, {.swells = 0.1, .grows = 0.15, .bends = 0.004}}}, {"knock", {knock, noise}},
		{"tick", {tick, noise}}, {"saw", {saw, noise}}, {"puff", {puff, noise}}, {"jingle", {jingle, noise}},
		{"drum", {drum, noise}}, {"pick", {pick, noise}}, {"drop", {drop, noise}}};
	const auto found = all.find(name);
	if (found == all.end())
		throw std::runtime_error("There is no instrument \"" + name + "\".");
	return found->second;
}

/// Air and strings give way to a strong player, and what is high in a tone is heard then.
static void dull(Sound &sound, double strength)
{
	const double highest = 2500 + 12000 * strength * strength;
	const auto follows = float(1 - std::exp(-2 * std::numbers::pi * highest / rate));
	float last = 0;
	for (float &value : sound)
		value = last += follows * (value - last);
}

Sound Instrument::play(int pitch, double seconds, double strength)
{
	++turn;
	Sound sound = manner.swells > 0 ? held(pitch, seconds) : struck(pitch, seconds);
	dull(sound, strength);
	return sound;
}

Sound Instrument::struck(int pitch, double seconds)
{
	constexpr int variants = 5;
	const double own = pitch + manner.strays * (double(turn * 2 % variants) / (variants - 1) * 2 - 1);
	Sound &whole = known[own];
	if (whole.empty())
		whole = tone(own);
	if (manner.damped == 0)
		return whole;
	const auto ends = std::size_t(seconds * rate);
	const auto silent = std::size_t((seconds + manner.damped) * rate);
	Sound sound(whole.begin(), whole.begin() + std::ptrdiff_t(std::min(whole.size(), silent)));
	for (std::size_t moment = ends; moment < sound.size(); ++moment)
		sound[moment] *= float(silent - moment) / float(silent - ends);
	return sound;
}

/// Goes up and down by that part of its frequency: not at first, since players find a tone before they make it sing.
static Sound tremble(const Sound &sound, double bends)
{
	constexpr double turning = 2 * std::numbers::pi * 5.2 / rate;
	constexpr double found = 0.3 * rate;
	Sound trembling = sound;
	for (auto moment = std::size_t(found); moment < sound.size(); ++moment) {
		const double sings = std::min(1.0, double(moment) / found / 2 - 0.5);
		const double late = sings * bends / turning * (1 + std::sin(turning * double(moment)));
		const auto whole = std::size_t(late);
		const float now = sound[moment - whole];
		trembling[moment] = now + float(late - double(whole)) * (sound[moment - whole - 1] - now);
	}
	return trembling;
}

/// Is softer by that part at its ends, and louder in its middle.
static void grow(Sound &sound, double grows)
{
	for (std::size_t moment = 0; moment < sound.size(); ++moment) {
		const double passed = double(moment) / double(sound.size());
		sound[moment] *= float(1 + grows * (6 * passed * (1 - passed) - 1));
	}
}

Sound Instrument::held(int pitch, double seconds)
{
	Sound &whole = known[pitch];
	if (whole.empty())
		whole = tone(pitch);
	Sound sound(std::size_t((seconds + manner.swells) * rate));
	// It goes round, so it can begin anywhere.
	std::size_t at = turn * 40009UL % whole.size();
	for (float &value : sound) {
		value = whole[at];
		at = at + 1 < whole.size() ? at + 1 : 0;
	}
	if (manner.bends > 0)
		sound = tremble(sound, manner.bends);
	if (manner.grows > 0)
		grow(sound, manner.grows * std::min(1.0, seconds));
	const std::size_t turning = std::min(std::size_t(manner.swells * rate), sound.size() / 2);
	for (std::size_t moment = 0; moment < turning; ++moment) {
		const auto loudness = float(std::sin(std::numbers::pi / 2 * double(moment) / (manner.swells * rate)));
		sound[moment] *= loudness;
		sound[sound.size() - 1 - moment] *= loudness;
	}
	return sound;
}

}
