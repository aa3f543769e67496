/*
 * Takes all fields of a course through the cycle of a turn: WillHide() starts the shrinking,
 * Hide() drops the floors and ends it at once, and ShowAll() brings the floors back and lets the
 * tiles grow. The scale is global to all materials, so a single routine moves every tile that has
 * the animated ones, and the others are unaffected. Each of the three methods stops the running
 * routine, since two would overwrite each other's scale.
 */
#include "game/modes/patterntiles/tiles/PtrTileGridController.h"

#include "engine/graphics/Material.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "game/modes/patterntiles/PtrTileRandomizer.h"
#include "game/modes/patterntiles/tiles/PtrTileGroupController.h"
#include "game/widgets/effects/AudioPlayer.h"

namespace Kwex::Valdor {

static void ScaleAnimatedTiles(float scale)
{
    // A curve may overshoot its ends, and the clamp keeps the tiles from growing past full size or
    // turning inside out.
    Material::Globals().SetFloat(PtrTileGridController::AnimationScale, std::clamp(scale, 0.f, 1.f));
}

void PtrTileGridController::Describe(TypeBuilder<PtrTileGridController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrTileGridController");
    type.Base<Component>();
    type.Base<IMover>();
    type.Required("TilePrefab", &PtrTileGridController::TilePrefab);
    type.Required("SfxAntecipation", &PtrTileGridController::SfxAntecipation);
    type.Required("SfxTileShow", &PtrTileGridController::SfxTileShow);
    type.Required("SfxTileHide", &PtrTileGridController::SfxTileHide);
    type.Required("ShowAnimationCurve", &PtrTileGridController::ShowAnimationCurve);
    type.Required("HideAnimationCurve", &PtrTileGridController::HideAnimationCurve);
}
LIST_TYPE(PtrTileGridController);

void PtrTileGridController::OnCreated()
{
    Groups = Owner().FindAllBelow<PtrTileGroupController>();
}

void PtrTileGridController::Init(PtrTileRandomizer randomizer, PtrHintManager& hintManager)
{
    // The fields share one randomizer by reference, so the deal runs on from field to field, and
    // the order of Groups decides who gets which pattern. A copy for each field would deal them
    // all the same.
    for (const ObjectRef<PtrTileGroupController>& group : Groups)
        group->Init(randomizer, TilePrefab, hintManager);
    // The value is global and not this object's own, so full size is set here and not taken for
    // granted.
    ScaleAnimatedTiles(1);
}

void PtrTileGridController::ShowAll()
{
    constexpr float ReturnSeconds = 1;
    Animation.Stop();
    SfxTileShow->Play();
    for (const ObjectRef<PtrTileGroupController>& group : Groups)
        group->ShowAll();
    // Before the first Hide() the tiles stand at full size, and growing them from the start of the
    // curve would make them vanish for a moment.
    if (std::exchange(HasHiddenTiles, false))
        Animation = StartRoutine(Animate(ShowAnimationCurve, ReturnSeconds, 0, 1));
}

void PtrTileGridController::WillHide(const PtrHints& sections, float seconds, float elapsedSeconds)
{
    Animation.Stop();
    SfxAntecipation->Play();
    RequireOneForEachGroup(sections);
    for (std::size_t i = 0; i < Groups.size(); i++)
        Groups[i]->WillHide(sections[i]);
    // Someone who joins 3 seconds into a wait of 4 starts near 3 / 4 of the curve, and so sees the
    // tiles at about the size that the others do.
    Animation = StartRoutine(Animate(HideAnimationCurve, seconds, elapsedSeconds, 0));
}

void PtrTileGridController::Hide(const PtrHints& sections)
{
    SfxTileHide->Play();
    RequireOneForEachGroup(sections);
    for (std::size_t i = 0; i < Groups.size(); i++)
        Groups[i]->Hide(sections[i]);
    HasHiddenTiles = true;
    Animation.Stop(); // frames may lag behind the server, and what doesn't hold must not be seen
    ScaleAnimatedTiles(0);
}

void PtrTileGridController::RequireOneForEachGroup(const PtrHints& sections) const
{
    // Hints and fields are paired by index: with too few hints the loops would read past the end,
    // and surplus ones would go unnoticed.
    if (sections.size() != Groups.size())
        throw InvalidOperationError("Quantidade de seções diferentes.");
}

Routine PtrTileGridController::Animate(Curve curve, float seconds, float elapsedSeconds, float lastScale)
{
    // With no time left the loop is skipped and the last scale set right away. This also keeps a
    // duration of 0 out of the division.
    while (elapsedSeconds < seconds) {
        elapsedSeconds += Clock::Current().FrameSeconds();
        ScaleAnimatedTiles(curve.Evaluate(elapsedSeconds / seconds));
        co_await NextFrame();
    }
    // The last frame seldom falls on the curve's exact end, so the resting scale is set outright.
    ScaleAnimatedTiles(lastScale);
}

} // namespace Kwex::Valdor
