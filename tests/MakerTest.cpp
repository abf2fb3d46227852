/*
 * Checks the maker that turns a level's table and scenery into a movie, and the drawing tools that
 * it uses. Tests of refusals take a real level, spoil a copy of its table or scenery, and look for
 * a plain complaint in the text of the error that is thrown. Tests of drawings load small SVGs
 * from strings or write them into a temporary folder, run a step on them and measure what comes
 * out. A test that uses the folder removes it at its end.
 */
#include "levels/Levels.h"
#include "movies/Catalogue.h"
#include "movies/LevelMovie.h"
#include "movies/drawing/Doors.h"
#include "movies/drawing/FirstFrame.h"
#include "movies/drawing/Inside.h"
#include "movies/drawing/Pen.h"
#include "movies/drawing/Shadow.h"
#include "movies/drawing/Tidy.h"
#include "movies/sounds/Recording.h"
#include "stage/Geometry.h"
#include "stage/Movie.h"
#include "stage/Outline.h"
#include "stage/Stage.h"
#include "stage/Values.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cctype>
#include <fstream>
#include <sstream>
#include <tuple>

using movies::Scenery;
using movies::Spot;
using stage::operator*;

/// What the maker says to a level with a mistake; empty when it makes the movie.
static std::string complaintAbout(const engine::Level &level, const Scenery &scenery)
{
	// The sources are read anew for each call, so one spoilt level can't affect the next. Only a
	// runtime_error counts as a complaint; another kind of exception fails the test.
	movies::Sources sources(DRAWINGS);
	const movies::Words words(std::filesystem::path(DRAWINGS) / "words.tsv");
	try {
		movies::LevelMovie(sources, words, level, scenery).make();
		return "";
	} catch (const std::runtime_error &error) {
		return error.what();
	}
}

// Spoils only the scenery of level 1 and leaves its table as it is.
static std::string complaintAbout(const std::function<void(Scenery &)> &mistake)
{
	Scenery castle = movies::scenery(1);
	mistake(castle);
	return complaintAbout(levels::level(1), castle);
}

// Captures by value, because the change is made long after the arguments are gone. A scene without
// a spot changes nothing, and the test then fails for want of a complaint.
static std::function<void(Scenery &)> moved(const std::string &scene, double x, double y)
{
	return [=](Scenery &castle) {
		for (Spot &spot : castle.spots)
			if (spot.scene == scene) {
				spot.x = x;
				spot.y = y;
			}
	};
}

static std::function<void(Scenery &)> drawnAs(const std::string &scene, const std::string &prop)
{
	return [=](Scenery &castle) {
		for (Spot &spot : castle.spots)
			if (spot.scene == scene)
				spot.prop = prop;
	};
}

TEST(MakerTest, RefusesLevelsThatCantBePlayed)
{
	// The level has to pass unspoilt, or a complaint below could come from something other than
	// the mistake.
	EXPECT_EQ(complaintAbout([](Scenery &) {}), "");

	// Each entry makes one mistake in a fresh copy of the scenery, beside the part of the message
	// that names it. Where a prop lacks a place, the message goes on with props that have one.
	const std::pair<std::function<void(Scenery &)>, std::string> mistakes[] = {
		{moved("zoom5", 680, 448), "main1: Players can't reach all of zoom5."},
		{moved("zoom1", 174, 110), "main1: Players can't reach all of zoom1."},
		{moved("zoom6", 190, 400), "main1: zoom5 hides zoom6."},
		{moved("zoom6", 655, 480), "main1: The hint hides zoom6."},
		{moved("zoom7", 30, 320), "main2: The way back hides zoom7."},
		{moved("zoom10", 90, 364), "main2: An arrow to another room stands before zoom10."},
		{drawnAs("zoom10", "furniture/fireplace"), "furniture/fireplace has no place for the lock of zoom10."},
		{drawnAs("zoom10", "decor/stool"),
			"decor/stool has no place for the lock of zoom10. These have one: furniture/"},
		{drawnAs("zoom1", "decor/stool"), "decor/stool has no place for the clue of zoom1. These have one: decor/"},
		{drawnAs("zoom1", "decor/stol"), "main1: There is no drawing props/decor/stol.svg. Did you mean stool?"},
		{[](Scenery &castle) { castle.spots.pop_back(); }, "zoom31 has no place in its room."},
		{[](Scenery &castle) { castle.items.pop_back(); }, "Item 37, MatchStick, has no look."},
		{[](Scenery &castle) { castle.items[2].number = 2; }, "Item 2, Crown, has more than one look."},
		{[](Scenery &castle) { castle.items[2].number = 99; }, "Item 99 has no name in the table."},
		{[](Scenery &castle) { castle.board62.cells.pop_back(); }, "A board has 21 cells, but its scenery 20."},
		{[](Scenery &castle) { castle.materials = "materials/moon.svg"; },
			"its drawings: There is no drawing materials/moon.svg."},
		{[](Scenery &castle) {
			 castle.spots.push_back({"zoom99", "decor/stool", 400, 480, 60});
		 },
			"zoom99 has a place in a room, but the table doesn't have it."},
		{[](Scenery &castle) { castle.accent = "#a8323"; }, ": \"#a8323\" is no colour."},
		{[](Scenery &castle) { castle.board61.faces = "choir"; }, "faces/choir has 4 faces, but none for 5."},
		{[](Scenery &castle) {
			 // A grid of 7 by 3 has the 21 cells that the table asks for. The count is right, so
			 // the complaint has to be about cells that lie too close.
			 castle.board62 = {"glazed-tiles", 66, movies::grid(7, 3, 70)};
		 },
			"zoom62: The cells of a board hide what belongs on cell 9."},
	};
	for (const auto &[mistake, complaint] : mistakes) {
		// Between the level and the complaint the message may name a room or a scene, so the
		// complaint is searched for and not compared as a whole.
		const std::string said = complaintAbout(mistake);
		EXPECT_TRUE(said.starts_with("Level 1, ") && said.find(complaint) != said.npos)
			<< said << "\nand not " << complaint;
	}
}

/// What somebody does wrong in a level, and what the maker has to say to it; nothing where it is right after all.
using Mistakes = std::vector<std::pair<std::function<void(engine::Level &, Scenery &)>, std::string>>;

// An empty complaint means that the change is allowed.
static void expectComplaints(const Mistakes &mistakes, int number = 3)
{
	for (const auto &[mistake, complaint] : mistakes) {
		// Copies, so that a mistake spoils neither the shared table nor the next entry.
		engine::Level level = levels::level(number);
		Scenery house = movies::scenery(number);
		mistake(level, house);
		const std::string said = complaintAbout(level, house);
		// An empty complaint is found in any text, so this line alone would let a wrong refusal
		// pass. The next one catches that, as it wants silence just where silence is expected.
		EXPECT_NE(said.find(complaint), said.npos) << said << "\nand not " << complaint;
		EXPECT_EQ(said.empty(), complaint.empty()) << said;
	}
}

