#pragma once

#include <filesystem>
#include <functional>

namespace movies {

/// Has a file written beside its place, and puts it there when it is whole. So what a full disk or an early end cuts
/// off never passes for finished.
inline void putInPlace(
	const std::filesystem::path &file, const std::function<void(const std::filesystem::path &fresh)> &write)
{
	const std::filesystem::path fresh = file.string() + ".new";
	try {
		write(fresh);
		std::filesystem::rename(fresh, file);
	} catch (...) {
		std::error_code error;
		std::filesystem::remove(fresh, error);
		throw;
	}
}

}
