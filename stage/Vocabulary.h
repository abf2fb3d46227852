#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace stage {

/// The words of which movies are made. All that isn't in these tables is refused; movies/FORMAT.md tells artists the
/// same.
namespace vocabulary {

/// An attribute, or a word of a style.
struct Attribute {
	/// Reads a value and writes it anew, in the one way in which everybody understands the same. None where no movie
	/// says that. Null for notes of editors, which nobody reads.
	std::optional<std::string> (*read)(std::string_view value);
	/// Groups hand it down to all that lies in them.
	bool isHandedDown = false;
};

/// Null for one that no movie has.
const Attribute *attribute(std::string_view name, std::string_view element = {});
/// Whether it makes no difference there. Many editors say at length what goes without saying.
bool saysNothing(const Attribute &attribute, std::string_view value);
bool hasElement(std::string_view name);
/// Whether an element is for editors alone, with all that lies in it.
bool isNote(std::string_view element);

/// The name to which a value such as "url(#gold)" refers, with its "#". Empty where it is something else.
std::string_view reference(std::string_view value);

}

}
