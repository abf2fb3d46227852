#include "device/PatientFiles.h"

namespace device {

std::optional<std::string> PatientFiles::read(const std::string &name)
{
	if (const auto found = waiting.find(name); found != waiting.end())
		return found->second;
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

bool PatientFiles::write(const std::string &name, const std::string &content)
{
	waiting[name] = content;
	std::erase_if(waiting, [this](const auto &file) { return disk.write(file.first, file.second); });
	const bool isWritten = !waiting.contains(name);
	if (isWritten)
		unread.erase(name);
	tell();
	return isWritten;
}

void PatientFiles::tell()
{
	if (waiting.empty() && unread.empty()) {
		hasTold = false;
	} else if (!hasTold && app.unsaved) {
		hasTold = true;
		app.unsaved();
	}
}

void PatientFiles::copy(const std::string &name, const std::string &to)
{
	if (waiting.contains(name))
		return;
	disk.copy(name, to);
	unread.erase(to);
}

void PatientFiles::keepAside(const std::string &name)
{
	if (!waiting.contains(name))
		disk.keepAside(name);
}

}
