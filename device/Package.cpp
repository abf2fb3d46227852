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
	// Another file may take this one's place meanwhile, so only the open one tells its size.
	std::ifstream stream(file, std::ios::binary | std::ios::ate);
	const std::streamoff size = stream.tellg();
	if (!stream || std::uintmax_t(size) > largest)
		return {};
	std::string content(size, '\0');
	if (!stream.seekg(0).read(content.data(), size))
		return {};
	return content;
}

}
