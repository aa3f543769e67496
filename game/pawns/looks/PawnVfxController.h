#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/pawns/looks/VfxType.h"
#include "game/session/components/PawnFlags.h"

#include <array>
#include <vector>

namespace Orbis {
class AudioSource;
class Drawable;
class Material;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

class AbilityConfig;
class PawnAnimatorController;
class PawnController;
class PawnVfxConfigManager;
class Vfx;

/// The effects on one pawn, each made when it is first played and then kept; its footsteps; and how solid its model looks.
class PawnVfxController final : public Component {
public:
    static void Describe(TypeBuilder<PawnVfxController>& type);

    /// Once the model is there.
    void Init();

    void PlayVfx(VfxType type);
    /// Only loops can be stopped.
    void StopVfx(VfxType type);
    /// What it has yet to do waits for its whole delay again.
    void Postpone(VfxType type);
    /// Ends any, with all that it has yet to do, for good: another client may ask for it a little longer.
    void Ban(VfxType type);
    bool IsPlaying(VfxType type) const;
    void PlayAbilityUseVfx(const Ref<AbilityConfig>& ability);
    Routine RespawnAfterRespawnTime();

    void PlayFootstep(int foot);
    void ToggleFootsteps(bool areShown) { FootstepsShowing = areShown; }
    void IceSlipping(bool isSlipping) { IsSlippingOnIce = isSlipping; }
    void ChangeFootstepMaterial(FootstepMaterial material) { CurrentFootstepMaterial = material; }

    /// From 0, solid, to 1, unseen. The model glows in the colour as it gets there.
    void SetTransparency(float transparency, float duration, Colour transitionColor);
    void ResetTransparencyTween() { Fade.Complete(); }
    /// What is shown now.
    float Transparency() const { return 1 - Alpha; }
    void SetInvulnerability(bool isOn);
    /// The crowd makes way for whom the camera follows, so that one must not belong to it.
    void LeaveCrowd(bool isOut);
    void SetAnimatorSpeed(float rate);
    void HideVisualElements(bool hide);

    /// What is playing, for other clients.
    EcsVfxType GetFlags() const;
    void SetFlags(EcsVfxType networkFlags);
    /// `None` for the grass's, which each client works out for itself.
    static EcsVfxType GetEcsVfxType(VfxType type);

    void DebugPlayVfx() { PlayVfx(DebugReference); }

    bool FootstepsShowing = true;
    bool IsSlippingOnIce = false;
    FootstepMaterial CurrentFootstepMaterial = FootstepMaterial::General;
    VfxType DebugReference = VfxType::Respawn;

private:
    struct Surface {
        ObjectRef<Drawable> Renderer;
        Ref<Material> Changed; // its own, made when first needed
    };

    Vfx& MakeVfx(VfxType type);
    void ShowSolidity();
    void ShowMaterials();

    ObjectRef<Valdor::PawnController> PawnController;
    ObjectRef<PawnAnimatorController> AnimatorController;
    AssetRef<PawnVfxConfigManager> List;
    AssetRef<Material> Look;
    std::vector<ObjectRef<Vfx>> VfxFootsteps; // these three by foot
    std::vector<ObjectRef<Vfx>> VfxFootstepsWater;
    std::vector<ObjectRef<Vfx>> VfxFootstepsIceSlip;
    ObjectRef<AudioSource> VfxAudioSource;
    ObjectRef<Vfx> VfxAbilityUse;
    ObjectRef<Particles> ParticleAbilitySprite;
    int LayerIdDefault = 0;
    int LayerIdCharacters = 0;

    std::array<ObjectRef<Vfx>, VfxTypeCount> VfxsInPool;
    EcsVfxType Banned{};
    std::vector<Surface> Surfaces;
    Ref<Material> Usual; // shared with all in the crowd who look as usual, so that they are drawn together
    Tween Fade;
    Colour Emission = Colour::Black();
    float Alpha = 1;
    bool IsSeeThrough = false;
    bool IsInvulnerable = false;
};

} // namespace Kwex::Valdor
