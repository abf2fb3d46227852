#include "device/Package.h"

#include <fstream>
#include <iterator>

namespace device {

std::filesystem::path packageFolder()
{
	std::error_code error;
	return std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
}

std::optional<std::string> readWhole(const std::filesystem::path &file)
{
	std::error_code error;
	if (!std::filesystem::is_regular_file(file, error))
		return {};
	std::ifstream stream(file, std::ios::binary);
	if (!stream)
		return {};
	std::string content(std::istreambuf_iterator<char>(stream), {});
	if (stream.bad())
		return {};
	return content;
}

}
