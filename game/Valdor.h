#pragma once
#include "framework/Tamber.h"

/// The game is written in the words of the framework and the engine.
namespace Kwex::Valdor {
using namespace Tamber;
} // namespace Kwex::Valdor
