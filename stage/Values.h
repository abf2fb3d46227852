#pragma once

#include <cairo.h>
#include <charconv>
#include <cmath>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// Reads what stands in the attributes of a movie, once Vocabulary has written them anew.
namespace stage {

std::vector<std::string> split(std::string_view text, std::string_view separators);
/// The words of a style, such as "fill:none;opacity:.5", each with its value.
std::vector<std::pair<std::string, std::string>> readStyle(std::string_view style);
/// Takes away the number with which a text begins. None where it begins with something else.
inline std::optional<double> takeNumber(std::string_view &text)
{
	double value = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
	if (error != std::errc() || !std::isfinite(value))
		return {};
	text.remove_prefix(std::size_t(end - text.data()));
	return value;
}

double number(std::string_view text, double otherwise = 0);
/// All numbers in a text, whatever stands between them.
std::vector<double> numbers(std::string_view text);

/// One function of a transform, such as "rotate(45)".
struct Function {
	/// The first letter of its name; x and y for what skews.
	char kind;
	/// What is left out has its usual value.
	std::vector<double> numbers;

	cairo_matrix_t matrix() const;
};
std::vector<Function> functions(std::string_view text);
cairo_matrix_t readTransform(std::string_view text);

}
