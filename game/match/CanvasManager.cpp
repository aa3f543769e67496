#include "game/match/CanvasManager.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/CanvasGroup.h"

namespace Kwex::Valdor {

void CanvasManager::Describe(TypeBuilder<CanvasManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.CanvasManager");
    type.Base<Component>();
    type.Required("BannerCanvasGroup", &CanvasManager::BannerCanvasGroup);
}
LIST_TYPE(CanvasManager);

void CanvasManager::QualificationCanvasHide()
{
    constexpr float Unseen = 0.001f; // not 0, so that what is below still counts as drawn

    BannerCanvasGroup->SetIgnoreParentGroups(true);
    SetTouchable(false);
    Fade(Unseen, 0);
}

void CanvasManager::CanvasShowHide(bool show, float time)
{
    BannerCanvasGroup->SetIgnoreParentGroups(false);
    SetTouchable(show);
    Fade(show ? 1 : 0, time);
}

void CanvasManager::Fade(float alpha, float time)
{
    Fading.Kill();
    if (time > 0)
        Fading = TweenAlpha(*BaseCanvasGroup, alpha, time);
    else
        BaseCanvasGroup->SetAlpha(alpha); // a tween would let one frame through
}

void CanvasManager::SetTouchable(bool isTouchable)
{
    BaseCanvasGroup->SetInteractable(isTouchable);
    BaseCanvasGroup->SetBlocksRaycasts(isTouchable);
}

} // namespace Kwex::Valdor
