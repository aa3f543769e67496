#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/match/camera/IBystander.h"
#include "game/match/playfield/Movers.h"

namespace Orbis {
class Animator;
class Drawable;
class Material;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

class AudioPlayer;
class MvwTortoiseTileView;

class MvwTortoiseTileController final : public Component {
public:
    static void Describe(TypeBuilder<MvwTortoiseTileController>& type);

    void TileGlowActivate();
    void TileGlowDeactivate();

private:
    ObjectRef<MvwTortoiseTileView> TileView;
};

/// It comes out of a pool, and is the child of its tile while it stands.
class MvwTortoiseController final : public Component, public IMover, public IBystander {
public:
    static void Describe(TypeBuilder<MvwTortoiseController>& type);

    // Each takes so many seconds, of which the share `progress` has passed.
    void AnimateTortoiseUp(float progress, float duration);
    void AnimateTortoiseDown(float progress, float duration);

private:
    void OnUpdate() override;
    void Animate(bool isAboveGround, float clipLength, float progress, float duration);

    // For the clips' events.
    void ChangeTortoiseMaterialBase();
    void ChangeTortoiseMaterialTransition();
    void TileGlowActivate();
    void TileGlowDeactivate();
    void TortoiseDeath();

    ObjectRef<Orbis::Animator> Animator;
    ObjectRef<Particles> PfxTortoiseDust;
    float ParticleDeletionDelay = 2;
    ObjectRef<Drawable> Renderer;
    AssetRef<Material> TortoiseBaseMaterial;
    AssetRef<Material> TortoiseTransitionMaterial;
    ObjectRef<AudioPlayer> SfxTortoiseUp;
    ObjectRef<AudioPlayer> SfxTortoiseDown;
    ObjectRef<MvwTortoiseTileController> Tile;
};

} // namespace Kwex::Valdor
