#include "stage/Movie.h"
#include "stage/Painter.h"
#include "stage/Stage.h"

#include <fstream>
#include <iostream>
#include <iterator>
#include <vector>

/// Draws any clip of a movie into a picture, to see what players will see before anything plays it.
int main(int argc, char **argv)
{
	std::string file;
	std::string library;
	/// Which clips to show on which frames, one after the other.
	std::vector<std::pair<std::string, std::string>> shown;
	std::string label;
	std::string out = "out.png";
	int width = 800;
	int height = 500;
	for (int index = 1; index < argc; ++index) {
		const std::string word = argv[index];
		const std::string next = index + 1 < argc ? argv[index + 1] : "";
		if (word == "--library")
			library = next, ++index;
		else if (word == "--clip")
			shown.emplace_back(next, "1"), ++index;
		else if (word == "--frame")
			shown.empty() ? void(shown.emplace_back("", next)) : void(shown.back().second = next), ++index;
		else if (word == "--language")
			label = next, ++index;
		else if (word == "--size")
			width = std::stoi(next), height = std::stoi(next.substr(next.find('x') + 1)), ++index;
		else if (word == "-o")
			out = next, ++index;
		else if (!word.starts_with("-"))
			file = word;
	}
	if (file.empty()) {
		std::cerr << "show-movie FILE.svg [--library ID] [--clip a.b.c --frame N or label]... [--language "
					 "english] [--size WxH] [-o out.png]\n"
					 "Shows the whole movie with those clips on those frames; with --library, that library clip in the "
					 "middle.\n";
		return 2;
	}
	try {
		std::ifstream in(file, std::ios::binary);
		const std::string document(std::istreambuf_iterator<char>(in), {});
		const auto movie = stage::Movie::read(document);
		stage::Stage theatre(1);
		theatre.preferLabel(label);
		const stage::Clip clip = library.empty() ? theatre.make(movie) : theatre.make(movie, library);
		theatre.root().add(clip, library.empty() ? stage::Point{} : stage::Point{400, 250});
		for (const auto &[path, frame] : shown) {
			const stage::Clip wanted = path.empty() ? clip : clip[path];
			if (!wanted) {
				std::cerr << "There is no clip " << path << ".\n";
				return 1;
			}
			const bool isNumber = frame.find_first_not_of("0123456789") == frame.npos;
			wanted.goTo(isNumber ? stage::Frame(std::stoi(frame)) : stage::Frame(frame));
		}
		stage::Painter painter(theatre, width, height);
		painter.paint();
		painter.savePicture(out);
	} catch (const std::exception &error) {
		std::cerr << error.what() << '\n';
		return 1;
	}
}
