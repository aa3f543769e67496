/*
 * Follows a toggle and shows its state through a layout and an animation. The start subscribes to
 * the toggle and sets the layout for its present value. Later changes go through the virtual
 * ToggleVisuals, which the sorting variant extends to change its canvas as well.
 */
#include "game/widgets/tabs/ToggleView.h"

#include "engine/canvas/Canvas.h"
#include "engine/graphics/SortingLayer.h"
#include "engine/widgets/Toggle.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorSequencer.h"

namespace Kwex::Valdor {

void ToggleView::Describe(TypeBuilder<ToggleView>& type)
{
    type.Name("Kwex.Valdor.View.ToggleView");
    type.Base<Component>();
    type.Required("ConnectedToggle", &ToggleView::ConnectedToggle);
    type.Member("LayoutChanger", &ToggleView::LayoutChanger);
    type.Member("KinomatorSequencer", &ToggleView::KinomatorSequencer);
}
LIST_TYPE(ToggleView);

void ToggleView::OnStarted()
{
    ConnectedToggle->ValueChanged.Subscribe(*this, &ToggleView::ToggleVisuals);
    // Sets the layout alone, without the Intro or Outro that a change plays.
    ShowLayout(ConnectedToggle->IsOn());
}

void ToggleView::ToggleVisuals(bool isOn)
{
    ShowLayout(isOn);
    if (KinomatorSequencer)
        KinomatorSequencer->PlayAnimation(isOn ? KinomationPreset::Intro : KinomationPreset::Outro);
}

void ToggleView::ShowLayout(bool isOn) const
{
    if (LayoutChanger)
        LayoutChanger->ChangeTo(isOn ? "On" : "Off");
}

void ToggleViewSorting::Describe(TypeBuilder<ToggleViewSorting>& type)
{
    type.Name("Kwex.Valdor.View.ToggleViewSorting");
    type.Base<ToggleView>();
    type.Member("SortingCanvas", &ToggleViewSorting::SortingCanvas);
}
LIST_TYPE(ToggleViewSorting);

void ToggleViewSorting::ToggleVisuals(bool isOn)
{
    ToggleView::ToggleVisuals(isOn);
    // Without a canvas this behaves just like the base class.
    if (!SortingCanvas)
        return;
    SortingCanvas->SetOverrideSorting(isOn);
    SortingCanvas->SetSortingLayer(SortingLayer::UI);
}

} // namespace Kwex::Valdor
