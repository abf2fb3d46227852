#pragma once

#include "device/Device.h"
#include "device/Movies.h"
#include "device/Package.h"
#include "device/PatientFiles.h"

#include <map>
#include <set>
#include <vector>

namespace device {

class MemoryFiles : public Files {
public:
	std::map<std::string, std::string> content;
	/// A full disk takes nothing more, and what is there stays.
	bool full = false;
	/// These are there, but can't be opened.
	std::set<std::string> closed;
	/// Without those of copies.
	int writes = 0;

	std::optional<std::string> read(const std::string &name) override;
	/// A damaged file is found under its name and ".damaged".
	bool make(const Change &change) override;
};

/// Hears everything and makes no noise. Recordings are told apart by their address in memory, which a movie keeps.
class TestSounds : public Sounds {
public:
	std::vector<Recording> played;
	/// Null while there is silence.
	Recording music;
	double musicVolume = 0;

	void playOnce(Recording recording, double volume) override;
	void playMusic(Recording recording, double volume) override;
	void setMusicVolume(double volume) override;
	void stopMusic() override;
	void stopAll() override;
};

/// The outside world, as a function from an address to what is found there.
class TestHttp : public Http {
public:
	struct Reply {
		std::string body;
		/// An HTTP status from 400 on or a network error; 0 for a good answer.
		int failure = 0;
	};
	struct Request {
		std::string address;
		Answers answers;
	};

	std::function<Reply(const std::string &address)> reply;
	/// All that was ever asked for.
	std::vector<std::string> asked;
	/// Transfers under way. A test may feed their answers by hand in place of answer().
	std::vector<std::weak_ptr<Request>> waiting;

	std::unique_ptr<Transfer> get(const std::string &address, Answers answers) override;
	/// Brings every transfer under way to its end.
	void answer();
};

/// An advertising service whose videos the test watches.
class TestVideos : public Videos {
public:
	bool works = true;
	bool showing = false;

	bool supported() override { return works; }
	void setUp(const std::string &unitId, Events events) override;
	void load() override;
	void show() override;
	/// Reports what has happened since the last time: initialised, loaded.
	void answer();
	void watch();
	void close();

private:
	Events events;
	bool initialising = false;
	bool loading = false;
	bool loaded = false;
};

class TestNetwork : public Network {
public:
	bool on = true;

	bool connected() override { return on; }
};

class TestBrowser : public Browser {
public:
	std::vector<std::string> opened;
	/// The player looks at the last one, and the app hasn't been told yet.
	bool isInFront = false;

	void open(const std::string &link) override
	{
		opened.push_back(link);
		isInFront = true;
	}
};

/// A phone in the hands of a test, which sets what it answers and sees what the game does with it.
///
/// Nothing happens by itself: what a real phone reports after a while, this one reports in answer(). Unless a test
/// says otherwise, every server is there, tells serverSeconds and has the movies that the real one has.
class TestDevice : public Device {
public:
	MemoryFiles memory;
	TestSounds speaker;
	TestHttp web;
	Movies projector{[] {}};
	TestNetwork net;
	TestBrowser pages;
	TestVideos adverts;
	Lifecycle life;
	std::string processorKind = "ARM";
	std::int64_t milliseconds = 1'800'000'000'000;
	/// What the time server says.
	std::int64_t serverSeconds = 1'800'000'000;
	bool hasQuit = false;

	/// The folder that holds "Asset".
	explicit TestDevice(std::filesystem::path packageFolder = device::packageFolder());

	void answer();

	Files &files() override { return patient; }
	std::optional<std::string> packaged(const std::string &path) override;
	Sounds &sounds() override { return speaker; }
	Http &http() override { return web; }
	Movies &movies() override { return projector; }
	Network &network() override { return net; }
	Browser &browser() override { return pages; }
	Videos &videos() override { return adverts; }
	Lifecycle &lifecycle() override { return life; }
	std::string processor() override { return processorKind; }
	std::int64_t clock() override { return milliseconds; }
	void quit() override { hasQuit = true; }

private:
	PatientFiles patient{memory, life, PatientFiles::Work::atOnce};
	TestHttp::Reply reply(const std::string &address);

	std::filesystem::path packageFolder;
};

}
