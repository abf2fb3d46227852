/*
 * Sets up a level on a stage and plays it through a scripted player. The open functions and
 * playFrom all end in the plain open(), which builds stage, player and engine in that order, each
 * later one using the earlier. Stage time moves on only in wait, which the player is handed too,
 * so no test depends on a real clock.
 */
#include "tests/LevelFixture.h"

#include "stage/Movie.h"

#include <algorithm>
#include <nlohmann/json.hpp>

static std::shared_ptr<const stage::Movie> read(
	device::Device &phone, const std::string &path, const std::vector<std::string> &lacking = {})
{
	std::string document = phone.packaged(path).value();
	// Both attribute names have nine characters, so the text keeps its length. A replaced place no
	// longer matches, which lets the next search start right there.
	for (const std::string &name : lacking)
		for (std::size_t at = 0; (at = document.find("data-name=\"" + name + '"', at)) != document.npos;)
			document.replace(at, 9, "data-cast");
	return stage::Movie::read(document);
}

std::shared_ptr<const stage::Movie> builtMovie(device::Device &phone, const std::string &path)
{
	static std::map<std::string, std::shared_ptr<const stage::Movie>> all;
	auto &movie = all[path];
	if (!movie)
		movie = read(phone, path);
	return movie;
}

std::shared_ptr<const stage::Movie> TestHost::appMovie()
{
	return builtMovie(phone, "brinmoor.svg");
}

int TestHost::getCoinsFromTime(int playSeconds)
{
	completions.push_back(playSeconds);
	return 100;
}

void LevelFixture::playFrom(
	const std::string &scene, const std::map<std::string, int> &vars, const std::vector<int> &items)
{
	// Items are numbered by slot from 1: {7, 9} becomes inven1 with 7 and "i7", and inven2 with 9
	// and "i9".
	nlohmann::json record = {{"saved", "saved"}, {"labelname", scene}};
	for (const auto &[var, value] : vars)
		record[var] = value;
	for (std::size_t slot = 0; slot < items.size(); ++slot)
		record["inven" + std::to_string(slot + 1)] = {true, true, items[slot], "i" + std::to_string(items[slot])};
	open(record.dump());
	tap("btnContinue");
	gameMc.find("vhelp").hide();
}

void LevelFixture::open(const std::string &record)
{
	// The running engine saves into the same memory, so it has to go before the new record is put
	// there. The second leave in open() then finds no engine and saves nothing.
	leave();
	host.phone.memory.content = {{level.record, record}};
	open();
}

void LevelFixture::open()
{
	leave();
	host.isLeft = false;
	stage = std::make_unique<stage::Stage>(1);
	stage->onMissing([this](const std::string &what) {
		if (lacking.empty())
			ADD_FAILURE() << what;
	});
	player = std::make_unique<script::Player>(*stage, [this](double milliseconds) { wait(milliseconds); });
	const std::string path = "Asset/velto" + std::to_string(level.number) + ".svg";
	// A movie with clips taken out is read afresh and kept out of the shared cache, where other
	// tests would get it.
	auto scenes = otherMovie;
	if (!scenes)
		scenes = lacking.empty() ? builtMovie(host.phone, path) : read(host.phone, path, lacking);
	const stage::Clip clip = stage->make(scenes);
	stage->root().add(clip);
	gameMc = clip["gamecontainer.gameMc"];
	engine = std::make_unique<engine::LevelEngine>(level, *stage, scenes, gameMc, host);
	gameMc.goTo("add");
}

void LevelFixture::leave()
{
	if (engine)
		engine->saveData();
	stage.reset();
	engine.reset();
}

void LevelFixture::wait(double milliseconds)
{
	// Steps are at most one frame long, and the last one takes what is left.
	constexpr double frame = 1000 / stage::Stage::frameRate;
	for (double left = milliseconds; left > 0; left -= frame)
		stage->advance(std::min(left, frame));
}

void LevelFixture::waitUntil(const std::function<bool()> &holds)
{
	// 10,000 steps of 10 ms allow 100 seconds of stage time. The assertion ends only this
	// function, not the test that called it.
	constexpr int mostSteps = 10'000;
	for (int step = 0; !holds(); ++step) {
		ASSERT_LT(step, mostSteps) << "What the test waits for never comes";
		wait(10);
	}
}

void LevelFixture::quickTap(const std::string &name)
{
	const stage::Point at = player->reach(clip(name));
	stage->press(at);
	stage->release(at);
}

void LevelFixture::use(int item, const std::string &onto)
{
	player->drag(slotOf(item), onto);
}

std::string LevelFixture::slotOf(int item) const
{
	// A slot shows an item by standing on the frame with the item's number.
	for (const stage::Clip &slot : gameMc["mcContent.mcContainer"].children())
		if (slot.visible() && slot.frame() == item && slot.name().starts_with("i"))
			return "mcContainer." + slot.name();
	return "";
}
