#pragma once
#include <string>

namespace Kwex::Valdor {

/// The letter of a door, and of its row on the banner. Empty beyond the fourth.
std::string DoorLabelText(std::size_t doorIndex);

} // namespace Kwex::Valdor
