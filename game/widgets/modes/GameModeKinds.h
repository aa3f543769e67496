#pragma once
#include "game/Valdor.h"

namespace Orbis {
template <class T>
class TypeBuilder;
}

// What sets one mode apart from another for the input, the camera and the display.
namespace Kwex::Valdor {

/// What the one action beside moving does.
enum class GameInputType { None, Dash, Jump };
void Describe(TypeBuilder<GameInputType>& type);

enum class GameCameraType { Orbital, Fixed };
void Describe(TypeBuilder<GameCameraType>& type);

/// How a round is won, which chooses the widgets of its display.
enum class GameType { None, FixedTurn, Run, Survival, ScoreNPoints, ScorePerTime };
void Describe(TypeBuilder<GameType>& type);

/// What a player's record is measured in.
enum class PerformanceType { None, Time, Points };
void Describe(TypeBuilder<PerformanceType>& type);

enum class CountdownTimerLayoutType { Header, NoHeader, None };
void Describe(TypeBuilder<CountdownTimerLayoutType>& type);

} // namespace Kwex::Valdor
