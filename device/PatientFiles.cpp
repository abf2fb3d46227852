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
	if (!goesPast(change)) {
		queue(change);
		worker.joinable() ? news.notify_all() : work();
	}
	tell();
	return !isRefused;
}

bool PatientFiles::goesPast(const Change &change)
{
	const auto isOther = [&](const Change &before) { return !belongTogether(before, change); };
	const auto isCopy = [](const Change &before) { return before.kind == Change::writeSafely; };
	if (isCopy(change))
		return false;
	std::unique_lock lock(guard);
	// What an app that died has left may not be on the disk yet. It gives way only once that has its copy.
	if (changed.insert(change.name).second)
		news.wait(lock, [&] { return isRefused || std::ranges::all_of(line, isOther); });
	if (isRefused || !std::ranges::all_of(line, isCopy))
		return false;
	isRefused = !disk.make(change);
	return !isRefused;
}

void PatientFiles::queue(const Change &change)
{
	const std::lock_guard lock(guard);
	// Of what a record was to hold one after the other, only the last counts.
	for (std::size_t before = line.size(); before-- > 1 && belongTogether(line[before], change);)
		if (line[before].name == change.name) {
			line[before] = change;
			return;
		}
	line.push_back(change);
}

void PatientFiles::work()
{
	std::unique_lock lock(guard);
	for (bool isTaken = true; isTaken && !line.empty();) {
		const Change next = line.front();
		lock.unlock();
		isTaken = disk.make(next);
		lock.lock();
		isRefused = !isTaken;
		if (isTaken)
			line.pop_front();
		news.notify_all();
	}
}

void PatientFiles::workAside(const std::stop_token &ending)
{
	constexpr std::chrono::seconds untilRetry(2);
	while (!ending.stop_requested()) {
		std::unique_lock lock(guard);
		if (isRefused)
			news.wait_for(lock, ending, untilRetry, [] { return false; });
		else
			news.wait(lock, ending, [this] { return !line.empty(); });
		lock.unlock();
		work();
	}
	work();
}

void PatientFiles::tell()
{
	if (!isRefused && unread.empty()) {
		hasTold = false;
	} else if (!hasTold && app.unsaved) {
		hasTold = true;
		app.unsaved();
	}
}

}
