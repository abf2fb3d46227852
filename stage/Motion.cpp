#include "stage/Motion.h"

#include <algorithm>
#include <limits>

namespace stage {

static constexpr int forever = std::numeric_limits<int>::max();

/// Glides set out and arrive gently.
static double between(double from, double to, double passed)
{
	return from + (to - from) * passed * passed * (3 - 2 * passed);
}

FrameRuns FrameRuns::read(std::string_view text)
{
	FrameRuns read;
	for (const std::string &word : split(text, " \t\r\n")) {
		const auto dash = word.find('-');
		const int first = int(number(word, 1));
		const bool open = dash != word.npos && dash + 1 == word.size();
		const int last = dash == word.npos ? first : int(number(std::string_view(word).substr(dash + 1), first));
		// Each begins after the one before.
		const int before = read.runs.empty() ? 0 : read.runs.back().second;
		if (open || last > before)
			read.runs.emplace_back(read.runs.empty() ? first : std::max(first, before + 1), open ? forever : last);
		if (open)
			break;
	}
	return read;
}

int FrameRuns::runOf(int frame) const
{
	if (runs.empty())
		return 0;
	for (std::size_t index = 0; index < runs.size(); ++index)
		if (frame >= runs[index].first && frame <= runs[index].second)
			return int(index);
	return -1;
}

int FrameRuns::last() const
{
	int last = 1;
	for (auto [from, to] : runs)
		last = std::max(last, to == forever ? from : to);
	return last;
}

FrameRuns FrameRuns::within(const FrameRuns &outer) const
{
	if (runs.empty() || outer.runs.empty())
		return runs.empty() ? outer : *this;
	// Only in a broken movie does anything come and go more often.
	constexpr std::size_t most = 100;
	FrameRuns both;
	for (auto own = runs.begin(), around = outer.runs.begin();
		 own != runs.end() && around != outer.runs.end() && both.runs.size() < most;) {
		const int from = std::max(own->first, around->first);
		const int to = std::min(own->second, around->second);
		if (from <= to)
			both.runs.emplace_back(from, to);
		++(own->second < around->second ? own : around);
	}
	if (both.runs.empty())
		both.runs.emplace_back(0, 0);
	return both;
}

Motion Motion::read(std::string_view moves, std::string_view fades)
{
	Motion motion;
	for (const std::string &entry : split(moves, ";")) {
		std::string_view place = entry;
		const auto frame = takeNumber(place);
		motion.moves.push_back({int(frame.value_or(1)), functions(place)});
	}
	for (const std::string &entry : split(fades, ";"))
		if (const auto values = numbers(entry); values.size() == 2)
			motion.fades.emplace_back(int(values[0]), values[1]);
	return motion;
}

int Motion::last() const
{
	const int lastMove = moves.empty() ? 1 : moves.back().frame;
	return std::max(lastMove, fades.empty() ? 1 : fades.back().first);
}

cairo_matrix_t Motion::placeAt(int frame) const
{
	cairo_matrix_t place;
	cairo_matrix_init_identity(&place);
	if (moves.empty())
		return place;
	auto next = std::find_if(moves.begin(), moves.end(), [&](const Move &move) { return move.frame > frame; });
	const Move &to = next == moves.end() ? moves.back() : *next;
	const Move &from = next == moves.begin() ? to : *std::prev(next);
	const double passed = &from == &to ? 0 : double(frame - from.frame) / (to.frame - from.frame);
	for (std::size_t index = from.functions.size(); index-- > 0;) {
		Function function = from.functions[index];
		if (index < to.functions.size()) {
			const std::vector<double> &goal = to.functions[index].numbers;
			for (std::size_t i = 0; i < function.numbers.size() && i < goal.size(); ++i)
				function.numbers[i] = between(function.numbers[i], goal[i], passed);
		}
		const cairo_matrix_t step = function.matrix();
		cairo_matrix_multiply(&place, &place, &step);
	}
	return place;
}

double Motion::alphaAt(int frame) const
{
	if (fades.empty())
		return 1;
	auto next = std::find_if(fades.begin(), fades.end(), [&](auto fade) { return fade.first > frame; });
	if (next == fades.begin())
		return fades.front().second;
	const auto from = *std::prev(next);
	if (next == fades.end())
		return from.second;
	return between(from.second, next->second, double(frame - from.first) / (next->first - from.first));
}

}
