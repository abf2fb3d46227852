#include "stage/Movie.h"
#include "stage/Painter.h"
#include "stage/Stage.h"

#include <cstdio>
#include <fstream>
#include <iostream>
#include <iterator>
#include <vector>

static const char *const help =
	R"(show-movie FILE.svg [--library ID] [--clip a.b.c] [--frame N or label] [--language english] [--size WxH] [-o out.png]

Draws a movie as players see it. Each --clip may be followed by the --frame it is to show; without --clip it is the
whole movie's. With --library, that library clip is drawn alone, in the middle.
)";

/// What to draw, as the command line says it.
struct Request {
	std::string file;
	std::string library;
	std::string language;
	std::string out = "out.png";
	int width = 800;
	int height = 500;
	/// Which clips are to show which frames, one after the other.
	std::vector<std::pair<std::string, std::string>> frames;
};

static Request read(const std::vector<std::string> &words)
{
	Request request;
	for (std::size_t index = 0; index < words.size(); ++index) {
		const std::string &word = words[index];
		if (!word.starts_with('-')) {
			request.file = word;
			continue;
		}
		if (++index == words.size())
			throw std::runtime_error("Something is missing after " + word + ".");
		const std::string &value = words[index];
		if (word == "--library")
			request.library = value;
		else if (word == "--clip")
			request.frames.emplace_back(value, "1");
		else if (word == "--frame" && request.frames.empty())
			request.frames.emplace_back("", value);
		else if (word == "--frame")
			request.frames.back().second = value;
		else if (word == "--language")
			request.language = value;
		else if (word == "-o")
			request.out = value;
		else if (word != "--size" || std::sscanf(value.c_str(), "%dx%d", &request.width, &request.height) != 2)
			throw std::runtime_error("What does " + word + " " + value + " mean? --help lists all words.");
	}
	return request;
}

static void show(const stage::Clip &movie, const std::string &path, const std::string &frame)
{
	const stage::Clip clip = path.empty() ? movie : movie[path];
	if (!clip)
		throw std::runtime_error("There is no clip " + path + ".");
	const bool isNumber = frame.find_first_not_of("0123456789") == frame.npos;
	clip.goTo(isNumber ? stage::Frame(std::atoi(frame.c_str())) : stage::Frame(frame));
}

static void draw(const Request &request)
{
	std::ifstream in(request.file, std::ios::binary);
	if (!in)
		throw std::runtime_error("There is no file " + request.file + ".");
	const auto movie = stage::Movie::read(std::string(std::istreambuf_iterator<char>(in), {}));
	stage::Stage theatre(1);
	theatre.preferLabel(request.language);
	const stage::Clip clip = request.library.empty() ? theatre.make(movie) : theatre.make(movie, request.library);
	if (!clip)
		throw std::runtime_error("The library has no clip " + request.library + ".");
	theatre.root().add(clip, request.library.empty() ? stage::Point{} : stage::Point{400, 250});
	for (const auto &[path, frame] : request.frames)
		show(clip, path, frame);
	stage::Painter painter(theatre, request.width, request.height);
	painter.paint();
	painter.savePicture(request.out);
}

/// Draws any clip of a movie into a picture, to see what players will see before anything plays it.
int main(int count, char **words)
{
	const std::vector<std::string> said(words + 1, words + count);
	if (said.empty() || said.front() == "--help") {
		std::cout << help;
		return 0;
	}
	try {
		draw(read(said));
	} catch (const std::exception &error) {
		std::cerr << error.what() << '\n';
		return 1;
	}
}
