#pragma once
#include "game/domain/match/SessionType.h"

#include <initializer_list>
#include <string>

namespace Kwex::Valdor {

struct RoundSetup;

/// For a mode with several courses, each a scene named after its session type. Throws ArgumentError for a session of none.
std::string CourseName(const RoundSetup& round, std::initializer_list<SessionType> courses);

} // namespace Kwex::Valdor
