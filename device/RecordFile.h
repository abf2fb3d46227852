#pragma once

#include <nlohmann/json.hpp>

#include <optional>
#include <string>

namespace device {

class Files;

/// A record of keys and values that outlives its file.
///
/// What was written last lies in the file and in a copy beside it, and each tells by a checksum whether it is still as
/// it was written. So a damaged file costs the player nothing: play goes on from the other one.
class RecordFile {
public:
	RecordFile(Files &files, std::string name);

	/// Empty when there is none, or neither file can be read. Damaged ones are kept aside.
	std::optional<nlohmann::json> read() const;
	bool write(nlohmann::json record) const;

private:
	struct Found {
		std::optional<nlohmann::json> record;
		bool hasChecksum = false;
		bool isWhole = false;
	};
	Found find(const std::string &name) const;

	Files &files;
	const std::string name;
	const std::string copy;
};

}
