/*
 * Plays the app from lines of text. run() splits a line into words, looks for the first of forms()
 * that it fits and runs it; the forms act through the Player, the phone or the app, and an
 * Obstacle is thrown where a line can't be done. A Session is one run of the app, and start()
 * replaces it while the phone with its folder stays. wait() moves the stage and the phone on
 * together, and the Player uses it for its own pauses.
 */
#include "script/PlayScript.h"

#include "engine/Strip.h"

#include <algorithm>
#include <cairo.h>
#include <charconv>
#include <cstdint>
#include <iomanip>
#include <sstream>
#include <utility>

namespace script {

using stage::Clip;
using Words = std::vector<std::string>;

static constexpr int pictureWidth = 1280;
static constexpr int pictureHeight = 800;

/// Words stand apart; quotes hold a text together, and # begins a remark.
static Words split(const std::string &line)
{
	Words words;
	std::istringstream text(line);
	// A # counts only where a word would begin: a#b stays one word.
	while (text >> std::ws && text.peek() != EOF && text.peek() != '#') {
		std::string word;
		if (text.peek() == '"')
			text >> std::quoted(word);
		else
			text >> word;
		words.push_back(word);
	}
	return words;
}

static std::optional<double> number(const std::string &word)
{
	double value = 0;
	const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
	return error == std::errc() && end == word.data() + word.size() ? std::optional(value) : std::nullopt;
}

static int whole(const std::string &word)
{
	// Cuts fractions, 2.7 to 2, and takes what isn't a number as 0; fits() has ruled that out for
	// N and ITEM.
	return int(number(word).value_or(0));
}

static stage::Point place(const Words &words, std::size_t first)
{
	return {number(words[first]).value_or(0), number(words[first + 1]).value_or(0)};
}

/// In a pattern, words in capitals stand for anything, and those in lower case for themselves. X, Y, N and their like
/// are numbers.
static bool fits(const std::string &pattern, const Words &words)
{
	const Words form = split(pattern);
	const auto wordFits = [](const std::string &form, const std::string &word) {
		static const Words numbers = {"X", "Y", "X2", "Y2", "N", "MS", "SECONDS", "ITEM"};
		if (std::find(numbers.begin(), numbers.end(), form) != numbers.end())
			return number(word).has_value();
		return std::isupper(static_cast<unsigned char>(form.front())) || form == word;
	};
	// The lengths have to agree too, so "tap a 3" doesn't fit "tap NAME".
	return std::equal(form.begin(), form.end(), words.begin(), words.end(), wordFits);
}

/// What differs between two pictures, as a part of the stage.
static stage::Rect difference(const std::vector<std::uint32_t> &one, const std::vector<std::uint32_t> &other)
{
	constexpr double size = stage::Stage::width / pictureWidth;
	stage::Rect all;
	// Point 1281 is column 1 of row 1, both counted from 0. Equal pictures leave the rectangle as
	// it began.
	for (int point = 0; point < int(one.size()); ++point)
		if (one[point] != other[point])
			all = all.with({point % pictureWidth * size, point / pictureWidth * size, size, size});
	return all;
}

PlayScript::PlayScript(const std::filesystem::path &home, unsigned seed, const std::filesystem::path &package)
	: phone(home, package), seed(seed)
{
	start();
}

// The session is declared after the phone and so goes first; its app was given the phone.
PlayScript::~PlayScript() = default;

static app::Settings settings(device::Files &files)
{
	app::Settings settings = app::Settings::read(files);
	settings.timeServer = "http://server";
	settings.srcUrl = "http://server/";
	return settings;
}

// Nothing here may wait: the callback goes through script.session, which start() sets only once
// this constructor is done.
PlayScript::Session::Session(PlayScript &script, unsigned seed)
	: stage(seed), player(stage, [&script](double milliseconds) { script.wait(milliseconds); }),
	  painter(stage, pictureWidth, pictureHeight)
{
	// Listening has to begin before the app does, or what it misses while starting would go
	// unnoticed.
	stage.onMissing([this](const std::string &what) { missing += (missing.empty() ? "" : ", ") + what; });
	app.emplace(stage, script.phone, settings(script.phone.files()));
}

void PlayScript::start()
{
	// The old app goes before the parts of the phone that it was given are replaced. Network,
	// clock and server time aren't touched, so they carry over into the next start.
	session.reset();
	phone.life = {};
	phone.patient.emplace(phone.folder, phone.life);
	phone.speaker = {};
	phone.adverts = {};
	phone.hasQuit = false;
	session = std::make_unique<Session>(*this, seed);
}

void PlayScript::restart()
{
	// An app that has quit by itself isn't told again. The word "kill" goes straight to start()
	// and so skips this.
	if (!phone.hasQuit)
		phone.life.exiting();
	start();
}

PlayScript::Session &PlayScript::game()
{
	if (phone.hasQuit)
		throw Obstacle("the game has ended");
	return *session;
}

void PlayScript::wait(double milliseconds)
{
	// Goes in steps of at most 40 ms, 100 as 40, 40 and 20, and lets the phone answer after each.
	// It uses session directly and not game(), so an app that quits meanwhile ends the wait
	// without an Obstacle.
	constexpr double lessThanAFrame = 40;
	while (milliseconds > 0 && !phone.hasQuit) {
		const double step = std::min(milliseconds, lessThanAFrame);
		session->stage.advance(step);
		phone.milliseconds += std::int64_t(step);
		phone.answer();
		milliseconds -= step;
	}
}

std::vector<PlayScript::Form> PlayScript::forms()
{
	using Key = device::Lifecycle::Key;
	// The first form that fits wins, so "tap X Y" has to stand before "tap NAME N": "tap 10 20"
	// fits both. The number of words has been checked before a form runs, so the indexes hold;
	// words[0] is the word itself.
	return {
		{"enter N", [this](const Words &words) { enter(whole(words[1])); }},
		{"tap X Y", [this](const Words &words) { player().tap(place(words, 1)); }},
		{"tap NAME", [this](const Words &words) { player().tap(words[1]); }},
		{"tap NAME N", [this](const Words &words) { tap(words[1], whole(words[2])); }},
		{"turn NAME N", [this](const Words &words) { turn(words[1], whole(words[2])); }},
		{"follow BOARD N", [this](const Words &words) { follow(words[1], whole(words[2])); }},
		{"press NAME", [this](const Words &words) { player().press(words[1]); }},
		{"release", [this](const Words &) { player().release(); }},
		{"drag X Y X2 Y2", [this](const Words &words) { player().drag(place(words, 1), place(words, 3)); }},
		{"drag NAME ONTO", [this](const Words &words) { player().drag(words[1], words[2]); }},
		{"use ITEM ONTO", [this](const Words &words) { player().drag(slotOf(words[1]), words[2]); }},
		{"view ITEM", [this](const Words &words) { player().tap(slotOf(words[1])); }},
		{"wait MS", [this](const Words &words) { game(), wait(number(words[1]).value_or(0)); }},

		{"expect scene LABEL", [this](const Words &words) { expectScene(words[2]); }},
		{"expect frame NAME N", [this](const Words &words) { expectFrame(words[2], whole(words[3])); }},
		{"expect shown NAME",
			[this](const Words &words) {
				expect(isSeen(player().find(words[2])), "it is hidden, lies behind something or shows nothing");
			}},
		{"expect hidden NAME", [this](const Words &words) { expect(!isSeen(player().find(words[2])), "it is shown"); }},
		{"expect text NAME TEXT", [this](const Words &words) { expectText(words[2], words[3]); }},
		{"expect value FIELD N", [this](const Words &words) { expectValue(words[2], whole(words[3])); }},

		{"key back", [this](const Words &) { key(Key::back); }},
		{"key other", [this](const Words &) { key(Key::other); }},
		{"background", [this](const Words &) { game(), phone.life.background(); }},
		{"idle", [this](const Words &) { game(), phone.life.idle(); }},
		{"restart", [this](const Words &) { restart(); }},
		{"kill", [this](const Words &) { start(); }},

		{"network on", [this](const Words &) { phone.net.on = true; }},
		{"network off", [this](const Words &) { phone.net.on = false; }},
		{"time SECONDS",
			[this](const Words &words) { phone.serverSeconds = std::int64_t(number(words[1]).value_or(0)); }},
		{"video watched", [this](const Words &) { tellOfVideo(true); }},
		{"video closed", [this](const Words &) { tellOfVideo(false); }},

		{"list", [this](const Words &) { list(); }},
		{"picture FILE", [this](const Words &words) { savePicture(words[1]); }},
	};
}

std::string PlayScript::run(const std::string &line)
{
	const Words words = split(line);
	told.clear();
	if (words.empty())
		return told;

	std::string known;
	for (const Form &form : forms()) {
		if (fits(form.pattern, words)) {
			form.run(words);
			if (!session->missing.empty())
				throw Obstacle(std::exchange(session->missing, ""));
			return told;
		}
		// Gathers the forms that begin alike for the message: "tap" alone is answered with "tap X
		// Y", "tap NAME" and "tap NAME N".
		if (split(form.pattern).front() == words.front())
			known += (known.empty() ? "" : ", ") + form.pattern;
	}
	throw Obstacle(known.empty() ? "there is no such word" : "it goes like this: " + known);
}

/// From the start of the app to that level, which a new player buys first.
void PlayScript::enter(int level)
{
	wait(5000);
	player().tap("Titlecontinue");
	if (player().shows(player().find("gift_Mc")))
		player().tap("gift_Mc.closebtn");
	player().tap("mcGame1");
	constexpr int onPage = 6;
	// Levels 1 to 6 need no turn of the page, level 7 needs one, and level 13 takes 12 / 6 = 2.
	for (int page = 1; page <= (level - 1) / onPage; ++page) {
		player().tap("L2");
		wait(600);
	}
	const std::string picture = 'a' + std::to_string(level);
	const bool isForSale = player().shows(player().find(picture + ".mcLock"));
	if (isForSale)
		earnCoins();
	player().tap(picture);
	if (isForSale)
		player().tap("mcLevelSection.btnConfirm");
	wait(2000);
}

/// Enough for one level.
void PlayScript::earnCoins()
{
	player().tap("earnbtn");
	for (int videos = 3; videos > 0; --videos) {
		player().tap("mcEarnCoins.mcWatchVideo");
		tellOfVideo(true);
		wait(500);
	}
	player().tap("btnTwitterShare");
	player().tap("mcEarnCoins.btnClose");
}

void PlayScript::tap(const std::string &name, int times)
{
	for (; times > 0; --times)
		player().tap(name);
}

/// Touches a dial until it shows that face.
void PlayScript::turn(const std::string &name, int face)
{
	const Clip dial = player().find(name);
	// A dial that already shows the face isn't touched. One with 4 faces gets at most 4 taps
	// before it is given up.
	for (int left = dial.frames(); dial.frame() != face; --left) {
		expect(left > 0, name + " has no face " + std::to_string(face));
		player().tap(name);
	}
}

/// Watches so many cells of a board light up one after the other, and touches them in the same order.
void PlayScript::follow(const std::string &board, int count)
{
	constexpr int shining = 2;
	constexpr double longestShow = 20000;
	constexpr double glance = 50;
	Words order;
	bool isDark = false;
	// Runs on until the last cell has gone dark again, so that no tap falls into the show. With a
	// glance every 50 ms, it gives up after 400.
	for (double watched = 0; int(order.size()) < count || !isDark; watched += glance) {
		expect(watched < longestShow, "only " + std::to_string(order.size()) + " light up");
		wait(glance);
		isDark = true;
		for (const Clip &cell : player().find(board).children())
			if (cell.name().starts_with("i") && cell.frame() == shining) {
				isDark = false;
				if (const std::string name = board + '.' + cell.name(); order.empty() || order.back() != name)
					order.push_back(name);
			}
	}
	for (int cell = 0; cell < count; ++cell)
		player().tap(order[cell]);
}

/// The place in the strip that shows an item.
std::string PlayScript::slotOf(const std::string &item)
{
	// An item's number is the frame of its slot: 4 looks for a visible slot at frame 4. The slot
	// is scrolled into view before its name is returned, as the callers touch it next.
	for (const Clip &slot : player().find("mcContent.mcContainer").children())
		if (slot.visible() && slot.frame() == whole(item) && slot.name().starts_with("i")) {
			scrollTo(slot);
			return "mcContainer." + slot.name();
		}
	throw Obstacle("the player has no item " + item);
}

/// Pulls the scroll bar until the slot shows.
void PlayScript::scrollTo(const Clip &slot)
{
	constexpr double top = 76;
	const stage::Rect place = slot.bounds();
	if (place.y > 70 && place.y + place.height < stage::Stage::height)
		return;
	stage::Rect all;
	for (const Clip &clip : slot.parent().children())
		if (clip.visible())
			all = all.with(clip.bounds());
	const double window = stage::Stage::height - top;
	// How far down the bar belongs, from 0 to 1, to bring the slot to the middle of the window.
	// With a window of 500, 1500 of slots and the slot's middle 750 down, that is (750 - 250) /
	// 1000 = 0.5. The max() avoids a division by zero where all slots fit.
	const double ratio =
		std::clamp((place.middle().y - all.y - window / 2) / std::max(1.0, all.height - window), 0.0, 1.0);
	const Clip knob = player().find("_mcScrollbar.knob");
	const stage::Rect track = player().find("_mcScrollbar").bounds();
	const stage::Rect grip = knob.bounds();
	const stage::Point from = player().reach(knob);
	// The finger may hold the knob anywhere, so it moves by as much as the knob's top has to. On a
	// track at 100 that is 300 long, a knob of 60 at ratio 0.5 belongs at 100 + 120 = 220.
	player().drag(from, {from.x, from.y + track.y + ratio * (track.height - grip.height) - grip.y});
	wait(600);
}

void PlayScript::expect(bool holds, const std::string &otherwise)
{
	if (!holds)
		throw Obstacle(otherwise);
}

void PlayScript::expectScene(const std::string &label)
{
	const bool inLevel = game().app->currentGame() != nullptr;
	const Clip screen = player().find(inLevel ? "gamecontainer.gameMc" : "AppRoot");
	expect(screen.label() == label, "it is " + screen.label());
}

/// Without what is shown, the picture would be another one.
bool PlayScript::isSeen(const Clip &clip)
{
	// Has to come before hide() and show(), which would leave a hidden clip shown.
	if (!player().shows(clip))
		return false;
	const Picture with = look();
	clip.hide();
	const Picture without = look();
	clip.show();
	const stage::Rect all = clip.bounds();
	const stage::Rect seen = difference(with, without);
	// The box around all changed points has to cover more than half of the clip's own. For a clip
	// of 100 by 40, a strip of 100 by 18 is 1800 of 4000, too little.
	return seen.width * seen.height > all.width * all.height / 2;
}

PlayScript::Picture PlayScript::look()
{
	game().painter.paint();
	cairo_surface_t *screen = game().painter.picture();
	const auto *points = reinterpret_cast<const std::uint32_t *>(cairo_image_surface_get_data(screen));
	// A copy, so that the next painting can't change it. The points are read in one run, which
	// needs rows of 1280 * 4 bytes without gaps.
	return {points, points + pictureWidth * pictureHeight};
}

void PlayScript::expectFrame(const std::string &name, int frame)
{
	const int shown = player().find(name).frame();
	expect(shown == frame, "it is " + std::to_string(shown));
}

void PlayScript::expectText(const std::string &name, const std::string &text)
{
	const std::string shown = player().find(name).text();
	expect(shown == text, "it is \"" + shown + "\"");
}

void PlayScript::expectValue(const std::string &field, int value)
{
	// Stays empty for a level's field while no level is played; the first expect() then says so,
	// before a value is compared.
	std::optional<int> found;
	if (field == "totalCoins")
		found = game().app->totalCoins();
	else if (const auto *level = game().app->currentGame())
		found = level->value(field);
	expect(found.has_value(), "there is no " + field);
	expect(found == value, "it is " + std::to_string(found.value_or(0)));
}

void PlayScript::key(device::Lifecycle::Key key)
{
	game();
	if (phone.life.key)
		phone.life.key(key);
}

void PlayScript::tellOfVideo(bool watched)
{
	game();
	expect(phone.adverts.showing, "no video is running");
	if (watched)
		phone.adverts.watch();
	else
		phone.adverts.close();
}

void PlayScript::savePicture(const std::string &file)
{
	game().painter.paint();
	game().painter.savePicture(file);
}

void PlayScript::list()
{
	std::ostringstream lines;
	// One line each: name, place, frame out of frames, and the path that tells clips of the same
	// name apart.
	for (const auto &[clip, at] : player().touchables())
		lines << clip.name() << ' ' << std::lround(at.x) << ' ' << std::lround(at.y) << ' ' << clip.frame() << '/'
			  << clip.frames() << ' ' << Player::path(clip) << '\n';
	told = lines.str();
}

}
