/*
 * Drives an on-screen marker that follows something in the world. A derived indicator calls
 * MoveOntoDisplay to attach it to the match's canvas; after that, visibility goes to the
 * transformer and the highlight to an animator, either switched by hand or ended by a timer.
 */
#include "game/modes/flags/field/BaseFieldIndicator.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/followers/UiInfoDisplayManager.h"
#include "game/match/display/followers/WorldToCanvasTransformer.h"
#include "game/widgets/teams/TeamColorPalette.h"

namespace Kwex::Valdor {

void BaseFieldIndicator::Describe(TypeBuilder<BaseFieldIndicator>& type)
{
    type.Name("Kwex.Valdor.View.UiCtf.BaseFieldIndicator");
    type.Base<Component>();
    type.Required("TeamColorPalette", &BaseFieldIndicator::TeamColorPalette);
    type.Required("IndicatorTransformer", &BaseFieldIndicator::IndicatorTransformer);
    type.Required("HighlightKinomatorSequencer", &BaseFieldIndicator::HighlightKinomatorSequencer);
}

void BaseFieldIndicator::ToggleHighlight(bool active)
{
    HighlightKinomatorSequencer->PlayAnimation(active ? KinomationPreset::Intro : KinomationPreset::Outro);
}

void BaseFieldIndicator::ShowHighlight(int seconds)
{
    // Stopping the earlier timer keeps it from cutting a newer highlight short: after a call for 5
    // seconds and another for 5 at second 3, the highlight ends at second 8, not 5.
    ToggleHighlight(true);
    HighlightEnd.Stop();
    HighlightEnd = CallAfter(seconds, [this] { ToggleHighlight(false); });
}

void BaseFieldIndicator::SetVisible(bool visible)
{
    IndicatorTransformer->SetVisible(visible);
}

// Reads the shared canvas essentials, which must exist by now.
void BaseFieldIndicator::MoveOntoDisplay()
{
    const GameCanvasEssentials& display = *GameCanvasEssentials::Essentials;
    IndicatorTransformer->Init(*display.RootCanvas, Rectangle::Require(display.UiInfoDisplayManager->Owner()));
}

} // namespace Kwex::Valdor
