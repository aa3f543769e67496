/*
 * Plays one tortoise's rise and descent with its sound and dust, and fits each animation clip to
 * the time that the caller gives. The controller of all tortoises calls AnimateTortoiseUp and
 * later AnimateTortoiseDown. In between, the clips' events swap the material, light the tile and
 * leave dust behind. The rise has to come first, since it finds the tile that the glow methods
 * use, and the tortoise must already hang below that tile.
 */
#include "game/modes/snakes/MvwTortoiseController.h"

#include "engine/animation/Animator.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Material.h"
#include "engine/objects/Clone.h"
#include "engine/objects/SceneObject.h"
#include "game/modes/snakes/MvwViews.h"
#include "game/pawns/VectorExtensions.h"
#include "game/widgets/effects/AudioPlayer.h"

namespace Kwex::Valdor {

void MvwTortoiseTileController::Describe(TypeBuilder<MvwTortoiseTileController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwTortoiseTileController");
    type.Base<Component>();
    type.Required("TileView", &MvwTortoiseTileController::TileView);
}
LIST_TYPE(MvwTortoiseTileController);

void MvwTortoiseTileController::TileGlowActivate()
{
    TileView->Glow(true);
}

void MvwTortoiseTileController::TileGlowDeactivate()
{
    TileView->Glow(false);
}

void MvwTortoiseController::Describe(TypeBuilder<MvwTortoiseController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwTortoiseController");
    type.Base<Component>();
    type.Base<IMover>();
    type.Base<IBystander>();
    type.Required("Animator", &MvwTortoiseController::Animator);
    type.Required("PfxTortoiseDust", &MvwTortoiseController::PfxTortoiseDust);
    type.Member("ParticleDeletionDelay", &MvwTortoiseController::ParticleDeletionDelay);
    type.Required("Renderer", &MvwTortoiseController::Renderer);
    type.Required("TortoiseBaseMaterial", &MvwTortoiseController::TortoiseBaseMaterial);
    type.Required("TortoiseTransitionMaterial", &MvwTortoiseController::TortoiseTransitionMaterial);
    type.Required("SfxTortoiseUp", &MvwTortoiseController::SfxTortoiseUp);
    type.Required("SfxTortoiseDown", &MvwTortoiseController::SfxTortoiseDown);
    // The clips' events find these five methods by name, so a name changed here has to change in
    // the clips too.
    type.Method("ChangeTortoiseMaterialBase", &MvwTortoiseController::ChangeTortoiseMaterialBase);
    type.Method("ChangeTortoiseMaterialTransition", &MvwTortoiseController::ChangeTortoiseMaterialTransition);
    type.Method("TileGlowActivate", &MvwTortoiseController::TileGlowActivate);
    type.Method("TileGlowDeactivate", &MvwTortoiseController::TileGlowDeactivate);
    type.Method("TortoiseDeath", &MvwTortoiseController::TortoiseDeath);
}
LIST_TYPE(MvwTortoiseController);

void MvwTortoiseController::AnimateTortoiseUp(float progress, float duration)
{
    // Looked up anew at each rise, because a pooled tortoise may stand on another tile than last
    // time.
    Tile = Owner().FindAbove<MvwTortoiseTileController>();
    SfxTortoiseUp->Play();
    PfxTortoiseDust->Play();
    // Without a clip of this name, a length of 4 seconds is assumed.
    Animate(true, Animator->LengthOf("rise").value_or(4), progress, duration);
}

void MvwTortoiseController::AnimateTortoiseDown(float progress, float duration)
{
    TileGlowDeactivate(); // its rise may have been cut short
    SfxTortoiseDown->Play();
    Animate(false, Animator->LengthOf("descend").value_or(2), progress, duration);
}

void MvwTortoiseController::Animate(bool isAboveGround, float clipLength, float progress, float duration)
{
    // A clip of 4 seconds in a step of 2 runs at speed 2, so it ends with the step. The duration
    // must be above zero.
    Animator->Speed = clipLength / duration;
    Animator->SetBool("aboveGround", isAboveGround);
    Animator->Update(0); // into the clip first: time that passes before a transition is lost
    // Catches up with a step already under way: at progress 0.25 of 2 seconds, half a second
    // passes, which at speed 2 is the first second of a 4 second clip.
    Animator->Update(progress * duration);
}

void MvwTortoiseController::OnUpdate()
{
    // The dust stays on the ground, whatever height the tortoise itself is at.
    PfxTortoiseDust->Owner().SetPosition(ZeroY(Owner().Position()));
}

void MvwTortoiseController::ChangeTortoiseMaterialBase()
{
    Renderer->SetSharedMaterial(TortoiseBaseMaterial.Get());
}

void MvwTortoiseController::ChangeTortoiseMaterialTransition()
{
    Renderer->SetSharedMaterial(TortoiseTransitionMaterial.Get());
}

void MvwTortoiseController::TileGlowActivate()
{
    Tile->TileGlowActivate();
}

void MvwTortoiseController::TileGlowDeactivate()
{
    Tile->TileGlowDeactivate();
}

/// What it leaves behind is a copy of its dust: the pool will hand it out again.
void MvwTortoiseController::TortoiseDeath()
{
    SceneObject& dust = Clone(PfxTortoiseDust->Owner(), ZeroY(Owner().Position()), NoRotation);
    Particles& cloud = *dust.Find<Particles>();
    cloud.Play();
    // The copy removes itself, after 2 seconds unless the data says otherwise. The callback holds
    // only the dust, as the tortoise may be in use elsewhere by then.
    cloud.CallAfter(ParticleDeletionDelay, [&dust] { dust.Destroy(); });
}

} // namespace Kwex::Valdor
