#include "device/Package.h"

#include <fstream>

namespace device {

std::filesystem::path packageFolder()
{
	std::error_code error;
	return std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
}

std::optional<std::string> readWhole(const std::filesystem::path &file, std::uintmax_t largest)
{
	std::error_code error;
	if (!std::filesystem::is_regular_file(file, error))
		return {};
	const std::uintmax_t size = std::filesystem::file_size(file, error);
	if (error || size > largest)
		return {};
	std::string content(size, '\0');
	std::ifstream stream(file, std::ios::binary);
	if (!stream.read(content.data(), std::streamsize(size)))
		return {};
	return content;
}

}
