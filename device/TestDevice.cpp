#include "device/TestDevice.h"

#include <utility>

namespace device {

std::optional<std::string> MemoryFiles::read(const std::string &name)
{
	if (closed.contains(name))
		throw Unreadable(name);
	const auto found = content.find(name);
	return found == content.end() ? std::nullopt : std::optional(found->second);
}

bool MemoryFiles::make(const Change &change)
{
	if (full)
		return false;
	closed.erase(change.name);
	if (change.kind != Change::keepAside) {
		content[change.name] = change.content;
		writes += change.kind == Change::write;
		return true;
	}
	if (auto file = content.extract(change.name)) {
		do
			file.key() += ".damaged";
		while (content.contains(file.key()));
		content.insert(std::move(file));
	}
	return true;
}

void TestSounds::playOnce(Recording recording, double)
{
	played.push_back(std::move(recording));
}

void TestSounds::playMusic(Recording recording, double volume)
{
	music = std::move(recording);
	musicVolume = volume;
}

void TestSounds::setMusicVolume(double volume)
{
	musicVolume = volume;
}

void TestSounds::stopMusic()
{
	music = nullptr;
}

void TestSounds::stopAll()
{
	music = nullptr;
}

std::unique_ptr<Transfer> TestHttp::get(const std::string &address, Answers answers)
{
	struct Held : Transfer {
		std::shared_ptr<Request> request;
	};
	asked.push_back(address);
	auto held = std::make_unique<Held>();
	held->request = std::make_shared<Request>(address, std::move(answers));
	waiting.push_back(held->request);
	return held;
}

void TestHttp::answer()
{
	for (const auto &transfer : std::exchange(waiting, {})) {
		const auto alive = [&] { return !transfer.expired(); };
		if (!alive())
			continue;
		const Reply found = reply ? reply(transfer.lock()->address) : Reply{"", 404};
		// A handler may let go of its own transfer, so the answers are held while they run.
		const Answers answers = transfer.lock()->answers;
		if (found.failure != 0) {
			if (answers.failed)
				answers.failed(found.failure);
			continue;
		}
		const auto size = std::int64_t(found.body.size());
		for (const std::int64_t loaded : {size / 2, size})
			if (alive() && answers.progress)
				answers.progress(loaded, size);
		if (alive() && answers.done)
			answers.done(found.body);
	}
}

void TestVideos::setUp(const std::string &, Events events)
{
	this->events = std::move(events);
	initialising = works;
}

void TestVideos::load()
{
	loading = true;
}

void TestVideos::show()
{
	if (!std::exchange(loaded, false))
		return;
	showing = true;
	if (events.shown)
		events.shown();
}

void TestVideos::answer()
{
	if (std::exchange(initialising, false) && events.initialised)
		events.initialised();
	if (std::exchange(loading, false)) {
		loaded = true;
		if (events.loaded)
			events.loaded();
	}
}

void TestVideos::watch()
{
	if (events.reward)
		events.reward();
	close();
}

void TestVideos::close()
{
	showing = false;
	if (events.dismissed)
		events.dismissed();
}

TestDevice::TestDevice(std::filesystem::path packageFolder) : packageFolder(std::move(packageFolder))
{
	web.reply = [this](const std::string &address) { return reply(address); };
}

std::optional<std::string> TestDevice::packaged(const std::string &path)
{
	return readWhole(packageFolder / path);
}

void TestDevice::answer()
{
	adverts.answer();
	web.answer();
	projector.deliver(std::chrono::hours(1));
	if (std::exchange(pages.isInFront, false) && life.background)
		life.background();
}

TestHttp::Reply TestDevice::reply(const std::string &address)
{
	constexpr int noConnection = 7;
	if (!net.on)
		return {"", noConnection};
	if (address.find("/games/GetDate1.php?") != std::string::npos)
		return {std::to_string(serverSeconds)};
	if (auto file = packaged("Asset" + address.substr(address.rfind('/'))))
		return {std::move(*file)};
	return {"", 404};
}

}
