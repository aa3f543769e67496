/*
 * Drives the hand through its animator: a single tap is a trigger, a repeated one a bool that
 * holds until Off clears it. PlayTap and Off leave the position alone, so call MovePointer for
 * that.
 */
#include "game/widgets/OnboardingPointerView.h"

#include "engine/animation/Animator.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void OnboardingPointerView::Describe(TypeBuilder<OnboardingPointerView>& type)
{
    type.Name("Kwex.Valdor.View.OnboardingPointerView");
    type.Base<Component>();
    type.Required("Animator", &OnboardingPointerView::Animator);
}
LIST_TYPE(OnboardingPointerView);

void OnboardingPointerView::MovePointer(Vector3 worldPosition)
{
    Owner().SetPosition(worldPosition);
}

void OnboardingPointerView::PlayTap(bool loop)
{
    Animator->ResetTrigger("off"); // one that the hidden hand never took would swallow this tap
    if (loop)
        Animator->SetBool("tap_loop", true);
    else
        Animator->SetTrigger("tap");
}

void OnboardingPointerView::Off()
{
    Animator->SetTrigger("off");
    // Cleared along with the trigger, or the loop would still be asked for after the hand is gone.
    Animator->SetBool("tap_loop", false);
}

} // namespace Kwex::Valdor
