#include "device/PatientFiles.h"

#include <algorithm>
#include <chrono>
#include <ranges>

namespace device {

/// Whether both tell what one record holds: a file and its copy begin alike.
static bool belongTogether(const Change &one, const Change &other)
{
	return one.kind != Change::keepAside && other.kind != Change::keepAside &&
		   (one.name.starts_with(other.name) || other.name.starts_with(one.name));
}

static bool isCopy(const Change &change)
{
	return change.kind == Change::writeSafely;
}

PatientFiles::PatientFiles(Files &disk, const Lifecycle &app, Work work) : disk(disk), app(app)
{
	if (work == Work::aside)
		worker = std::jthread([this](const std::stop_token &ending) { workAside(ending); });
}

std::optional<std::string> PatientFiles::read(const std::string &name)
{
	{
		const std::lock_guard lock(guard);
		for (const Change &change : std::views::reverse(line))
			if (change.name == name && change.kind != Change::keepAside)
				return change.content;
	}
	try {
		auto content = disk.read(name);
		unread.erase(name);
		return content;
	} catch (const Unreadable &) {
		// Who reads before the app listens will read again.
		if (app.unsaved)
			unread.insert(name);
		tell();
		throw;
	}
}

bool PatientFiles::make(const Change &change)
{
	tell();
	unread.erase(change.name);
	if (!makeAhead(change)) {
		queue(change);
		// If there is room again, the system has everything before play goes on. A disk that is slow to answer is
		// waited for only once, and nobody notices that.
		constexpr std::chrono::milliseconds unnoticed(100);
		if (isCopy(change) || isSlow)
			tryAll(std::chrono::milliseconds::zero());
		else
			isSlow = !tryAll(unnoticed);
	}
	if (!isRefused)
		isSlow = false;
	tell();
	const std::lock_guard lock(guard);
	return !isRefused && !lost.contains(change.name);
}

void PatientFiles::flush()
{
	// The system ends an app that keeps it waiting for longer.
	constexpr std::chrono::seconds longest(3);
	tryAll(longest);
	tell();
}

bool PatientFiles::makeAhead(const Change &change)
{
	if (isCopy(change))
		return false;
	const auto isOther = [&](const Change &before) { return !belongTogether(before, change); };
	std::unique_lock lock(guard);
	// What an app that died has left may not be on the disk yet. It gives way only once that has its copy.
	if (changed.insert(change.name).second)
		news.wait(lock, [&] { return isRefused || std::ranges::all_of(line, isOther); });
	if (isRefused)
		return false;
	lock.unlock();
	return settle(change);
}

bool PatientFiles::settle(const Change &change)
try {
	const bool isSettled = disk.make(change);
	const std::lock_guard lock(guard);
	lost.erase(change.name);
	return isSettled;
} catch (const Impossible &) {
	const std::lock_guard lock(guard);
	if (lost.insert(change.name).second)
		isLost = true;
	return true;
}

void PatientFiles::queue(const Change &change)
{
	const std::lock_guard lock(guard);
	// Only a copy stands here without having been refused.
	isRefused = isRefused || !isCopy(change);
	// Of what a record was to hold one after the other, only the last counts. It comes at the end: a copy that went to
	// the disk before its record would be newer, and the next start takes the record.
	while (line.size() > 1 && belongTogether(line.back(), change) && (isCopy(line.back()) || !isCopy(change)))
		line.pop_back();
	line.push_back(change);
}

bool PatientFiles::tryAll(std::chrono::milliseconds patience)
{
	std::unique_lock lock(guard);
	if (!worker.joinable()) {
		work(lock);
		return true;
	}
	const int question = ++asked;
	news.notify_all();
	return news.wait_for(lock, patience, [&] { return answered >= question; });
}

void PatientFiles::work(std::unique_lock<std::mutex> &lock)
{
	for (bool isSettled = true; isSettled && !line.empty();) {
		const Change next = line.front();
		lock.unlock();
		isSettled = settle(next);
		lock.lock();
		if (isSettled)
			line.pop_front();
		isRefused = !isSettled || !std::ranges::all_of(line, isCopy);
		news.notify_all();
	}
}

void PatientFiles::workAside(const std::stop_token &ending)
{
	constexpr std::chrono::seconds untilRetry(2);
	const auto isAsked = [this] { return asked != answered; };
	std::unique_lock lock(guard);
	while (!ending.stop_requested()) {
		if (isRefused)
			news.wait_for(lock, ending, untilRetry, isAsked);
		else
			news.wait(lock, ending, isAsked);
		const int latest = asked;
		work(lock);
		answered = latest;
		news.notify_all();
	}
	work(lock);
}

void PatientFiles::tell()
{
	if (!isRefused && !isLost && unread.empty()) {
		hasTold = false;
	} else if ((isLost || !hasTold) && app.unsaved) {
		isLost = false;
		hasTold = true;
		app.unsaved();
	}
}

}
