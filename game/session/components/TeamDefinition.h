/*
 * Tells the two teams from neutral, which is the zero value.
 */
#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

enum class TeamDefinition { Neutral = 0, TeamA = 1, TeamB = 2 };
void Describe(TypeBuilder<TeamDefinition>& type);

} // namespace Kwex::Valdor
