/*
 * Gives TypeBuilder the type name and the values of the enums that set modes apart. They are free
 * overloads, picked by the enum in the TypeBuilder argument, because an enum can't hold a static
 * Describe as the config structs do. Each value is listed by hand: one that is added to an enum in
 * the header stays undescribed until it gets its own line here.
 */
#include "game/widgets/modes/GameModeKinds.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<GameInputType>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.GameInputType");
    type.Value<GameInputType::None>();
    type.Value<GameInputType::Dash>();
    type.Value<GameInputType::Jump>();
}

void Describe(TypeBuilder<GameCameraType>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.GameCameraType");
    type.Value<GameCameraType::Orbital>();
    type.Value<GameCameraType::Fixed>();
}

void Describe(TypeBuilder<GameType>& type)
{
    type.Name("Kwex.Valdor.GameType");
    type.Value<GameType::None>();
    type.Value<GameType::FixedTurn>();
    type.Value<GameType::Run>();
    type.Value<GameType::Survival>();
    type.Value<GameType::ScoreNPoints>();
    type.Value<GameType::ScorePerTime>();
}

void Describe(TypeBuilder<PerformanceType>& type)
{
    type.Name("Kwex.Valdor.PerformanceType");
    type.Value<PerformanceType::None>();
    type.Value<PerformanceType::Time>();
    type.Value<PerformanceType::Points>();
}

void Describe(TypeBuilder<CountdownTimerLayoutType>& type)
{
    type.Name("Kwex.Valdor.CountdownTimerLayoutType");
    type.Value<CountdownTimerLayoutType::Header>();
    type.Value<CountdownTimerLayoutType::NoHeader>();
    type.Value<CountdownTimerLayoutType::None>();
}

} // namespace Kwex::Valdor
