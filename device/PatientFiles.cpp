#include "device/PatientFiles.h"

namespace device {

std::optional<std::string> PatientFiles::read(const std::string &name)
{
	const auto found = waiting.find(name);
	return found == waiting.end() ? disk.read(name) : std::optional(found->second);
}

bool PatientFiles::write(const std::string &name, const std::string &content)
{
	waiting[name] = content;
	std::erase_if(waiting, [this](const auto &file) { return disk.write(file.first, file.second); });
	if (waiting.empty()) {
		hasTold = false;
	} else if (!hasTold && app.unsaved) {
		hasTold = true;
		app.unsaved();
	}
	return !waiting.contains(name);
}

void PatientFiles::copy(const std::string &name, const std::string &to)
{
	if (!waiting.contains(name))
		disk.copy(name, to);
}

void PatientFiles::keepAside(const std::string &name)
{
	if (!waiting.contains(name))
		disk.keepAside(name);
}

}
