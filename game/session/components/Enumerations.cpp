/*
 * Describes two enumerations to the type system, each under its full name with its values. The
 * values are listed by hand, so a new enumerator has to be added here as well to be described.
 */
#include "engine/base/Type.h"
#include "game/session/components/GameStateValue.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<GameStateValue>& type)
{
    type.Name("Kwex.Valdor.GameStateValue");
    type.Value<GameStateValue::Connecting>();
    type.Value<GameStateValue::CountDown>();
    type.Value<GameStateValue::Ongoing>();
    type.Value<GameStateValue::EndGame>();
    type.Value<GameStateValue::PlayingIntro>();
}

void Describe(TypeBuilder<TeamDefinition>& type)
{
    type.Name("Kwex.Valdor.TeamDefinition");
    type.Value<TeamDefinition::Neutral>();
    type.Value<TeamDefinition::TeamA>();
    type.Value<TeamDefinition::TeamB>();
}

} // namespace Kwex::Valdor
