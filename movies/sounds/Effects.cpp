#include "movies/sounds/Effects.h"

#include "movies/sounds/Hall.h"
#include "movies/sounds/Instruments.h"
#include "movies/sounds/Score.h"

namespace sounds {

static constexpr Seat near = {0, 0.05};

static Recording finished(const Hall &room, double loudest)
{
	Recording recording = room.recording();
	recording.level(loudest);
	recording.trim();
	return recording;
}

/// A page is turned, or somebody takes a step on a carpet.
static Recording goesElsewhere()
{
	Hall room(0.3);
	room.hear(rustle(0.17, 1100, 2600), 0, 1, near);
	room.hear(ring({{110, 0.5, 0.12}, {187, 0.5, 0.1}, {331, 0.3, 0.07}}, 0.006), 0.07, 0.3, near);
	return finished(room, 0.2);
}

static Recording findsSomething()
{
	Hall room(1.2);
	double begins = 0;
	for (const char *tone : {"D5", "A5", "D6", "E6", "A6"}) {
		room.hear(celesta(readPitch(tone)), begins, 0.4, {0, 0.25});
		begins += 0.055;
	}
	return finished(room, 0.45);
}

/// A dial goes on by one.
static Recording ticks()
{
	Hall room(0.1);
	room.hear(ring({{430, 0.3, 0.05}, {1170, 0.5, 0.035}, {1890, 0.5, 0.025}, {3070, 0.4, 0.015}}, 0.0004), 0, 1, {});
	room.hear(ring({{390, 0.3, 0.05}, {910, 0.3, 0.03}, {1530, 0.2, 0.02}}, 0.0004), 0.014, 0.5, {});
	return finished(room, 0.45);
}

/// A latch gives way, and wood slides on wood until something stops it.
static Recording opens()
{
	Hall room(0.5);
	const Sound latch = ring({{1430, 0.4, 0.14}, {2290, 0.4, 0.1}, {3710, 0.25, 0.07}, {5230, 0.1, 0.04}}, 0.0005);
	const Sound wood = ring({{143, 1, 0.2}, {236, 0.8, 0.16}, {419, 0.4, 0.11}, {688, 0.2, 0.07}}, 0.001);
	room.hear(latch, 0, 0.3, near);
	room.hear(wood, 0.02, 0.3, near);
	room.hear(latch, 0.07, 0.2, near);
	room.hear(rustle(0.5, 350, 800), 0.1, 1, near);
	room.hear(rustle(0.5, 1500, 2400), 0.1, 0.4, near);
	room.hear(wood, 0.55, 0.8, near);
	return finished(room, 0.65);
}

std::map<std::string, Recording> effects()
{
	return {
		{"arrowsnd", goesElsewhere()},
		{"itemcollect", findsSomething()},
		{"click", ticks()},
		{"slide", opens()},
	};
}

}
