#pragma once
#include <string>
#include <string_view>

namespace Kwex::Tamber {

/// Steers the simulated phone with one line, such as "adverts no-fill", and gives the answer. A line that makes no sense throws
/// an Error of one sentence. A Release build takes only "link".
std::string RunPhoneSwitch(std::string_view line);

/// One line for each switch.
std::string DescribePhoneSwitches();

} // namespace Kwex::Tamber
