/*
 * Registers the enum and its values with the type system under one full name; a driver added to
 * the enum must be listed here too.
 */
#include "game/pawns/PossessorMode.h"

#include "engine/objects/Component.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<PossessorMode>& type)
{
    type.Name("Kwex.Valdor.Controller.Pawn.PossessorMode");
    type.Value<PossessorMode::LocalPlayer>();
    type.Value<PossessorMode::BotPlayer>();
    type.Value<PossessorMode::NetworkPlayer>();
    type.Value<PossessorMode::Npc>();
    type.Value<PossessorMode::PlayerReplay>();
    type.Value<PossessorMode::None>();
}

} // namespace Kwex::Valdor
