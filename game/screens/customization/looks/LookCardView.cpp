/*
 * Draws the state of a card, for outfits and colours alike. UpdateState sets the icons and the
 * layout on every call, but plays the selection animation and redraws the outline just when the
 * selection differs from CurrentlySelected. AnimateEquipping shows the worn look ahead of the
 * answer, and the next UpdateState replaces it with the state it is given.
 */
#include "game/screens/customization/looks/LookCardView.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/effects/layers/VoraFxMaterialLayer.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

static constexpr float PickedLift = 25;
static constexpr float LiftSeconds = 0.25f;

void LookCardView::Describe(TypeBuilder<LookCardView>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.LookCardView");
    type.Base<Component>();
    type.Required("SelectionLayoutChanger", &LookCardView::SelectionLayoutChanger);
    type.Required("IconEquipped", &LookCardView::IconEquipped);
    type.Required("IconLocked", &LookCardView::IconLocked);
    type.Required("SelectionSequencer", &LookCardView::SelectionSequencer);
    type.Member("ItemImageTransform", &LookCardView::ItemImageTransform);
    type.Member("Outline", &LookCardView::Outline);
}
LIST_TYPE(LookCardView);

void LookCardView::UpdateState(State state, bool playAnimation)
{
    IconLocked->SetActive(!state.IsOwned);
    IconEquipped->SetActive(state.IsEquipped);
    if (std::exchange(CurrentlySelected, state.IsSelected) != state.IsSelected) {
        if (playAnimation)
            SelectionSequencer->PlayAnimation(state.IsSelected ? KinomationPreset::Intro : KinomationPreset::Outro);
        ShowOutline();
    }
    if (ItemImageTransform && state.IsOwned) {
        // A lift that is still running is stopped first, as two tweens would pull at the same
        // position.
        Lift.Kill();
        Lift = TweenAnchoredPosition(*ItemImageTransform, Axis::Y, state.IsSelected ? PickedLift : 0, LiftSeconds);
    }
    // Worn goes before owned: a picked card gets "Selected" if worn, "Use" if owned but not worn,
    // and "Blocked" if neither.
    const char* const picked = state.IsEquipped ? "Selected" : state.IsOwned ? "Use" : "Blocked";
    SelectionLayoutChanger->ChangeTo(state.IsSelected ? picked : "Unselected");
}

/// The cards are filled before their tab is first opened, and the layer only lives from then on. And another may have been
/// picked while a filter hid this one.
void LookCardView::OnEnabled()
{
    CallAfter(0, [this] { ShowOutline(); });
}

void LookCardView::ShowOutline() const
{
    // A hidden card is skipped here and catches up through OnEnabled.
    if (Outline && Owner().IsActive())
        CurrentlySelected ? Outline->PreRenderUpdate() : Outline->ShowPlain();
}

void LookCardView::AnimateEquipping()
{
    SelectionSequencer->PlayAnimation(KinomationPreset::Action);
    SelectionLayoutChanger->ChangeTo("Selected");
}

} // namespace Kwex::Valdor
