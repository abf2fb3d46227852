#include "movies/sounds/Music.h"

#include <iostream>

/// Plays all that the game lets hear into files of a folder.
int main(int argc, char **argv)
{
	if (argc != 2) {
		std::cerr << "make-sounds FOLDER\n";
		return 2;
	}
	try {
		const std::filesystem::path folder = argv[1];
		constexpr double clear = 0.3;
		sounds::soundBg().write(folder / "soundBg.ogg", 0.1, false);
		sounds::arrowsnd().write(folder / "arrowsnd.ogg", clear, true);
		sounds::itemcollect().write(folder / "itemcollect.ogg", clear, true);
		sounds::click().write(folder / "click.ogg", clear, true);
		sounds::slide().write(folder / "slide.ogg", clear, true);
	} catch (const std::exception &error) {
		std::cerr << "make-sounds: " << error.what() << '\n';
		return 1;
	}
}
