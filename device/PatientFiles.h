#pragma once

#include "device/Device.h"

#include <atomic>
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
/// - Nothing goes past what was refused. It is read from here, as if it were saved, and tried again every few seconds
///   and at the end.
/// - The app hears of trouble once, and not again before all is well.
class PatientFiles : public Files {
public:
	enum class Work { aside, atOnce };

	PatientFiles(Files &disk, const Lifecycle &app, Work work = Work::aside);

	std::optional<std::string> read(const std::string &name) override;
	bool make(const Change &change) override;

private:
	bool goesPast(const Change &change);
	void queue(const Change &change);
	/// Until nothing is left, or something is refused.
	void work();
	void workAside(const std::stop_token &ending);
	void tell();

	Files &disk;
	const Lifecycle &app;
	std::set<std::string> unread;
	bool hasTold = false;
	/// Files that this app has changed.
	std::set<std::string> changed;

	std::mutex guard;
	std::condition_variable_any news;
	/// The first one is being made, or was refused.
	std::deque<Change> line;
	std::atomic<bool> isRefused = false;
	std::jthread worker;
};

}
