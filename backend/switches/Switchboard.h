#pragma once

#include <string>

namespace Kwex::Backend {

class Server;

/// Carries out one control line and gives its answer; a line that makes no sense throws.
std::string RunSwitch(Server& server, const std::string& line);

/// One line for each switch.
std::string DescribeSwitches();

} // namespace Kwex::Backend
