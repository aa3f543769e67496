#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Orbis {
class Animator;
class CanvasGroup;
class Drawable;
class Lettering;
class Trail;
} // namespace Orbis

namespace Kwex::Valdor {

class TeamColorPalette;
class Vfx;
enum class TeamDefinition;

/// Dresses a letter flag, on its base and in a pawn's hand.
class FlagCarriedVfx final : public Component {
public:
    static void Describe(TypeBuilder<FlagCarriedVfx>& type);

    void SwitchTeamColor(TeamDefinition team);
    void PlaySpawnVfx();
    void PlayDropVfx();
    /// The effect stays behind and ends by itself, as the flag is about to go.
    void PlayPlaceVfx();
    /// From 0, solid, to 1, unseen.
    void SetTransparency(float transparency);

private:
    ObjectRef<Orbis::Animator> Animator;
    std::string StringSpawn = "spawn";
    std::string StringDrop = "drop";
    std::string StringPlace = "place";
    ObjectRef<Vfx> VfxSpawn;
    ObjectRef<Vfx> VfxDrop;
    ObjectRef<Vfx> VfxDeliveryFlagFade;
    ObjectRef<Trail> FlagTrail;
    ObjectRef<Drawable> Renderer; // its material has the keyword _TEAM
    std::vector<ObjectRef<Lettering>> TextRenderer;
    AssetRef<TeamColorPalette> MatchColors;
    ObjectRef<CanvasGroup> IndicatorCanvasGroup;

    Tween Fade;
};

} // namespace Kwex::Valdor
