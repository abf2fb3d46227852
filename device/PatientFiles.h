#pragma once

#include "device/Device.h"

#include <map>
#include <set>

namespace device {

/// Files on a disk that may be full, take nothing at all, or keep to itself what it holds.
///
/// What can't be written waits in memory and is read from there, as if it had been. Each write tries all of it again,
/// so nothing is missing once there is room. The app hears of trouble once, and not again before all is well.
class PatientFiles : public Files {
public:
	PatientFiles(Files &disk, const Lifecycle &app) : disk(disk), app(app) {}

	std::optional<std::string> read(const std::string &name) override;
	bool write(const std::string &name, const std::string &content) override;
	void copy(const std::string &name, const std::string &to) override;
	void keepAside(const std::string &name) override;

private:
	void tell();

	Files &disk;
	const Lifecycle &app;
	std::map<std::string, std::string> waiting;
	std::set<std::string> unread;
	bool hasTold = false;
};

}