TEST(MakerTest, RefusesLevelsThatPlayersCantFinish)
{
	using engine::Level;
	const Mistakes mistakes = {
		{[](Level &, Scenery &house) { house.rooms[2].decor.clear(); }, "Nothing tells how zoom7 opens."},
		{[](Level &level, Scenery &) { std::erase_if(level.rows, [](const auto &row) { return row.ending; }); },
			"Nothing ends the level."},
		{[](Level &, Scenery &house) { house.items[30].look.inside = "tag"; },
			"iner2: inside/tag doesn't open, but iner2 does at a touch or with an item."},
		{[](Level &level, Scenery &) { std::get<engine::CoupledDials>(level.challenges[61].board).start[0] = 2; },
			"The board of zoom61 can't be won."},
		{[](Level &level, Scenery &) { std::get<engine::CoupledDials>(level.challenges[61].board).goal.pop_back(); },
			"The board of zoom61 can't be won."},
		{[](Level &level, Scenery &) {
			 // The rows that set the variable go, while zoom4 goes on waiting for it.
			 std::erase_if(level.rows, [](const auto &row) { return row.var == "puzzle3"; });
		 },
			"zoom4 waits for puzzle3, but nothing sets that."},
		{[](Level &level, Scenery &) {
			 const auto clueOf = [&](const char *scene) -> std::string & {
				 // Gives a reference to the first clue of a row, so that it can be overwritten.
				 // The scene must be in the table and have a clue.
				 return std::ranges::find(level.rows, scene, &engine::Row::scene)->clues.front();
			 };
			 // Crosses the two clues, so that each lock waits for what comes only after the other.
			 // Both variables are still set somewhere, which is why the message speaks of getting
			 // stuck and not of a missing variable.
			 clueOf("zoom8") = "puzzle10";
			 clueOf("zoom10") = "puzzle8";
		 },
			"Players get stuck before zoom8 zoom10"},
		{[](Level &level, Scenery &) {
			 // A dial lock without an answer and a sequence without an order. Both have to appear
			 // in one message, each on its own line, so that whoever fills in a table sees more
			 // than the first gap.
			 level.rows.push_back(engine::dialLock("zoom98", "main1", {}));
			 level.rows.push_back(engine::sequence("zoom99", "main1", 2, {}));
		 },
			"The table doesn't say yet what opens zoom98.\n\tThe table doesn't say yet what opens zoom99."},
		{[](Level &level, Scenery &) { level.challenges[62].clue = "puzzle99"; },
			"zoom62 waits for puzzle99, but nothing sets that."},
		{[](Level &level, Scenery &) {
			 // Takes item 3 out of the rewards of each row, so whatever needs it can't be served.
			 for (engine::Row &row : level.rows)
				 std::erase_if(row.rewards, [](const engine::Reward &reward) { return reward.item == 3; });
		 },
			" needs item 3, but players never get it."},
		{[](Level &, Scenery &house) { house.board62 = {}; }, "The board of zoom62 has no faces."},
		{[](Level &, Scenery &house) { house.rooms[2].label = "main1"; }, "Room 3 is called main1, and not main3."},
		{[](Level &, Scenery &house) { house.rooms.resize(2); }, "A level has three to five rooms, and not 2."},
		{[](Level &, Scenery &house) { house.riddles.front().scene = "zoom99"; },
			"zoom99 has a riddle, but is no lock."},
		{[](Level &, Scenery &house) { house.riddles.push_back(house.riddles.front()); }, " has more than one riddle."},
		{[](Level &level, Scenery &) {
			 // Neither word suits a dial lock, and both have to be reported at once. Only the
			 // first is followed by the hint where to read about it.
			 level.rows.push_back(engine::dialLock("zoom4", "main1", {1}).risesAfter(200).thenTakes(1, 9));
		 },
			"zoom4 says risesAfter, which suits only another kind of thing. engine/Level.h explains the word.\n\t"
			"zoom4 says thenTakes, "},
	};
	expectComplaints(mistakes);
	// Uses level 12, while the list above is tried on level 3.
	const auto isForgotten = [](Level &level, Scenery &) {
		std::ranges::find(level.rows, "zoom39", &engine::Row::scene)->var.clear();
	};
	expectComplaints({{isForgotten, "zoom39 opens, but nothing remembers that. Say which variable it sets."}}, 12);
}

/// Numbers, scenes, variables and items of a table all mean one thing, and something that is there.
TEST(MakerTest, RefusesTablesThatMeanNothing)
{
	using engine::Level;
	// Gives the row itself and not a copy: an entry can change one field of it or put a whole new
	// row in its place. The scene has to be in the table.
	const auto in = [](Level &level, const char *scene) -> engine::Row & {
		return *std::ranges::find(level.rows, scene, &engine::Row::scene);
	};
	// Sets the order of the buttons and takes away the riddle that tells it. Two buttons, {2, 1},
	// then leave the order open, while a single one, {2}, has no order to tell and is accepted.
	const auto withoutRiddle = [&](const std::vector<int> &order) {
		return [=](Level &level, Scenery &house) {
			std::get<engine::SequenceLock>(in(level, "zoom6").mechanism).order = order;
			std::erase_if(house.riddles, [](const movies::Riddle &riddle) { return riddle.scene == "zoom6"; });
		};
	};
	const Mistakes mistakes = {
		{[&](Level &level, Scenery &) { in(level, "zoom1") = engine::pickUp("zoom1", "main2", 1, "puzzle1").ends(); },
			"zoom1 says ends, "},
		{[&](Level &level, Scenery &) { in(level, "zoom2") = engine::place("zoom2", "main1", 1).hint(); },
			"zoom2 says hint, "},
		{[&](Level &level, Scenery &) { in(level, "iner1").toldClue = "puzzle99"; },
			"iner1 tells puzzle99, but no lock or board needs that clue."},
		{[&](Level &level, Scenery &) { in(level, "zoom2").scene = "zoom1"; }, "zoom1 stands in the table twice."},
		{[&](Level &level, Scenery &) { in(level, "zoom2").scene = "well"; },
			"A scene is called \"well\", and not zoom with a number up to 100."},
		{[&](Level &level, Scenery &) { in(level, "zoom12").rewards.front().var = "puzzle11"; },
			"zoom12 needs a variable of its own, and not \"puzzle11\"."},
		{[&](Level &level, Scenery &) { in(level, "zoom34") = engine::place("zoom34", "main4", 8); },
			"Item 8 opens iner3, and so it can't serve zoom34."},
		{[&](Level &level, Scenery &) { in(level, "iner3") = engine::collect("iner3", {9}); },
			"Item 8 looks like what is in it, but opens no inner window."},
		{[&](Level &level, Scenery &) { in(level, "iner5").openedBy.clear(); }, "No item opens iner5."},
		{[&](Level &level, Scenery &) { std::get<engine::SequenceLock>(in(level, "zoom6").mechanism).buttons = 3; },
			"zoom6 has no button 4, but its answer names it."},
		{[&](Level &, Scenery &house) {
			 // Button 3 is left out, so the three numbers don't cover the four buttons.
			 std::ranges::find(house.spots, "zoom6", &Spot::scene)->buttons = {1, 2, 4};
		 },
			"The spot of zoom6 has to name each of its 4 buttons or sockets once."},
		{[&](Level &level, Scenery &) { in(level, "zoom23").checkpoint->challenge = 63; },
			"The table speaks of challenge 63, but a level has 61 and 62."},
		{[&](Level &level, Scenery &) { level.challenges.erase(62); }, "The table lacks challenge 62."},
		{[&](Level &level, Scenery &) { std::get<engine::CoupledDials>(level.challenges[61].board).partner[4] = 6; },
			"The board of zoom61 has no cell 6, but its table names it."},
		{withoutRiddle({2, 1}), "The buttons of zoom6 have faces, so a riddle has to tell their order."},
		{withoutRiddle({2}), ""},
	};
	expectComplaints(mistakes);
	// Level 5 has a board that is worked with four buttons, and this leaves a place for only one.
	const auto oneButton = [](Level &, Scenery &reef) { reef.board62.buttons = {{0, 0}}; };
	expectComplaints({{oneButton, "A board has 4 buttons, but its scenery places for 1."}}, 5);
}

