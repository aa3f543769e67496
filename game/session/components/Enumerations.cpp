#include "engine/base/Type.h"
#include "game/session/components/GameStateValue.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<GameStateValue>& type)
{
    type.Name("Kwex.Valdor.GameStateValue");
    type.Value("Connecting", GameStateValue::Connecting);
    type.Value("CountDown", GameStateValue::CountDown);
    type.Value("Ongoing", GameStateValue::Ongoing);
    type.Value("EndGame", GameStateValue::EndGame);
    type.Value("PlayingIntro", GameStateValue::PlayingIntro);
}

void Describe(TypeBuilder<TeamDefinition>& type)
{
    type.Name("Kwex.Valdor.TeamDefinition");
    type.Value("Neutral", TeamDefinition::Neutral);
    type.Value("TeamA", TeamDefinition::TeamA);
    type.Value("TeamB", TeamDefinition::TeamB);
}

} // namespace Kwex::Valdor
