#include "movies/sounds/Instruments.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace sounds {

/// How a plate, a tooth or a bell rings above its lowest tone: in its own proportions, which are no harmonics.
using Proportions = std::vector<Partial>;

static Sound strike(int pitch, const Proportions &proportions, double softness, std::vector<Partial> partials = {})
{
	// What is smaller and higher rings shorter.
	const double size = std::exp2((69 - pitch) / 18.0);
	for (const Partial &partial : proportions)
		if (partial.hertz * frequency(pitch) < 12000)
			partials.push_back({partial.hertz * frequency(pitch), partial.loudness, partial.fades * size});
	return ring(partials, softness);
}

double frequency(int pitch)
{
	return 440 * std::exp2((pitch - 69) / 12.0);
}

Sound celesta(int pitch)
{
	return strike(pitch,
		{{1, 1, 3.6}, {1.002, 0.2, 3.2}, {2, 0.1, 1.8}, {3, 0.07, 1.2}, {4, 0.18, 1.1}, {5.4, 0.05, 0.4},
			{8.9, 0.03, 0.15}},
		0.002, {{743, 0.06, 0.06}, {1210, 0.05, 0.05}, {1930, 0.05, 0.04}, {3170, 0.04, 0.03}});
}

Sound musicBox(int pitch)
{
	return strike(pitch,
		{{1, 0.8, 4}, {1.003, 0.2, 3.5}, {2, 0.2, 2.4}, {3, 0.14, 1.6}, {4.2, 0.08, 0.8}, {6.27, 0.1, 0.35},
			{9.4, 0.04, 0.15}},
		0.001, {{2650, 0.05, 0.03}, {4300, 0.05, 0.02}});
}

Sound harp(int pitch)
{
	constexpr double plucked = 0.37;
	const double lowest = frequency(pitch);
	std::vector<Partial> partials = {{196, 0.06, 0.12}, {311, 0.05, 0.1}, {870, 0.03, 0.04}, {2100, 0.02, 0.02}};
	for (int overtone = 1; overtone * lowest < 6000 && overtone <= 16; ++overtone) {
		const double hertz = overtone * lowest * (1 + 0.00006 * overtone * overtone);
		const double loudness =
			bodyCarries(hertz) * std::sin(overtone * plucked * std::numbers::pi) / std::pow(overtone, 1.4);
		partials.push_back({hertz, loudness, 2.2 / (0.3 + hertz / 1400)});
	}
	return ring(partials, 0.003);
}

Sound bell(int pitch)
{
	return strike(pitch,
		{{0.5, 0.3, 8}, {1, 0.5, 7}, {1.004, 0.35, 7}, {1.19, 0.1, 5}, {1.5, 0.06, 4}, {2, 0.3, 4}, {2.006, 0.15, 4},
			{2.52, 0.06, 2}, {3.01, 0.07, 1.6}, {4.1, 0.03, 0.8}},
		0.012);
}

Sound strings(int pitch)
{
	return chorus(frequency(pitch));
}

Sound Instrument::play(int pitch, double seconds)
{
	Sound &whole = known[pitch];
	if (whole.empty())
		whole = tone(pitch);
	if (swell == 0)
		return whole;
	Sound sound(std::size_t((seconds + swell) * rate));
	const double turning = swell * rate;
	for (std::size_t moment = 0; moment < sound.size(); ++moment) {
		const auto fromAnEnd = double(std::min(moment, sound.size() - moment));
		const double loudness = std::sin(std::numbers::pi / 2 * std::min(1.0, fromAnEnd / turning));
		sound[moment] = whole[moment % whole.size()] * float(loudness);
	}
	return sound;
}

}
