#include "movies/sounds/Effects.h"

#include "movies/sounds/Hall.h"
#include "movies/sounds/Instruments.h"
#include "movies/sounds/Score.h"

#include <algorithm>
#include <array>
#include <functional>

namespace sounds {

namespace {

constexpr Seat near = {0, 0.05};

/// How one take differs from the others.
struct Take {
	double higher;
	double loudness;
	/// In which order the bells play when something is found.
	const char *order;
};

const std::vector<Take> takes = {
	{1, 1, "12345"},
	{1.03, 0.85, "21345"},
	{0.98, 0.95, "13245"},
	{1.015, 0.8, "12435"},
};

/// Something moves over something else.
struct Glide {
	double seconds;
	double fromHertz;
	double toHertz;
	double loudness;
};

/// What things are made of, as the ear knows it. The small loudspeaker of a phone says little below 600 Hz, so each has
/// something to say above.
struct Material {
	/// A fingertip or a latch on it.
	std::vector<Partial> touched;
	std::vector<Glide> moves;
	/// It comes to rest.
	std::vector<Partial> stops;
	/// What hisses is heard louder than what knocks.
	double loudness = 1;
};

const std::map<std::string, Material> materials = {
	{"wood", {{{640, 0.5, 0.06}, {1170, 0.5, 0.05}, {1890, 0.4, 0.035}, {3070, 0.3, 0.02}},
				 {{0.42, 450, 900, 1}, {0.42, 1500, 2400, 0.4}},
				 {{236, 0.5, 0.16}, {419, 0.5, 0.13}, {688, 0.7, 0.1}, {1040, 0.5, 0.07}}}},
	{"metal", {{{930, 0.4, 0.1}, {1430, 0.4, 0.09}, {2290, 0.4, 0.07}, {3710, 0.25, 0.05}},
				  {{0.34, 1300, 2600, 0.6}, {0.34, 3200, 4200, 0.3}},
				  {{342, 0.5, 0.3}, {612, 0.5, 0.42}, {987, 0.45, 0.36}, {1456, 0.3, 0.3}, {2310, 0.2, 0.2},
					  {3870, 0.1, 0.1}}}},
	{"ice", {{{1180, 0.4, 0.05}, {1830, 0.5, 0.04}, {2950, 0.5, 0.03}, {4400, 0.3, 0.02}},
				{{0.16, 2600, 4800, 0.7}, {0.4, 900, 1900, 0.7}},
				{{660, 0.5, 0.1}, {1120, 0.5, 0.09}, {1710, 0.4, 0.07}, {2890, 0.3, 0.05}}}},
	{"cloth", {{{310, 0.2, 0.05}, {690, 0.6, 0.05}, {1050, 0.5, 0.04}}, {{0.3, 700, 1500, 1}, {0.44, 1900, 1100, 0.6}},
				  {{180, 0.5, 0.1}, {640, 0.2, 0.06}, {870, 0.1, 0.04}}, 0.6}},
	{"paper",
		{{{760, 0.4, 0.03}, {1320, 0.4, 0.025}, {2400, 0.3, 0.015}}, {{0.14, 1800, 3600, 0.8}, {0.36, 1200, 2600, 0.8}},
			{{420, 0.4, 0.06}, {730, 0.5, 0.05}, {1250, 0.4, 0.04}}, 0.65}},
	{"glass",
		{{{1090, 0.4, 0.14}, {2540, 0.3, 0.1}, {4360, 0.15, 0.06}}, {{0.4, 1100, 1900, 0.5}, {0.4, 2700, 3600, 0.2}},
			{{705, 0.3, 0.3}, {1096, 0.35, 0.5}, {1102, 0.2, 0.5}, {2560, 0.2, 0.36}, {4390, 0.08, 0.2}}}},
	{"stone", {{{580, 0.5, 0.05}, {910, 0.5, 0.04}, {1530, 0.4, 0.03}, {2350, 0.2, 0.02}},
				  {{0.5, 300, 450, 1}, {0.46, 800, 1150, 1.6}},
				  {{205, 0.4, 0.16}, {310, 0.4, 0.12}, {640, 0.7, 0.1}, {1010, 0.6, 0.08}, {1650, 0.3, 0.05}}}},
};

Sound ring(std::vector<Partial> partials, double softness, double higher)
{
	for (Partial &partial : partials)
		partial.hertz *= higher;
	return ring(partials, softness);
}

Recording finished(const Hall &room, double loudest)
{
	Recording recording = room.recording();
	recording.level(loudest);
	recording.trim();
	return recording;
}

/// A page is turned, or somebody takes a step on a carpet.
Recording goesElsewhere(const Take &take)
{
	Hall room(0.25);
	room.hear(rustle(0.17 / take.higher, 1100 * take.higher, 2600 * take.higher), 0, 1, near);
	room.hear(ring({{187, 0.5, 0.1}, {331, 0.4, 0.08}, {660, 0.15, 0.05}}, 0.006, take.higher), 0.07, 0.3, near);
	return finished(room, 0.45 * take.loudness);
}

/// A tone, its fifth, its octave and on in the same open steps: at home in major and minor, and the same in all levels.
Recording findsSomething(int lowest, const Take &take)
{
	constexpr std::array bells = {0, 7, 12, 14, 19};
	Hall room(0.9);
	double begins = 0;
	for (const char *bell = take.order; *bell; ++bell, begins += 0.055)
		room.hear(celesta(lowest + bells.at(*bell - '1')), begins, 0.4, {0, 0.2});
	return finished(room, 0.65 * take.loudness);
}

/// A dial goes on by one.
Recording ticks(const Material &material, const Take &take)
{
	Hall room(0.1);
	room.hear(ring(material.touched, 0.0004, take.higher), 0, 1, {});
	room.hear(ring(material.touched, 0.0004, take.higher * 0.8), 0.014, 0.5, {});
	return finished(room, 0.7 * take.loudness);
}

/// A latch gives way, and something slides until it is open.
Recording opens(const Material &material, const Take &take)
{
	Hall room(0.4);
	const Sound latch = ring(material.touched, 0.0005, take.higher);
	room.hear(latch, 0, 0.4, near);
	room.hear(latch, 0.07, 0.25, near);
	double ends = 0;
	for (const Glide &glide : material.moves) {
		const double seconds = glide.seconds / take.higher;
		room.hear(
			rustle(seconds, glide.fromHertz * take.higher, glide.toHertz * take.higher), 0.09, glide.loudness, near);
		ends = std::max(ends, 0.09 + seconds * 0.85);
	}
	room.hear(ring(material.stops, 0.001, take.higher), ends, 0.7, near);
	return finished(room, 0.8 * material.loudness * take.loudness);
}

}

static Effects inTakes(const std::string &name, const std::function<Recording(const Take &)> &play)
{
	Effects all;
	for (const Take &take : takes)
		all.emplace(name + (all.empty() ? "" : std::to_string(all.size() + 1)), play(take));
	return all;
}

Effects steps()
{
	return inTakes("arrowsnd", goesElsewhere);
}

Effects finds(int lowest)
{
	return inTakes("itemcollect", [lowest](const Take &take) { return findsSomething(lowest, take); });
}

std::map<std::string, Effects> things()
{
	std::map<std::string, Effects> all;
	for (const auto &[name, material] : materials) {
		all[name] = inTakes("click", [&](const Take &take) { return ticks(material, take); });
		all[name].merge(inTakes("slide", [&](const Take &take) { return opens(material, take); }));
	}
	return all;
}

/// A few sounds one after another, each at its second.
static Recording scene(const std::vector<std::pair<double, Sound>> &sounds, double loudest)
{
	Hall room(0.4);
	for (const auto &[second, sound] : sounds)
		room.hear(sound, second, 0.5, near);
	return finished(room, loudest);
}

/// "Hihihi": some breath each time, and then a small voice through lips that grin.
static Recording giggle()
{
	const std::vector<double> grin = {1, 0.3, 0.1, 0.12, 0.3, 0.4, 0.25, 0.1};
	std::vector<std::pair<double, Sound>> sounds;
	double begins = 0;
	for (const double hertz : {530, 600, 560, 510, 580}) {
		sounds.emplace_back(begins, rustle(0.06, 2600, 3100));
		sounds.emplace_back(begins + 0.035, cry({hertz, hertz * 1.08, hertz * 0.86}, 0.085, grin));
		begins += 0.125;
	}
	return scene(sounds, 0.4);
}

static Effects voices()
{
	const std::vector<double> nasal = {0.5, 0.9, 1, 0.7, 0.8, 0.5, 0.3, 0.2};
	const std::vector<double> clear = {1, 0.25, 0.08};
	const std::vector<double> deep = {1, 0.8, 0.9, 0.6, 0.6, 0.4, 0.4, 0.3, 0.2, 0.2};
	return {
		// Birds, also one that is a bat
		{"chirp",
			scene({{0, cry({2600, 3500, 2900}, 0.08, clear)}, {0.12, cry({2900, 3900, 3100}, 0.1, clear)}}, 0.23)},
		{"chitter", scene({{0, cry({3100, 4200}, 0.04, clear)}, {0.06, cry({3300, 4400}, 0.04, clear)},
							  {0.12, cry({3500, 4100}, 0.04, clear)}, {0.22, cry({4300, 2900}, 0.09, clear)}},
						0.25)},
		{"quack", scene({{0, cry({390, 330}, 0.13, nasal, 0.3)}, {0.19, cry({370, 290}, 0.17, nasal, 0.3)}}, 0.45)},
		{"caw",
			scene({{0, cry({860, 1240, 1180, 900}, 0.2, nasal, 0.5)}, {0.26, cry({900, 1150, 800}, 0.16, nasal, 0.5)}},
				0.4)},
		// What has fur
		{"squeak",
			scene({{0, cry({1500, 2300, 2000}, 0.09, clear)}, {0.14, cry({1700, 2500, 1900}, 0.12, clear)}}, 0.23)},
		{"yelp",
			scene({{0, cry({520, 1050, 760}, 0.1, nasal, 0.2)}, {0.17, cry({560, 1180, 700}, 0.12, nasal, 0.2)}}, 0.4)},
		{"meow", scene({{0, cry({480, 760, 700, 430}, 0.45, {0.7, 1, 0.5, 0.3, 0.1})}}, 0.4)},
		{"growl", scene({{0, cry({98, 116, 82}, 0.55, deep, 0.6)}}, 0.7)},
		{"croak", scene({{0, cry({210, 260}, 0.22, deep, 0.9)}}, 0.6)},
		// Somebody who would rather sleep, and somebody who wasn't to be found
		{"mumble", scene({{0, cry({250, 310, 270}, 0.17, deep, 0.2)}, {0.2, cry({290, 240}, 0.12, deep, 0.2)},
							 {0.34, cry({270, 330, 210}, 0.26, deep, 0.2)}},
					   0.5)},
		{"giggle", giggle()},
	};
}

/// Something is struck twice or more, at these seconds and so much higher each time.
static Recording blows(const std::vector<Partial> &partials, const std::vector<std::pair<double, double>> &times)
{
	std::vector<std::pair<double, Sound>> sounds;
	for (const auto &[second, higher] : times)
		sounds.emplace_back(second, ring(partials, 0.0005, higher));
	return scene(sounds, 0.8);
}

static Recording tune(
	const std::string &instrument, const std::vector<std::pair<double, const char *>> &notes, double loudest = 0.5)
{
	Instrument player = Instrument::called(instrument);
	std::vector<std::pair<double, Sound>> sounds;
	for (const auto &[second, pitch] : notes)
		sounds.emplace_back(second, player.play(readPitch(pitch), 0.2, 0.8));
	return scene(sounds, loudest);
}

Effects toys()
{
	const std::vector<double> brass = {0.6, 0.9, 1, 0.85, 0.6, 0.45, 0.3, 0.2, 0.12};
	Effects all = {
		{"bell", tune("celesta", {{0, "A6"}, {0.12, "A6"}, {0.24, "A6"}}, 0.33)},
		{"clock", tune("celesta", {{0, "E5"}, {0.3, "C5"}})},
		{"tune", tune("musicBox", {{0, "D6"}, {0.16, "F#6"}, {0.32, "A6"}, {0.48, "D7"}})},
		{"string", tune("guitar", {{0, "D4"}, {0.07, "A4"}, {0.14, "D5"}, {0.21, "F#5"}})},
		{"steam", tune("puff", {{0, "D5"}, {0.22, "D5"}})},
		{"drum", blows({{180, 0.5, 0.2}, {410, 0.6, 0.16}, {790, 1, 0.15}, {1280, 1, 0.12}, {2150, 0.7, 0.08}},
					 {{0, 1}, {0.12, 1.02}, {0.24, 1.3}})},
		{"knock",
			blows({{430, 0.4, 0.09}, {880, 1, 0.1}, {1490, 0.9, 0.08}, {2380, 0.5, 0.05}}, {{0, 1}, {0.13, 1.04}})},
		{"switch",
			blows({{760, 0.5, 0.1}, {1450, 0.9, 0.1}, {2330, 0.8, 0.08}, {3650, 0.4, 0.05}}, {{0, 1}, {0.08, 0.8}})},
		{"horn", scene({{0, cry({380, 392}, 0.11, brass)}, {0.14, cry({392}, 0.1, brass)},
						   {0.27, cry({510, 523, 523, 523}, 0.42, brass)}},
					 0.45)},
		{"hop", scene({{0, cry({420, 980, 560, 1120, 700, 1260, 880}, 0.34, {1, 0.25, 0.08})}}, 0.3)},
		{"splash", scene({{0, drip(620)}, {0.07, drip(840)}, {0.16, drip(700)}}, 0.5)},
		{"rustle", scene({{0, rustle(0.25, 900, 2200)}, {0.2, rustle(0.3, 2000, 1100)}}, 0.4)},
	};
	all.merge(voices());
	return all;
}

}
