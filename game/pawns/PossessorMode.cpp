#include "game/pawns/PossessorMode.h"

#include "engine/objects/Component.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<PossessorMode>& type)
{
    type.Name("Kwex.Valdor.Controller.Pawn.PossessorMode");
    type.Value("LocalPlayer", PossessorMode::LocalPlayer);
    type.Value("BotPlayer", PossessorMode::BotPlayer);
    type.Value("NetworkPlayer", PossessorMode::NetworkPlayer);
    type.Value("Npc", PossessorMode::Npc);
    type.Value("PlayerReplay", PossessorMode::PlayerReplay);
    type.Value("None", PossessorMode::None);
}

} // namespace Kwex::Valdor
