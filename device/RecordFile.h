#pragma once

#include <nlohmann/json.hpp>

#include <cstdint>
#include <optional>
#include <string>

namespace device {

class Files;

/// A whole number of a record, also where 5 is written as 5.0. Empty for anything else.
std::optional<std::int64_t> wholeNumber(const nlohmann::json &value);

/// A record of keys and values that outlives its file.
///
/// What was written last lies in the file and in a copy beside it, and each tells by a checksum whether it is still as
/// it was written. So a damaged file costs the player nothing: play goes on from the other one.
class RecordFile {
public:
	RecordFile(Files &files, std::string name);

	/// Empty when there is none, or nothing is left of it. Damaged files are kept aside.
	///
	/// Throws Unreadable when what was saved may lie in a file that can't be opened now. Then both files stay as they
	/// are, and who writes without having read them puts less in the place of more.
	std::optional<nlohmann::json> read() const;
	bool write(const nlohmann::json &record) const;
	/// Makes room for another record and loses nothing.
	void keepAside() const;

private:
	enum class State { unreadable, damaged, writtenByHand, whole };
	struct Found {
		State state = State::damaged;
		/// Of a damaged file, what is left.
		std::optional<nlohmann::json> record = {};
		bool operator==(const Found &) const = default;
		bool isSound() const { return state == State::writtenByHand || state == State::whole; }
	};
	Found find(const std::string &name) const;

	Files &files;
	const std::string name;
	const std::string copy;
};

}
