#pragma once
#include "game/Valdor.h"

#include <string>

namespace Kwex::Valdor {

inline constexpr int SampleAvatarCount = 5;

/// The address of one of the local backend's pictures, counted from 0.
std::string SampleAvatarUrl(int number);

} // namespace Kwex::Valdor
