#include "game/pawns/looks/PawnAura.h"

#include "engine/graphics/MeshRenderer.h"
#include "game/widgets/teams/TeamColorPalette.h"

namespace Kwex::Valdor {

void PawnAura::Describe(TypeBuilder<PawnAura>& type)
{
    type.Name("Kwex.Valdor.Vfx.PawnAura");
    type.Base<Component>();
    type.Required("AuraRenderer", &PawnAura::AuraRenderer);
    type.Required("PlayerAuraRenderer", &PawnAura::PlayerAuraRenderer);
    type.Required("TeamColorPalette", &PawnAura::Palette);
}
LIST_TYPE(PawnAura);

void PawnAura::SetAuraType(TeamDefinition team, bool isPlayer)
{
    AuraRenderer->SetEnabled(!isPlayer);
    PlayerAuraRenderer->SetEnabled(isPlayer);
    if (isPlayer)
        PlayerAuraRenderer->TintA = Palette->GetPlayerColor(team);
    else
        AuraRenderer->TintA = Palette->GetMain(team);
}

void PawnAura::SetPlayerAura()
{
    SetAuraType(TeamDefinition::Neutral, true);
}

} // namespace Kwex::Valdor
