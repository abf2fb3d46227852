#pragma once

#include "device/Device.h"

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <set>
#include <thread>

namespace device {

/// Files on a disk that may be slow, full, take nothing at all, or keep to itself what it holds.
///
/// All changes stand in one line, in the order in which they were made. So a prize is on the disk before the game that
/// it was won with is gone.
///
/// - Nobody waits for the disk: what the system takes at once goes past the copies on their way there. If the power
///   fails, the last copy is whole. Only where an app that died has left a file without one, that comes first.
/// - Nothing goes past what was refused. It is read from here, as if it were saved, and tried again with each new
///   change, every few seconds, when the app goes to the background, and at the end.
/// - What no disk would take holds up nobody. It is given up, and the app hears once of each file.
/// - Of all other trouble the app hears once, and not again before all is well.
class PatientFiles : public Files {
public:
	enum class Work { aside, atOnce };

	PatientFiles(Files &disk, const Lifecycle &app, Work work = Work::aside);

	std::optional<std::string> read(const std::string &name) override;
	bool make(const Change &change) override;
	void flush() override;

private:
	/// Makes it before the copies in the line, if it may go past them. False if it has to stand in line.
	bool makeAhead(const Change &change);
	/// False if it has to be tried again.
	bool settle(const Change &change);
	void queue(const Change &change);
	/// Has the whole line tried from now on, and waits for that, but not longer than this. False if it took longer.
	bool tryAll(std::chrono::milliseconds patience);
	/// Until nothing is left, or something is refused.
	void work(std::unique_lock<std::mutex> &lock);
	void workAside(const std::stop_token &ending);
	void tell();

	Files &disk;
	const Lifecycle &app;
	std::set<std::string> unread;
	bool hasTold = false;
	/// The disk has kept somebody waiting in vain, and does so only once before all is well.
	bool isSlow = false;
	/// Files that this app has changed.
	std::set<std::string> changed;

	std::mutex guard;
	std::condition_variable_any news;
	/// The first one is being made, or was refused: it stays until that has come to an end.
	std::deque<Change> line;
	/// Files that no disk would take.
	std::set<std::string> lost;
	/// Nothing may go past the line.
	std::atomic<bool> isRefused = false;
	/// Something was given up, and the app doesn't know yet.
	std::atomic<bool> isLost = false;
	/// How often the line was to be tried, and how often it has been.
	std::atomic<int> asked = 0;
	std::atomic<int> answered = 0;
	std::jthread worker;
};

}
