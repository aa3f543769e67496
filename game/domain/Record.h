#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Guid.h"
#include "engine/base/Ref.h"

#include <cstdint>
#include <string>
#include <vector>

// What the records of the domain are made of. One that is handed around, or may be absent, is Shared and held by a Ref; a
// small one that is always part of another is a plain value. A constructor refuses what the game could not work with.
namespace Kwex::Valdor {

using namespace Orbis;

} // namespace Kwex::Valdor