TEST(MakerTest, FurnitureNeedntHoldAllThatItHasPlacesFor)
{
	engine::Level level = levels::level(3);
	Scenery house = movies::scenery(3);
	// The row only sets a variable at a touch. It brings no lock, clue or reward, so places for
	// such things in the chest stay empty, and that must be accepted.
	level.rows.push_back(engine::tap("zoom98", "main3").sets("puzzle98"));
	house.spots.push_back({"zoom98", "furniture/sea-chest", 440, 372, 60});
	EXPECT_EQ(complaintAbout(level, house), "");
}

/// It shows a picture that only the board of another level has.
TEST(MakerTest, ThePaintingWithGapsHangsInAnyLevel)
{
	Scenery house = movies::scenery(3);
	std::ranges::find(house.spots, "zoom14", &Spot::scene)->prop = "furniture/gap-painting";
	EXPECT_EQ(complaintAbout(levels::level(3), house), "");
}

TEST(MakerTest, RefusesCardsThatLeaveOpenWhoBelongsWhere)
{
	// These run on level 12, whose board 61 is a CellBoard with cards.
	const Mistakes mistakes = {
		{[](engine::Level &level, Scenery &) {
			 auto &board = std::get<engine::CellBoard>(level.challenges[61].board);
			 // The first four cells start as 1 1 2 2 and have to become 1 2 1 2. Cards that show
			 // only this don't settle which one belongs on which cell.
			 for (int cell = 0; cell < 4; ++cell) {
				 board.start[cell] = 1 + cell / 2;
				 board.goal[cell] = 1 + cell % 2;
			 }
		 },
			"Level 12, zoom61: The cards of a board leave open who belongs on cell 1 and its neighbours."},
		{[](engine::Level &, Scenery &wood) { wood.board61.cells[2].y += 12; },
			"The rows and columns of a board have to lie further apart, or their cards hide each other."},
		{[](engine::Level &, Scenery &wood) {
			 // Moves the first four cells 30 to the right, towards the fifth, which they then
			 // cover.
			 for (int cell = 0; cell < 4; ++cell)
				 wood.board61.cells[cell].x += 30;
		 },
			"The cells of a board hide what belongs on cell 5."},
	};
	expectComplaints(mistakes, 12);
}

TEST(MakerTest, CardsTellWhoBelongsWhereOnALargeTrayToo)
{
	engine::Level level = levels::level(12);
	auto &board = std::get<engine::CellBoard>(level.challenges[61].board);
	// Twelve cells with four kinds of three each. The goal is the start in reverse, so no cell
	// begins with what belongs on it.
	board.start = {4, 4, 4, 3, 3, 3, 2, 2, 2, 1, 1, 1};
	board.goal = {1, 1, 1, 2, 2, 2, 3, 3, 3, 4, 4, 4};
	// Makes each cell a neighbour of the eleven others: the full list goes to each of them, and
	// the loop then takes out the cell itself. Cells count from 1 but the lists from 0, hence cell
	// - 1.
	board.beside.assign(12, engine::inOrder(12));
	for (int cell = 1; cell <= 12; ++cell)
		std::erase(board.beside[cell - 1], cell);
	Scenery wood = movies::scenery(12);
	// Four by three gives the twelve places that the table now needs.
	wood.board61.cells = movies::grid(4, 3, 90);
	movies::Sources sources(DRAWINGS);
	const movies::Words words(std::filesystem::path(DRAWINGS) / "words.tsv");
	movies::Document movie = movies::LevelMovie(sources, words, level, wood).make();
	// The rectangle directly inside puzz61 is the slab on which the cards have to fit.
	const pugi::xml_node slab = movie.svg().select_node("//*[@data-name='puzz61']/rect").node();
	const auto measure = [&](const char *name) { return slab.attribute(name).as_double(); };
	const stage::Rect frame = {measure("x"), measure("y"), measure("width"), measure("height")};
	std::vector<stage::Rect> faces;
	for (const pugi::xpath_node &found : movie.svg().select_nodes("//*[@data-name='puzz61']/g/use[@href]")) {
		const auto placeOf = [](pugi::xml_node node) {
			return stage::readTransform(node.attribute("transform").value());
		};
		// A face is placed inside its card and the card on the board, so both transforms are
		// needed to compare it with the slab.
		const cairo_matrix_t place = placeOf(found.node()) * placeOf(found.parent());
		const stage::Rect face = stage::through(place, movies::square(100));
		EXPECT_TRUE(frame.holds(face));
		// Compares a face with those already seen, which covers each pair once.
		EXPECT_TRUE(std::ranges::none_of(faces, [&](const stage::Rect &other) { return other.overlaps(face); }));
		faces.push_back(face);
	}
	// Two faces for each of the twelve cells make 24. The count also keeps the loop honest: if the
	// query found nothing, the checks in it would pass without having looked at a single face.
	EXPECT_EQ(faces.size(), 2 * board.goal.size());
}

