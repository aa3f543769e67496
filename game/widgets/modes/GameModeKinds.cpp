#include "game/widgets/modes/GameModeKinds.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<GameInputType>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.GameInputType");
    type.Value("None", GameInputType::None);
    type.Value("Dash", GameInputType::Dash);
    type.Value("Jump", GameInputType::Jump);
}

void Describe(TypeBuilder<GameCameraType>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.GameCameraType");
    type.Value("Orbital", GameCameraType::Orbital);
    type.Value("Fixed", GameCameraType::Fixed);
}

void Describe(TypeBuilder<GameType>& type)
{
    type.Name("Kwex.Valdor.GameType");
    type.Value("None", GameType::None);
    type.Value("FixedTurn", GameType::FixedTurn);
    type.Value("Run", GameType::Run);
    type.Value("Survival", GameType::Survival);
    type.Value("ScoreNPoints", GameType::ScoreNPoints);
    type.Value("ScorePerTime", GameType::ScorePerTime);
}

void Describe(TypeBuilder<PerformanceType>& type)
{
    type.Name("Kwex.Valdor.PerformanceType");
    type.Value("None", PerformanceType::None);
    type.Value("Time", PerformanceType::Time);
    type.Value("Points", PerformanceType::Points);
}

void Describe(TypeBuilder<CountdownTimerLayoutType>& type)
{
    type.Name("Kwex.Valdor.CountdownTimerLayoutType");
    type.Value("Header", CountdownTimerLayoutType::Header);
    type.Value("NoHeader", CountdownTimerLayoutType::NoHeader);
    type.Value("None", CountdownTimerLayoutType::None);
}

} // namespace Kwex::Valdor
