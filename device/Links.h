#pragma once

#include <string>

namespace device {

/// Whether a link may be handed to the system: web pages and mails, and nothing that could start anything else.
bool mayOpen(const std::string &link);

/// Whether something may be asked for at an address: a web page at a host and a port that can exist.
bool isServer(const std::string &address);

/// A text as one value in a link's query.
std::string encoded(const std::string &text);

}