/// Papers bear a sign of the lock that they are for. On half a note, a letter would be read as half the answer.
TEST(MakerTest, TornPaperShowsNoLetterBeforeItIsRead)
{
	movies::Sources sources(DRAWINGS);
	const movies::Words words(std::filesystem::path(DRAWINGS) / "words.tsv");
	movies::Document cabin = movies::LevelMovie(sources, words, levels::level(4), movies::scenery(4)).make();
	// Counts the faces used anywhere inside the definition of an item, at whatever depth.
	const auto signsOn = [&](const std::string &item) {
		return cabin.svg()
			.select_nodes(("defs/*[@id='" + item + "']//*[starts-with(@href, '#prop-faces-')]").c_str())
			.size();
	};
	// The scroll is the counterpart: it does show its sign, so the zeros below aren't due to a
	// query that never matches.
	EXPECT_EQ(signsOn("item-8"), 1) << "a scroll";
	EXPECT_EQ(signsOn("item-17"), 0);
	EXPECT_EQ(signsOn("item-18"), 0);
}

/// Who touches a text means what it is written on.
TEST(MakerTest, FingersReachWhatWordsAreWrittenOn)
{
	pugi::xml_document door;
	// The word is written so large that it lies across much of the door, which fills the whole
	// stage.
	door.load_string(R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 500"><g data-name="door">
		<rect width="800" height="500"/><text data-name="sign" data-say="quit" font-size="400" y="400"/></g></svg>)");
	// Has to come before the movie is saved: until then the text element is empty and there is
	// nothing to touch.
	movies::Words(std::filesystem::path(DRAWINGS) / "words.tsv").writeInto(door.first_child());
	std::ostringstream movie;
	door.save(movie);
	stage::Stage stage;
	stage.root().add(stage.make(stage::Movie::read(movie.str())));
	// Goes across the middle of the stage in steps of 10, over letters and the gaps between them.
	// Each touch has to name the door and not the sign.
	for (double x = 5; x < stage::Stage::width; x += 10)
		EXPECT_EQ(stage.touchedAt({x, 250}).name(), "door") << x;
}

/// A gradient spans the box of what it paints. A line straight across or down has none, and nobody sees it: a bar does.
TEST(MakerTest, NoStraightLineIsPaintedWithAGradient)
{
	for (const auto &file : std::filesystem::recursive_directory_iterator(DRAWINGS)) {
		if (file.path().extension() != ".svg")
			continue;
		pugi::xml_document drawing;
		drawing.load_file(file.path().c_str());
		// Comes before the search, so that the drawings are judged in the form they have after
		// tidying and not as they were saved.
		movies::tidy(drawing.first_child());
		for (const pugi::xpath_node &line : drawing.select_nodes("//path[starts-with(@stroke, 'url')]")) {
			const std::string way = line.node().attribute("d").value();
			// Keeps only the letters of a path, so "M0 0V9" becomes "MV". One move and one
			// straight stroke are the forms to avoid; a path with more commands is let through.
			// The parameter is unsigned because isalpha must not be given a negative number.
			std::string commands;
			std::ranges::copy_if(
				way, std::back_inserter(commands), [](unsigned char sign) { return std::isalpha(sign); });
			EXPECT_TRUE(commands != "MH" && commands != "MV" && commands != "Mh" && commands != "Mv")
				<< file.path() << ": " << way;
		}
	}
}

/// Files of a test's own.
static std::filesystem::path freshFolder()
{
	// The process id keeps test runs apart that go on at the same time.
	const std::filesystem::path folder =
		std::filesystem::path(testing::TempDir()) / ("maker-" + std::to_string(getpid()));
	// An earlier run that broke off may have left files under the same id.
	std::filesystem::remove_all(folder);
	std::filesystem::create_directories(folder);
	return folder;
}

