#include "script/FreshFolder.h"
#include "script/PlayScript.h"

#include <fstream>
#include <gtest/gtest.h>
#include <pugixml.hpp>
#include <sstream>

/// Makes of one of our movies what an artist may send who knows what a level looks for, and no more than that.
///
/// Nothing shows the room around a thing, and no hotspot lights up for those who ask for a hint. A single control leads
/// back from all close-ups, another one closes all windows, and a pause and a question lie ready that nobody needs.
static void makePlain(pugi::xml_document &movie)
{
	pugi::xml_node gameMc = movie.select_node("//*[@data-name='gameMc']").node();
	const auto framesOf = [&](std::string_view kind) {
		std::string frames;
		std::istringstream labels(gameMc.attribute("data-labels").value());
		std::string label;
		for (int frame = 1; labels >> label; ++frame)
			if (label.starts_with(kind))
				frames += (frames.empty() ? "" : " ") + std::to_string(frame);
		return frames;
	};
	const auto remove = [&](const std::string &names) {
		for (const pugi::xpath_node &found : movie.select_nodes(("//*[" + names + "]").c_str()))
			found.parent().remove_child(found.node());
	};
	const auto add = [&](const std::string &clip) { gameMc.append_buffer(clip.data(), clip.size()); };

	for (const char *name : {"behind", "company", "farewell", "told", "asleep", "toy", "closeBtn"})
		remove("@data-name='" + std::string(name) + '\'');
	for (const char *kind : {"hzoom", "sight-", "closer-"})
		remove("starts-with(@data-name, '" + std::string(kind) + "')");
	add("<g data-name='downbtn' data-on='" + framesOf("zoom") + "'><rect y='400' width='90' height='100'/></g>");
	add("<g data-name='closeBtn' data-on='" + framesOf("iner") + "'><circle cx='664' cy='74' r='24'/></g>");
	add("<g data-name='mcSkip' data-on='" + framesOf("zoom61") + ' ' + framesOf("zoom62") +
		"'><rect width='700' height='400'/></g>");
	add("<g data-name='pauseMc' data-on='3-'><rect width='800' height='500' data-on='2'/></g>");
}

TEST(PlainMovieTest, CanBePlayedToItsEnd)
{
	const script::FreshFolder package;
	const script::FreshFolder home;
	const std::filesystem::path own = device::packageFolder();
	const std::string name = "Asset/velto16.svg";
	create_directory(package.path / "Asset");
	create_symlink(own / "brinmoor.svg", package.path / "brinmoor.svg");
	pugi::xml_document movie;
	ASSERT_TRUE(movie.load_file((own / name).c_str()));
	makePlain(movie);
	ASSERT_TRUE(movie.save_file((package.path / name).c_str(), "", pugi::format_raw));

	script::PlayScript player(home.path, 1, package.path);
	std::ifstream play(PLAYS "/level16.play");
	std::string line;
	for (int number = 1; std::getline(play, line); ++number) {
		SCOPED_TRACE(std::to_string(number) + ": " + line);
		ASSERT_NO_THROW(player.run(line));
	}
}
