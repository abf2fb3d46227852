#pragma once

#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace stage {

/// Says in one line what is wrong with a movie.
class MovieError : public std::runtime_error {
public:
	using std::runtime_error::runtime_error;
};

/// A scene movie: clips, pictures and sounds as an artist left them, read from one SVG document (see movies/FORMAT.md).
class Movie {
public:
	/// No movie of ours is anywhere near as large.
	static constexpr std::size_t largest = 10 << 20;

	/// Throws MovieError when the document is damaged, refers to anything outside itself, or would take far more memory
	/// or time than a movie needs.
	static std::shared_ptr<const Movie> read(std::string_view document);
	~Movie();

	/// The recording of that name, as a file's bytes; null when the movie has none.
	std::shared_ptr<const std::string> sound(const std::string &name) const;
	std::vector<std::string> sounds() const;

	struct Content;
	const Content &content() const { return *own; }

private:
	Movie();
	std::unique_ptr<Content> own;
};

}
