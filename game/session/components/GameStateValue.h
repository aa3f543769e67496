#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// The phase of a round, as the server has it.
enum class GameStateValue { Connecting = 1, CountDown = 2, Ongoing = 3, EndGame = 4, PlayingIntro = 5 };
void Describe(TypeBuilder<GameStateValue>& type);

} // namespace Kwex::Valdor
