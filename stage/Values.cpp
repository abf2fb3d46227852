/*
 * Cuts the text of attributes into parts, numbers and cairo matrices. split() and takeNumber() do
 * the reading for the others. readTransform() has functions() take a transform apart and
 * multiplies the matrices of its functions into one. Text that can't be read is passed over or
 * gives a default value.
 */
#include "stage/Values.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace stage {

std::vector<std::string> split(std::string_view text, std::string_view separators)
{
	std::vector<std::string> parts;
	while (true) {
		// Separators in a row count as one, and no part is empty: ";a;;b" gives a and b.
		const auto begin = text.find_first_not_of(separators);
		if (begin == text.npos)
			return parts;
		text.remove_prefix(begin);
		const auto length = std::min(text.find_first_of(separators), text.size());
		parts.emplace_back(text.substr(0, length));
		text.remove_prefix(length);
	}
}

std::vector<std::pair<std::string, std::string>> readStyle(std::string_view style)
{
	std::vector<std::pair<std::string, std::string>> words;
	for (const std::string &entry : split(style, ";")) {
		const auto colon = std::min(entry.find(':'), entry.size());
		const auto names = split(std::string_view(entry).substr(0, colon), " \t\r\n");
		std::string value = entry.substr(std::min(colon + 1, entry.size()));
		value.erase(0, value.find_first_not_of(" \t\r\n"));
		// In an empty value nothing is found, and npos + 1 wraps to 0, a place that erase()
		// accepts.
		value.erase(value.find_last_not_of(" \t\r\n") + 1);
		std::erase_if(value, [](char c) { return c == '"' || c == '\''; });
		if (!names.empty())
			words.emplace_back(names.front(), std::move(value));
	}
	return words;
}

double number(std::string_view text, double otherwise)
{
	return takeNumber(text).value_or(otherwise);
}

std::vector<double> numbers(std::string_view text)
{
	std::vector<double> values;
	// takeNumber() leaves the text alone when it fails, so one sign is dropped and the next tried:
	// "1,-2.5px3" gives 1, -2.5 and 3.
	while (!text.empty())
		if (const auto value = takeNumber(text))
			values.push_back(*value);
		else
			text.remove_prefix(1);
	return values;
}

static char kindOf(const std::string &function)
{
	if (function == "skewX" || function == "skewY")
		return function == "skewX" ? 'x' : 'y';
	return function.front();
}

cairo_matrix_t Function::matrix() const
{
	const auto value = [&](std::size_t index, double otherwise) {
		return index < numbers.size() ? numbers[index] : otherwise;
	};
	cairo_matrix_t made;
	cairo_matrix_init_identity(&made);
	switch (kind) {
	case 't':
		cairo_matrix_translate(&made, value(0, 0), value(1, 0));
		break;
	case 's':
		// A single number serves both directions: "scale(2)" doubles width and height.
		cairo_matrix_scale(&made, value(0, 1), value(1, value(0, 1)));
		break;
	case 'r':
		// Cairo applies the latest call first: a point is moved by minus the centre, turned, and
		// moved back.
		cairo_matrix_translate(&made, value(1, 0), value(2, 0));
		cairo_matrix_rotate(&made, value(0, 0) * std::numbers::pi / 180);
		cairo_matrix_translate(&made, -value(1, 0), -value(2, 0));
		break;
	case 'm':
		cairo_matrix_init(&made, value(0, 1), value(1, 0), value(2, 0), value(3, 1), value(4, 0), value(5, 0));
		break;
	case 'x':
		made.xy = std::tan(value(0, 0) * std::numbers::pi / 180);
		break;
	case 'y':
		made.yx = std::tan(value(0, 0) * std::numbers::pi / 180);
		break;
	}
	return made;
}

std::vector<Function> functions(std::string_view text)
{
	std::vector<Function> list;
	while (true) {
		const auto open = text.find('(');
		const auto close = text.find(')');
		if (open == text.npos || close == text.npos || close < open)
			return list;
		const auto name = split(text.substr(0, open), " ,\t\r\n");
		// Only the last word before the bracket counts as the name; without one, the blank gives
		// the identity.
		list.push_back({name.empty() ? ' ' : kindOf(name.back()), numbers(text.substr(open + 1, close - open - 1))});
		text.remove_prefix(close + 1);
	}
}

cairo_matrix_t readTransform(std::string_view text)
{
	cairo_matrix_t matrix;
	cairo_matrix_init_identity(&matrix);
	for (const Function &function : functions(text)) {
		const cairo_matrix_t next = function.matrix();
		// The function written last acts first, as in SVG: "translate(10) scale(2)" takes 3 to 6
		// and then to 16.
		cairo_matrix_multiply(&matrix, &next, &matrix);
	}
	return matrix;
}

}
