#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

namespace script {

/// A folder for the app's files that is gone with its owner.
class FreshFolder {
public:
	FreshFolder()
	{
		std::string name = std::filesystem::temp_directory_path() / "brinmoor-XXXXXX";
		if (!mkdtemp(name.data()))
			throw std::runtime_error("no folder can be made for the app's files");
		path = name;
	}
	~FreshFolder()
	{
		std::error_code error;
		std::filesystem::remove_all(path, error);
	}

	std::filesystem::path path;
};

}
