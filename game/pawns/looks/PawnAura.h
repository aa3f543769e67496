#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class MeshRenderer;
}

namespace Kwex::Valdor {

class TeamColorPalette;
enum class TeamDefinition;

/// The ring at a pawn's feet: a plain one in its team's colour, or the one by which a player finds their own.
class PawnAura final : public Component {
public:
    static void Describe(TypeBuilder<PawnAura>& type);

    void SetAuraType(TeamDefinition team, bool isPlayer);
    void SetPlayerAura();

private:
    ObjectRef<MeshRenderer> AuraRenderer;
    ObjectRef<MeshRenderer> PlayerAuraRenderer;
    AssetRef<TeamColorPalette> Palette;
};

} // namespace Kwex::Valdor
