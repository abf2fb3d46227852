#include "movies/sounds/Hall.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace sounds {

namespace {

/// Gives back what it was given some moments before.
class Delay {
public:
	explicit Delay(std::size_t moments) : line(moments) {}

	float heard() const { return line[at]; }
	void tell(float value)
	{
		line[at] = value;
		at = at + 1 < line.size() ? at + 1 : 0;
	}
	std::size_t moments() const { return line.size(); }

private:
	Sound line;
	std::size_t at = 0;
};

/// A rough wall: it breaks a sound into many without colouring it.
class Scatter {
public:
	explicit Scatter(std::size_t moments) : delay(moments) {}

	float pass(float value)
	{
		const float held = delay.heard();
		const float kept = value - held * 0.6f;
		delay.tell(kept);
		return held + kept * 0.6f;
	}

private:
	Delay delay;
};

/// Sixteen ways from wall to wall. Where they meet, each hands something on to all others, so echoes grow dense soon;
/// and as walls swallow high tones first, they grow dull. With fewer ways, some tones would ring and others vanish.
class Walls {
public:
	explicit Walls(double rings)
	{
		for (std::size_t way = 0; way < ways.size(); ++way)
			keeps[way] = float(std::pow(0.001, double(ways[way].moments()) / (rings * rate)));
	}

	/// What comes back, left and right, for what goes there.
	std::array<float, 2> answer(float left, float right)
	{
		for (Scatter &scatter : leftScatters)
			left = scatter.pass(left);
		for (Scatter &scatter : rightScatters)
			right = scatter.pass(right);
		float sum = 0;
		for (std::size_t way = 0; way < ways.size(); ++way) {
			dulled[way] += (ways[way].heard() * keeps[way] - dulled[way]) * 0.68f;
			sum += dulled[way];
		}
		for (std::size_t way = 0; way < ways.size(); ++way)
			ways[way].tell((way % 2 == 0 ? left : right) + dulled[way] - sum / 8);
		std::array<float, 2> heard = {};
		for (std::size_t way = 0; way < ways.size(); ++way)
			heard[way % 2] += way % 4 < 2 ? dulled[way] : -dulled[way];
		return heard;
	}

private:
	std::array<Scatter, 4> leftScatters = {Scatter(149), Scatter(211), Scatter(383), Scatter(557)};
	std::array<Scatter, 4> rightScatters = {Scatter(157), Scatter(227), Scatter(367), Scatter(571)};
	std::array<Delay, 16> ways = {Delay(1427), Delay(1543), Delay(1657), Delay(1783), Delay(1913), Delay(2063),
		Delay(2221), Delay(2383), Delay(2579), Delay(2767), Delay(2969), Delay(3203), Delay(3449), Delay(3701),
		Delay(3989), Delay(4283)};
	std::array<float, 16> keeps = {};
	std::array<float, 16> dulled = {};
};

}

static void mix(Sound &into, const Sound &sound, std::size_t from, double loudness)
{
	if (into.size() < from + sound.size())
		into.resize(from + sound.size());
	for (std::size_t moment = 0; moment < sound.size(); ++moment)
		into[from + moment] += sound[moment] * float(loudness);
}

void Hall::hear(const Sound &sound, double begins, double loudness, Seat seat)
{
	const auto from = std::size_t(begins * rate);
	const double angle = (seat.side + 1) * std::numbers::pi / 4;
	const double straight = loudness * (1 - seat.distance);
	const double echoed = loudness * std::sqrt(seat.distance);
	mix(left.straight, sound, from, straight * std::cos(angle));
	mix(right.straight, sound, from, straight * std::sin(angle));
	mix(left.towardsWalls, sound, from, echoed * std::cos(angle));
	mix(right.towardsWalls, sound, from, echoed * std::sin(angle));
}

Recording Hall::recording() const
{
	Sound leftEar = left.straight;
	Sound rightEar = right.straight;
	const std::size_t length = leftEar.size() + std::size_t(rings * rate);
	leftEar.resize(length);
	rightEar.resize(length);
	Walls walls(rings);
	for (std::size_t moment = 0; moment < length; ++moment) {
		const bool isOver = moment >= left.towardsWalls.size();
		const auto answer =
			walls.answer(isOver ? 0 : left.towardsWalls[moment], isOver ? 0 : right.towardsWalls[moment]);
		leftEar[moment] += answer[0] * 0.31f;
		rightEar[moment] += answer[1] * 0.31f;
	}
	return {std::move(leftEar), std::move(rightEar)};
}

}
