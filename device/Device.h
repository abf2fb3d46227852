#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>

/// What a phone gives the game. Each thing is one small interface, with a real form for this machine (Machine) and one
/// that a test steers (TestDevice). All answers come back on the game's own thread.
namespace device {

/// A file is there, but nobody knows what it holds: it belongs to another user, too many files are open, or the disk
/// doesn't answer. That may pass.
class Unreadable : public std::runtime_error {
public:
	explicit Unreadable(const std::string &name) : runtime_error(name + " can't be opened") {}
};

/// No disk would take a change, however much room it had: there can be no such file, or a folder lies in its place.
class Impossible : public std::runtime_error {
public:
	explicit Impossible(const std::string &name) : runtime_error(name + " can't be changed") {}
};

/// What is to become of a file.
struct Change {
	enum Kind {
		/// It gets a new content in one step: whatever happens to the app, it holds the old or the new one.
		write,
		/// The same, and when the power fails too.
		writeSafely,
		/// It is damaged or gives way to another, and is kept under a name of its own, so that nothing that comes later
		/// destroys what may be mended or missed. Of an empty file nothing is kept.
		keepAside,
	};
	Kind kind;
	std::string name;
	std::string content = {};
};

/// The app's private folder.
class Files {
public:
	virtual ~Files() = default;
	/// Empty when there is no such file, or it is far larger than any file of the app. Throws Unreadable.
	virtual std::optional<std::string> read(const std::string &name) = 0;
	/// False if the disk refuses it for now. May throw Impossible. Two threads may call this at once, for two files.
	virtual bool make(const Change &change) = 0;
	/// Tries at once what still waits for the disk, and returns once that is done or takes too long.
	virtual void flush() {}
	bool write(const std::string &name, const std::string &content) { return make({Change::write, name, content}); }
};

/// Recordings are the bytes of an Ogg Vorbis file.
class Sounds {
public:
	using Recording = std::shared_ptr<const std::string>;

	virtual ~Sounds() = default;
	virtual void playOnce(Recording recording, double volume) = 0;
	/// One piece of music plays at a time, again and again; a new one takes its place.
	virtual void playMusic(Recording recording, double volume) = 0;
	virtual void setMusicVolume(double volume) = 0;
	virtual void stopMusic() = 0;
	virtual void stopAll() = 0;
};

/// Something on its way to the game. Letting go of it calls it off, and nothing more is heard of it.
class Transfer {
public:
	virtual ~Transfer() = default;
};

class Http {
public:
	struct Answers {
		/// Bytes loaded, and bytes in all or 0 when the server doesn't say.
		std::function<void(std::int64_t loaded, std::int64_t total)> progress = {};
		std::function<void(std::string body)> done = {};
		/// The HTTP status from 400 on, or the number of the network error.
		std::function<void(int code)> failed = {};
	};

	virtual ~Http() = default;
	[[nodiscard]] virtual std::unique_ptr<Transfer> get(const std::string &address, Answers answers) = 0;
};

class Network {
public:
	virtual ~Network() = default;
	virtual bool connected() = 0;
};

class Browser {
public:
	virtual ~Browser() = default;
	/// Opens http, https and mailto links and nothing else. Once the app has ended what it is doing, it goes to the
	/// background for them.
	virtual void open(const std::string &link) = 0;
};

/// The advertising service for rewarded videos.
class Videos {
public:
	struct Events {
		std::function<void()> initialised = {};
		std::function<void()> loaded = {};
		std::function<void(int code)> failed = {};
		std::function<void()> shown = {};
		/// The video was watched: the player has earned what was promised.
		std::function<void()> reward = {};
		std::function<void()> dismissed = {};
	};

	virtual ~Videos() = default;
	virtual bool supported() = 0;
	virtual void setUp(const std::string &unitId, Events events) = 0;
	virtual void load() = 0;
	virtual void show() = 0;
};

/// What happens to the app from outside. The app says here what it does then.
struct Lifecycle {
	enum class Key { back, other };

	/// The system may freeze or end the app as soon as this returns.
	std::function<void()> background = {};
	/// So long without a touch or a key.
	double idleSeconds = 60;
	std::function<void()> idle = {};
	std::function<void()> exiting = {};
	/// Something can't be saved, because the disk is full or takes nothing, or because what was saved before can't be
	/// read and must not be lost. It is kept and tried again, unless it is Impossible.
	std::function<void()> unsaved = {};
	/// True keeps the system from handling the key itself.
	std::function<bool(Key)> key = {};
};

/// The same on all devices; see Movies.h.
class Movies;

class Device {
public:
	virtual ~Device() = default;
	virtual Files &files() = 0;
	/// The content of a file that is packaged with the app, such as "Asset/velto1.svg". Empty when there is none.
	virtual std::optional<std::string> packaged(const std::string &path) = 0;
	virtual Sounds &sounds() = 0;
	virtual Http &http() = 0;
	virtual Movies &movies() = 0;
	virtual Network &network() = 0;
	virtual Browser &browser() = 0;
	virtual Videos &videos() = 0;
	virtual Lifecycle &lifecycle() = 0;
	/// The processor's kind; "ARM" on phones that handle keys.
	virtual std::string processor() = 0;
	/// Milliseconds since 1970 by the device's own clock.
	virtual std::int64_t clock() = 0;
	virtual void quit() = 0;
};

}