/// The next build would take half a movie for a finished one.
TEST(MakerTest, AFullDiskLeavesOnlyWhatIsWhole)
{
	const std::filesystem::path folder = freshFolder();
	// Both writers have to keep the same promise, so each is put through the same steps.
	const std::pair<const char *, std::function<void(const std::filesystem::path &)>> files[] = {
		{"movie", [](const auto &file) { movies::Document().write(file); }},
		{"sound",
			[](const auto &file) {
				const sounds::Sound hum(100'000, 0.1f);
				sounds::Recording(hum, hum).write(file, 2, 0.3);
			}},
	};
	for (const auto &[name, write] : files) {
		const std::filesystem::path file = folder / name;
		// The first write succeeds and leaves a whole file, whose size the failed write is
		// compared with.
		write(file);
		const auto size = file_size(file);
		// Writing to /dev/full fails as on a full disk. The link stands under the name with .new,
		// where the writers are to put their data before it takes the place of the old file.
		std::filesystem::create_symlink("/dev/full", file.string() + ".new");
		// The failure has to be reported, the old file has to keep its size, and the link must not
		// have been moved into its place.
		EXPECT_THROW(write(file), std::runtime_error) << name;
		EXPECT_EQ(file_size(file), size) << name;
		EXPECT_FALSE(is_symlink(file)) << name;
	}
	std::filesystem::remove_all(folder);
}

static void draw(
	const std::filesystem::path &file, const std::string &content, const std::string &said = "viewBox='0 0 9 9'")
{
	// Puts the content into an SVG whose root bears the given attributes, a small page unless told
	// otherwise. The stream is closed at the end of the statement, so the file can be read as soon
	// as this returns.
	std::filesystem::create_directories(file.parent_path());
	std::ofstream(file) << "<svg xmlns='http://www.w3.org/2000/svg' " << said << '>' << content << "</svg>";
}

/// Whoever makes a level begins by looking there.
TEST(MakerTest, TheCatalogueHasPagesThatCanBeShown)
{
	const std::filesystem::path folder = freshFolder();
	// A folder with hardly anything in it: empty materials, one prop and one word in one language.
	// The catalogue has to work for such a beginning as well as for the real drawings.
	draw(folder / "materials/common.svg", "");
	draw(folder / "props/decor/exit.svg", "<text data-say='quit' y='9'/>");
	std::ofstream(folder / "words.tsv") << "key\tenglish\nquit\tQuit\n";
	for (const std::filesystem::path &drawings : {folder, std::filesystem::path(DRAWINGS)})
		for (const auto &[name, page] : movies::Catalogue(drawings).pages())
			EXPECT_NO_THROW(stage::Movie::read(page)) << name;
	std::filesystem::remove_all(folder);
}

/// Editors have ways of their own to say what we say. Players see the same.
TEST(MakerTest, TakesDrawingsAsEditorsSaveThem)
{
	const std::filesystem::path folder = freshFolder();
	// Draws the lamp over the one before and reads the folder with new Sources, so nothing of an
	// earlier lamp is remembered. It copies whatever props lie in the decor folder into one movie,
	// which is how the chest further down gets in beside the lamp.
	const auto movieWith = [&](const std::string &lamp, const std::string &said = "viewBox='0 0 9 9'") {
		draw(folder / "props/decor/lamp.svg", lamp, said);
		movies::Sources sources(folder);
		movies::Document movie;
		for (const std::string &prop : sources.props("decor")) {
			movie.addDefs(sources.drawing("props/" + prop + ".svg"));
			movies::Document::copyShown(sources.drawing("props/" + prop + ".svg"), movie.svg());
		}
		return movie;
	};
	draw(folder / "materials/common.svg", "");
	// The first of each pair is written our way, the second as an editor saves it. They cover
	// styles in place of attributes, layers with transforms or inherited paint, editor ids and
	// names, numbers written in other ways, hidden parts and wrapped text.
	const std::pair<const char *, const char *> lamps[] = {
		{"<path d='M0 0H9V9Z' stroke-width='2' fill='gold'/>",
			"<sodipodi:namedview id='namedview1'/><g inkscape:groupmode='layer' id='layer1' style='display:inline'>"
			"<path d='M0 0H9V9Z' id='path1' fill='red' stroke-width='2' style='fill:gold'/></g>"},
		{"<path d='M0 0H9V9Z' transform='scale(2)'/><path d='M0 0V9' transform='scale(2) rotate(9)'/>",
			"<g id='layer1' transform='scale(2)'><path d='M0 0H9V9Z'/><path d='M0 0V9' transform='rotate(9)'/></g>"},
		{"<path d='M0 0H9V9Z' fill='red' stroke-width='2'/><path d='M0 0V9' stroke-width='1' fill='none'/>",
			"<g inkscape:groupmode='layer' style='fill:none;stroke-width:2'>"
			"<path d='M0 0H9V9Z' fill='red'/><path d='M0 0V9' stroke-width='1'/></g>"},
		{"<defs><clipPath id='a'><path d='M0 0H9V9Z' transform='scale(2) rotate(9)'/></clipPath></defs>"
		 "<rect clip-path='url(#a)'/>",
			"<defs><clipPath id='a'><g transform='scale(2)'><g transform='rotate(9)'><path d='M0 0H9V9Z'/></g></g>"
			"</clipPath></defs><rect clip-path='url(#a)'/>"},
		{"<defs><linearGradient id='a'><stop stop-color='red'/></linearGradient>"
		 "<linearGradient href='#a' id='b'/></defs><rect fill='url(#b)'/>",
			"<defs><linearGradient id='a'><stop style='stop-color:red' id='stop1'/></linearGradient>"
			"<linearGradient inkscape:collect='always' xlink:href='#a' id='b'/></defs><rect style='fill:url(#b)'/>"},
		{"<g data-hinge='left'><path d='m1 2 0.000001 6h5z' fill='red'/></g>",
			"<g data-hinge='left'><path d='m 1,2 1e-6,6 h 5 z' style='fill:red'/></g>"},
		{"<g data-on='1-9'/><g data-on='10-' display='none'/>",
			"<g data-on='1-9' style='display:none'/><g data-on='10-' display='none' style='display:inline'/>"
			"<g style='display:none'/>"},
		{"<text data-say='quit' font-size='9'/><text fill='red'><tspan x='1'>24</tspan></text>",
			"<text data-say='quit' style='font-size:9'><tspan sodipodi:role='line'>Quit</tspan></text>"
			"<text xml:space='preserve' style='shape-inside:url(#rect1);fill:red'><tspan x='1'>24</tspan></text>"},
		{"<text data-say='quit' x='1' y='2'/>",
			"<text data-say='quit' style='shape-inside:url(#rect1)'><tspan x='1' y='2'>Quit</tspan></text>"},
		{"<text letter-spacing='1'>24</text>",
			"<g id='layer1' style='letter-spacing:2'><text letter-spacing='1'>24</text></g>"},
		{"<defs><linearGradient id='a'/><clipPath id='b'><path/></clipPath></defs><rect fill='url(#a)' stroke='none'/>",
			"<g id='layer1' stroke='none'><defs><linearGradient id='a'/></defs><rect fill='url(#a)'/>"
			"<defs><clipPath id='b'><path/></clipPath></defs></g>"},
		{"<rect data-place='lock' x='2' y='4' width='6' height='8'/>",
			"<g id='layer1' transform='scale(2)'><rect data-place='lock' x='1' y='2' width='3' height='4'/></g>"},
		{"<g transform='scale(-1 1)'>"
		 "<rect data-place='clue' x='1' width='3' height='4' transform='translate(5 0) scale(-1 1)'/></g>",
			"<g transform='scale(-1 1)'><rect data-place='clue' x='1' width='3' height='4'/></g>"},
	};
	// Compares the finished text of both movies, so an attribute that is left over or stands in
	// another order fails too.
	for (const auto &[ours, saved] : lamps)
		EXPECT_EQ(movieWith(saved).text(), movieWith(ours).text());

	// Some paint it as a whole, and each has a way of its own to say how large it is.
	const char *const line = "<path d='M0 0V9'/>";
	// Attributes of the root, the content, our way to say it, and the page that is expected. Half
	// an inch is 48 units at 96 to the inch. In the last entry a layer moved by -10 and -20
	// becomes a page that begins at 10 and 20, and its path stays as it was.
	const std::tuple<const char *, const char *, const char *, const char *> pages[] = {
		{"viewBox='0,0 30,40' fill='none' color='red'", line, "<path d='M0 0V9' fill='none'/>", "0 0 30 40"},
		{"width='.5in' height='96px' opacity='.5'", line, "<g opacity='.5'><path d='M0 0V9'/></g>", "0 0 48 96"},
		{"viewBox='0 0 30 40'", "<g id='layer1' transform='translate(-10,-20)'><path d='M0 0V9'/></g>", line,
			"10 20 30 40"},
	};
	for (const auto &[said, content, ours, page] : pages) {
		// Our way is drawn first on purpose: both use the same file, and after the next line it
		// has to hold the editor's lamp, whose size is measured below.
		const std::string expected = movieWith(ours).text();
		EXPECT_EQ(movieWith(content, said).text(), expected);
		movies::Sources sources(folder);
		const movies::Rect size = movies::PropFacts(sources).sizeOf("decor/lamp");
		EXPECT_EQ(movies::numbers({size.x, size.y}) + ' ' + movies::numbers({size.width, size.height}), page);
	}

	// A face may have been moved as a whole.
	draw(folder / "props/faces/lamps.svg", "<g data-on='1' transform='translate(3 3)'><rect width='3' height='3'/></g>"
										   "<g data-on='2'><rect x='3' y='3' width='3' height='3'/></g>");
	// The first face is drawn at the corner and moved by 3, the second is drawn at 3 from the
	// start. They look the same, so the difference has to be exactly 0.
	movies::Sources faces(folder);
	EXPECT_EQ(faces.look("lamps", 1).differenceFrom(faces.look("lamps", 2), {0, 0, 1, 1}), 0);

	// All drawings have a first gradient, and what lies beside them while they are open is none.
	const auto painted = [](const std::string &colour) {
		// Gives each drawing a gradient with the same id, as editors do, but with a colour of its
		// own.
		return "<defs><linearGradient id='linearGradient1'><stop stop-color='" + colour +
			   "'/></linearGradient></defs><rect fill='url(#linearGradient1)'/>";
	};
	draw(folder / "props/decor/chest.svg", painted("blue"));
	// What editors leave beside an open file: a swap file, a backup copy and, below, a link that
	// leads nowhere. None of them is a drawing, and reading one as such would spoil the movie.
	for (const char *left : {".lamp.svg.swp", "lamp.svg~"})
		std::ofstream(folder / "props/decor" / left) << "b0VIM";
	std::filesystem::create_symlink("painter@studio", folder / "props/decor/.#lamp.svg");
	const movies::Document movie = movieWith(painted("red"));
	// Looks up for each rectangle the gradient that its fill names. The chest has to find blue and
	// the lamp red. If both ids had stayed the same, a rectangle would match both gradients or the
	// wrong one.
	std::string colours;
	for (const pugi::xml_node shape : movie.svg().children("rect"))
		for (const pugi::xml_node gradient : movie.defs())
			if (shape.attribute("fill").value() == "url(#" + std::string(gradient.attribute("id").value()) + ')')
				colours += gradient.child("stop").attribute("stop-color").value() + std::string(" ");
	EXPECT_EQ(colours, "blue red ");
	std::filesystem::remove_all(folder);
}

TEST(MakerTest, RefusesDrawingsWithWordsThatLeadNowhere)
{
	const std::filesystem::path folder = freshFolder();
	// The only two things that props may paint with here, so the message about a wrong name can
	// list them both.
	draw(folder / "materials/common.svg", "<defs><linearGradient id='brass'/><linearGradient id='cloth'/></defs>");
	// A lamp and the beginning of the complaint about it, or nothing where the lamp is fine. Some
	// entries come close to a mistake but are right: short colours with transparency,
	// currentcolor, or large numbers in a rotation.
	const std::pair<const char *, const char *> lamps[] = {
		{"<rect width='9' height='9' fill='url(#brass)'/>", ""},
		{"<rect width='9' height='9' fill='url(#bras)'/>",
			"props/decor/lamp.svg refers to \"bras\", but nothing is called so. Props paint with brass, cloth."},
		{"<rect width='9' height='9' fill='gold' style='paint-order: stroke fill; stroke: #fff8'/>", ""},
		{"<rect width='9' height='9' fill='currentcolor' style='stroke: rgb(9, 9, 9)'/>", ""},
		{"<rect width='9' height='9' style='stroke: none; fill: gren'/>",
			"props/decor/lamp.svg: \"gren\" is no colour."},
		{"<rect width='9' height='9' fill='navyblue'/>", "props/decor/lamp.svg: \"navyblue\" is no colour."},
		{"<g data-hing='left'/>", "props/decor/lamp.svg says data-hing, which nobody knows. There are data-borrows, "},
		{"<defs><linearGradient id='cloth'/></defs>",
			"materials/common.svg and props/decor/lamp.svg mean different things by \"cloth\"."},
		{"<filter id='blur'/>", "props/decor/lamp.svg has a <filter>, which no movie can show."},
		{"<text style='font-size: 65%'/>", "props/decor/lamp.svg says font-size=\"65%\", which no movie can show."},
		{"<g data-hinge='left'><use/></g>", "props/decor/lamp.svg: A door begins with its leaf: "},
		{"<g transform='rotate(1,-30000,20000)'/>", ""},
		{"<clipPath><g clip-path='url(#cloth)'><path/></g></clipPath>",
			"props/decor/lamp.svg cuts something out along a group "},
	};
	for (const auto &[content, complaint] : lamps) {
		draw(folder / "props/decor/lamp.svg", content);
		std::string said;
		// Does what the maker does with a prop, in the same order. The materials go in first, so
		// that a second "cloth" is noticed, and references are checked last, when whatever they
		// may name is there.
		try {
			movies::Sources sources(folder);
			movies::Document movie;
			movie.addDefs(sources.drawing("materials/common.svg"));
			movie.addDefs(sources.drawing("props/decor/lamp.svg"));
			movies::Document::copyShown(sources.drawing("props/decor/lamp.svg"), movie.svg());
			sources.checkReferences(movie.svg());
		} catch (const std::runtime_error &error) {
			said = error.what();
		}
		// Compares only as much as the complaint is long, since messages may go on. An empty
		// complaint fits any text this way, so the next line asks for silence as well.
		EXPECT_EQ(said.substr(0, std::string(complaint).size()), complaint);
		EXPECT_EQ(said.empty(), std::string(complaint).empty()) << said;
	}
	std::filesystem::remove_all(folder);
}

/// Whoever adds a word rarely plays in twenty languages.
TEST(MakerTest, RefusesWordsThatSomePlayersCantRead)
{
	const std::filesystem::path folder = freshFolder();
	// Ends after the key and a tab, so each entry goes on with what is said for "quit". The
	// languages are english, german and french, and a missing cell counts against its column.
	const std::string row = "key\tenglish\tgerman\tfrench\nquit\t";
	const std::string otherFile = "words.tsv names no languages or isn't in UTF-8: save it as text with tabs";
	// Each table stands beside the word that the button shows or the beginning of the complaint.
	// Quotes around a cell belong to the file and not to the word, doubled ones stand for one, and
	// a line break within a cell becomes a space. Empty columns and rows at the end do no harm.
	// The entry with zero bytes is given its length, as it would otherwise end at the first of
	// them.
	const std::pair<std::string, std::string> tables[] = {
		{row + "Quit\tBeenden\tQuitter", "Quit"},
		{row + "Quit\t\tQuitter", "words.tsv: \"quit\" isn't said in german."},
		{row + "Quit", "words.tsv: \"quit\" isn't said in german, french."},
		{row + "Quit\tBeenden\tQuitter\tSair", "words.tsv: \"quit\" is said in more languages than there are."},
		{row + "Quit\tBeenden\tQuitter\nquit\tLeave\tGehen\tSortir", "words.tsv: \"quit\" stands there twice."},
		{row + "Quit\tDas Spiel jetzt beenden\tQuitter", "words.tsv: \"quit\" is too long for its place in german."},
		// As editors and table programs save it
		{"\xEF\xBB\xBFkey\tenglish\r\nquit\tQuit\r\n", "Quit"},
		{"key\tenglish\tgerman\r\nquit\tQuit\t\r\n", "words.tsv: \"quit\" isn't said in german."},
		{"\"key\"\t\"english\"\r\"quit\"\t\"\"\"Quit\"\"!\"\r", "\"Quit\"!"},
		{"key\tenglish\nquit\t\"Do\tquit\r\nit\"\n", "Do quit it"},
		{"key\tenglish\nquit\t\"Quit\"!\nstay\t5\"\n", "\"Quit\"!"},
		{"key\tenglish\t\nquit\tQuit\t\n\t\t\n\n", "Quit"},
		{"key;english\nquit;Quit\n", otherFile},
		{"key\tenglish\nquit\tTerminu\xE9\n", otherFile},
		{std::string("\xFF\xFEk\0\t\0e\0\n\0", 10), otherFile},
		{"", otherFile},
	};
	for (const auto &[table, expected] : tables) {
		std::ofstream(folder / "words.tsv") << table;
		pugi::xml_document button;
		// The width of 60 is what makes the long german sentence too long, while the short words
		// fit.
		button.load_string("<svg><text data-say='quit' data-width='60' font-size='20'/></svg>");
		std::string said;
		// Ends with either the word on the button or the complaint, so one comparison serves both
		// kinds of entry.
		try {
			movies::Words(folder / "words.tsv").writeInto(button.first_child());
			said = button.select_node("//text").node().text().get();
		} catch (const std::runtime_error &error) {
			said = error.what();
		}
		EXPECT_EQ(said.substr(0, expected.size()), expected);
	}
	std::filesystem::remove_all(folder);
}

/// What is taken away leaves no shadow behind, and what never was there has none.
TEST(MakerTest, ShadowsGoWithWhatThrowsThem)
{
	movies::Sources sources(DRAWINGS);
	const movies::Words words(std::filesystem::path(DRAWINGS) / "words.tsv");
	engine::Level level = levels::level(3);
	Scenery scenery = movies::scenery(3);
	// Three props that can hold something but are given nothing: their rows only set a variable. A
	// shadow for a find that isn't there would show up in them.
	const Spot empty[] = {{"zoom97", "furniture/great-tome", 440, 372, 60},
		{"zoom98", "furniture/amphora", 464, 482, 60}, {"zoom99", "furniture/tea-cosy", 232, 374, 50}};
	for (const Spot &spot : empty) {
		level.rows.push_back(engine::tap(spot.scene, "main3").sets(spot.scene));
		scenery.spots.push_back(spot);
	}
	movies::Document house = movies::LevelMovie(sources, words, level, scenery).make();
	const pugi::xpath_node_set shadows = house.svg().select_nodes("//*[@data-cast]");
	// Without a single shadow the loop below would check nothing and pass.
	ASSERT_FALSE(shadows.empty());
	// A shadow has to lie directly inside the object that throws it. When the object is hidden,
	// its shadow goes along.
	for (const pugi::xpath_node &shadow : shadows)
		EXPECT_TRUE(std::string(shadow.node().parent().attribute("data-name").value()).starts_with("obj"));
}

/// A find is drawn aslant where that fills its place in the strip. Put down, it mustn't balance on a corner.
TEST(MakerTest, WhatCantStandTipsOverUntilItLies)
{
	const std::string bar = "<rect x='-45' y='-6' width='90' height='12' transform='rotate(-40)'/>";
	const std::string square = "<rect x='-30' y='-30' width='60' height='60' transform='rotate(45)'/>";
	const std::string page = " viewBox='-50 -50 100 100'";
	// What is expected is the turn in degrees and the height afterwards. The bar, 90 by 12 and
	// drawn aslant by 40, turns 40 and lies 12 high. The upright one of 12 by 90 falls over by 90,
	// but the one 40 wide stays up. The square on its corner turns 45 to a height of 60; where the
	// drawing says that it leans, it stays and measures its diagonal, about 85.
	const std::tuple<std::string, std::string, double, double> things[] = {
		{page, bar, 40, 12},
		{" viewBox='0 0 50 50'", "<rect x='2.5' y='22' width='45' height='6' transform='rotate(-40 25 25)'/>", 40, 12},
		{page, "<rect x='-6' y='-45' width='12' height='90'/>", 90, 12},
		{page, "<rect x='-20' y='-45' width='40' height='90'/>", 0, 90},
		{page, "<circle r='40'/>", 0, 80},
		{page, square, 45, 60},
		{page + " data-leans='yes'", square, 0, 85},
	};
	for (const auto &[said, shape, turn, height] : things) {
		pugi::xml_document drawing;
		drawing.load_string(("<svg xmlns='http://www.w3.org/2000/svg'" + said + '>' + shape + "</svg>").c_str());
		const movies::Rest rest = movies::restOf(drawing.child("svg"), {});
		// Either direction will do, so the sign of the turn is left out.
		EXPECT_NEAR(std::abs(rest.turn), turn, 2) << shape;
		EXPECT_NEAR(rest.box.height, height, 2) << shape;
		// The point on which it rests lies between its two ends, so it doesn't hang over to one
		// side.
		EXPECT_LT(rest.left, 0) << shape;
		EXPECT_GT(rest.right, 0) << shape;
	}
}

/// What lies in a box lies behind its front. Its lid, which takes longer than others to open, is away by then.
TEST(MakerTest, ALidHidesNothingOnceItIsOpen)
{
	movies::Sources sources(DRAWINGS);
	// The share is expected between 0.07 and 0.17: the front of the box still covers a little of
	// the find.
	EXPECT_NEAR(movies::PropFacts(sources).hiddenShareOf("inside/nailed-box", "reward"), 0.12, 0.05);
}

TEST(MakerTest, WhatIsStillShowsWhatIsThereAtFirst)
{
	pugi::xml_document drawing;
	// The door and the handle have ranges that hold frame 1, and the wall has none and always
	// shows. The other two begin at frames 10 and 4, so they have to go, even though the handle
	// comes back at 34 and they would show later too.
	drawing.load_string("<svg><g data-on='-9' id='door'/><g data-on='1-3 34-' id='handle'/><g id='wall'/>"
						"<g data-on='10-' id='open'/><g data-on='4-8 14-18' id='spark'/></svg>");
	movies::keepFirstFrame(drawing.child("svg"));
	std::string left;
	for (const pugi::xml_node part : drawing.child("svg"))
		left += part.attribute("id").value() + std::string(" ");
	EXPECT_EQ(left, "door handle wall ");
}

TEST(MakerTest, ShadowsLieUnderWhatStandsWhereItMovesFirst)
{
	pugi::xml_document drawing;
	// The box is 40 high and stands at 40 in frame 1, so its foot is at 80. By frame 9 it has
	// risen to 0, with its foot at 40. The shadow, drawn at 95, has to move up to 80, where the
	// box is at first.
	drawing.load_string(
		"<svg viewBox='0 0 100 100' xmlns='http://www.w3.org/2000/svg'>"
		"<ellipse cx='50' cy='95' rx='40' ry='5' fill='url(#shade)'/><rect width='100' height='20'/>"
		"<g data-move='1 translate(20 40); 9 translate(20 0)'><rect width='60' height='40'/></g></svg>");
	pugi::xml_document materials;
	movies::settleOnShadow(drawing.child("svg"), materials);
	EXPECT_NEAR(drawing.child("svg").child("ellipse").attribute("cy").as_double(), 80, 1);
}

TEST(MakerTest, NothingOfAnInsideIsSeenUntilItsCoverMoves)
{
	// The body is solid, while the frame has a hole just where the inside lies, from 100 to 300
	// both ways. The door covers exactly that square, apart from its slightly rounded corners.
	const std::string body = "<rect x='20' y='20' width='360' height='360' fill='#864'/>";
	const std::string frame = "<path d='M20 20H380V380H20ZM100 100V300H300V100Z' fill='#864'/>";
	const std::string door = "<rect x='100' y='100' width='200' height='200' rx='6' fill='#a86' ";
	const std::string opens = "data-move='5 scale(1 1); 9 scale(.1 1)'/>";
	// The last value tells from which frame the inside is drawn; empty means that it isn't held
	// back. A door that moves from frame 5 gives "5-". Of two wings, the one that fades from 6
	// decides, though the other stays until 7. Glass, bars, a door that is 10 too narrow, a cover
	// that stays and a gap in the frame let something be seen or never open, so nothing may be
	// withheld.
	const std::tuple<const char *, std::string, std::string, const char *> things[] = {
		{"A door", body, door + opens, "5-"},
		{"Two wings", body,
			"<path d='M100 100H200V300H100Z' data-on='1-7'/><path d='M200 100H300V300H200Z' data-fade='6 1; 9 0'/>",
			"6-"},
		{"Glass", body, door + "fill-opacity='.5' " + opens, ""},
		{"Bars", body, "<path d='M100 100H140V300H100ZM180 100H220V300H180ZM260 100H300V300H260Z' " + opens, ""},
		{"A door too small", body, "<path d='M100 100H290V300H100Z' " + opens, ""},
		{"What stays before it, with a knob", body, door + "/><path d='M150 150H170V170H150Z' " + opens, ""},
		{"A hole in the thing", frame, "<path d='M100 100H298V300H100Z' " + opens, ""},
	};
	for (const auto &[name, behind, cover, frames] : things) {
		// The inside stands between the body and the cover, as later elements are painted over
		// earlier ones.
		pugi::xml_document thing;
		thing.load_string(("<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 400 400'>" + behind +
						   "<g id='inside'><path d='M100 100H300V300H100Z'/>"
						   "<g data-name='dancer' data-play='yes'><circle cx='200' cy='200' r='50'/></g></g>" +
						   cover + "</svg>")
							  .c_str());
		movies::shutInside(thing.first_child(), {});
		// The frames are looked for on the parent, as the inside is to be wrapped in a group that
		// bears them. Where there is no such group, the missing attribute reads as an empty text.
		const pugi::xml_node inside = thing.select_node("//*[@id='inside']").node();
		EXPECT_EQ(inside.parent().attribute("data-on").value(), std::string(frames)) << name;
	}
}

TEST(MakerTest, DoorsSwingOutPastTheirHinges)
{
	const std::string rect = "<rect x='10' y='20' width='100' height='60'/>";
	const std::string path = "<path d='M10 20h100V80H10z'/>";
	// The same leaf, from 10 to 110 across and from 20 to 80 down, is said in three ways; the
	// turned rectangle covers that area too. The last value is where the open leaf may lie: with
	// its hinge on the left at 10 it has to stay between -90 and 10, and with one on the right
	// between 110 and 210.
	const std::tuple<std::string, std::string, stage::Rect> doors[] = {
		{"left", rect, {-90, -80, 100, 260}},
		{"left", path, {-90, -80, 100, 260}},
		{"left", "<rect width='60' height='100' transform='translate(110 20) rotate(90)'/>", {-90, -80, 100, 260}},
		{"right", rect, {110, -80, 100, 260}},
		{"top", path, {-90, -80, 300, 100}},
		{"bottom", rect, {-90, 80, 300, 100}},
	};
	for (const auto &[hinge, leaf, beyond] : doors) {
		pugi::xml_document drawing;
		drawing.load_string(("<svg><g data-hinge='" + hinge + "'>" + leaf + "</g></svg>").c_str());
		movies::hangDoors(drawing.child("svg"));
		// The closed door comes first and the open one is added last.
		const pugi::xml_node front = drawing.child("svg").first_child();
		const pugi::xml_node open = drawing.child("svg").last_child();
		EXPECT_FALSE(front.attribute("data-on")) << "A lock on the door would go with it.";
		// The outline is measured without the transform of the group around it, so its shift is
		// read from the text and added by hand.
		stage::Rect box = stage::Outline::of(open.last_child()).box;
		double x = 0, y = 0;
		// Both numbers have to be there, or the box would be compared at the wrong place.
		ASSERT_EQ(std::sscanf(open.attribute("transform").value(), "translate(%lf %lf)", &x, &y), 2);
		box.x += x;
		box.y += y;
		EXPECT_FALSE(box.isEmpty());
		EXPECT_TRUE(beyond.holds(box)) << hinge << ": " << box.x << ' ' << box.y << ' ' << box.width << ' '
									   << box.height;
	}
	pugi::xml_document curtain;
	// A use has no shape of its own from which the edge at the hinge could be told, so it is
	// refused as a leaf.
	curtain.load_string("<svg><g data-hinge='left'><use href='#folds'/></g></svg>");
	EXPECT_THROW(movies::hangDoors(curtain.child("svg")), std::runtime_error);
}
