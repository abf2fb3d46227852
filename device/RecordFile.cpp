#include "device/RecordFile.h"

#include "device/Device.h"

#include <cmath>
#include <glib.h>
#include <utility>

namespace device {

using nlohmann::json;

std::optional<std::int64_t> wholeNumber(const json &value)
{
	if (!value.is_number_float())
		return value.is_number() ? std::optional(value.get<std::int64_t>()) : std::nullopt;
	constexpr double mostExact = 1LL << 53;
	const double real = value;
	return std::abs(real) <= mostExact && std::trunc(real) == real ? std::optional(std::int64_t(real)) : std::nullopt;
}

static const std::string checksumKey = "checksum";

/// A name that isn't UTF-8 comes out a little different, which is better than to lose all that was played.
static std::string textOf(const json &record, int indent = -1)
{
	return record.dump(indent, '\t', false, json::error_handler_t::replace);
}

static std::string checksumOf(const json &record)
{
	const std::string text = textOf(record);
	const auto *bytes = reinterpret_cast<const guchar *>(text.data());
	const std::unique_ptr<char, void (*)(gpointer)> sum(
		g_compute_checksum_for_data(G_CHECKSUM_SHA256, bytes, text.size()), g_free);
	return sum.get();
}

/// As it lies in its file.
static std::string sealed(json record)
{
	record[checksumKey] = checksumOf(record);
	return textOf(record, 1);
}

/// Our records are flat. What lies deeper than any of them is damage, and would only cost time and memory.
static std::optional<json> parse(const std::string &text)
{
	constexpr int deepest = 8;
	bool isFlat = true;
	const auto look = [&](int depth, json::parse_event_t, json &) { return isFlat = isFlat && depth <= deepest; };
	json record = json::parse(text, look, false);
	return isFlat && record.is_object() ? std::optional(std::move(record)) : std::nullopt;
}

RecordFile::RecordFile(Files &files, std::string name) : files(files), name(std::move(name)), copy(this->name + ".copy")
{
}

/// A record without a checksum was written by hand, and is as its writer wants it.
RecordFile::Found RecordFile::find(const std::string &name) const
try {
	auto record = parse(files.read(name).value_or(""));
	if (!record)
		return {};
	const auto checksum = record->find(checksumKey);
	if (checksum == record->end())
		return {State::writtenByHand, std::move(record)};
	const json wanted = *checksum;
	record->erase(checksum);
	const State state = wanted == checksumOf(*record) ? State::whole : State::damaged;
	return {state, std::move(record)};
} catch (const Unreadable &) {
	return {State::unreadable};
}

std::optional<json> RecordFile::read() const
{
	Found newest = find(name);
	// What kept it shut for a moment may be over, and it is newer than its copy.
	if (newest.state == State::unreadable && find(copy).isSound())
		newest = find(name);
	// Its copy is an older one if the app died, and the file must not change before it has a copy of its own.
	if (newest.isSound() && find(copy) != newest)
		files.make({Change::writeSafely, copy, sealed(*newest.record)});
	if (newest.state == State::writtenByHand)
		files.write(name, sealed(*newest.record));
	if (newest.isSound())
		return newest.record;

	Found copied = find(copy);
	if (!copied.isSound() && (newest.state == State::unreadable || copied.state == State::unreadable))
		throw Unreadable(name);
	files.make({Change::keepAside, name});
	if (!copied.isSound())
		files.make({Change::keepAside, copy});
	// Where neither is whole, most of what can still be read is right.
	const bool takesCopy = copied.isSound() || !newest.record;
	const auto best = takesCopy ? std::move(copied.record) : std::move(newest.record);
	if (best)
		write(*best);
	return best;
}

bool RecordFile::write(const json &record) const
{
	const std::string text = sealed(record);
	const bool isWritten = files.write(name, text);
	files.make({Change::writeSafely, copy, text});
	return isWritten;
}

void RecordFile::keepAside() const
{
	files.make({Change::keepAside, name});
}

}
