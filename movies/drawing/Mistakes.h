#pragma once

#include <stdexcept>
#include <string>

namespace movies {

/// What is wrong with a part of a level. All of it is told at once, since each build takes its time.
class Mistakes {
public:
	/// What several looks at the same thing find is noted once.
	void note(const std::string &mistake)
	{
		if (all.find(mistake) == all.npos)
			all += (all.empty() ? "" : "\n\t") + mistake;
	}
	bool areNone() const { return all.empty(); }
	/// Throws if there are any.
	void tell() const
	{
		if (!all.empty())
			throw std::runtime_error(all);
	}

private:
	std::string all;
};

}
