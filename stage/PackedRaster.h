#pragma once

#include "stage/Art.h"

#include <vector>

namespace stage {

/// The points of a picture that nobody sees just now. They take a fifth of the room, and are back in a few
/// milliseconds, where drawing them anew would take a blink.
class PackedRaster {
public:
	explicit PackedRaster(const Raster &raster);

	Raster unpack(Sheets &sheets) const;
	std::size_t size() const { return bytes.size(); }
	/// False when there was no memory to pack it.
	bool isWhole() const { return !bytes.empty(); }

private:
	double x = 0;
	double y = 0;
	int width = 0;
	int height = 0;
	bool opaque = false;
	std::vector<char> bytes;
};

}
