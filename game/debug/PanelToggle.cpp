/*
 * Folds a debug panel by moving its tab bar and switching two areas on or off. The screen debug
 * switch works apart from that, on the content's alpha, so the content is seen when the panel is
 * open and the switch is on.
 */
#include "game/debug/PanelToggle.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "framework/application/Lookups.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

void PanelToggle::Describe(TypeBuilder<PanelToggle>& type)
{
    type.Name("Kwex.Valdor.Debug.PanelToggle");
    type.Base<Component>();
    type.Required("Tabs", &PanelToggle::Tabs);
    type.Required("TabsButtonsArea", &PanelToggle::TabsButtonsArea);
    type.Required("ContentArea", &PanelToggle::ContentArea);
    type.Required("ContentCanvasGroup", &PanelToggle::ContentCanvasGroup);
    type.Method("MinimizeOrMaximizePanel", &PanelToggle::MinimizeOrMaximizePanel);
}
LIST_TYPE(PanelToggle);

void PanelToggle::OnStarted()
{
    // IsOpen starts as true, so this first flip folds the panel.
    MinimizeOrMaximizePanel();
    GetPersistentObject<DebugScreenManager>()->RegisterListener(*this);
}

void PanelToggle::MinimizeOrMaximizePanel()
{
    IsOpen = !IsOpen;
    // Keeps x. A bar 80 high sits at y -80 when open and at 0 when folded.
    Tabs->SetAnchoredPosition({Tabs->AnchoredPosition().x, IsOpen ? -Tabs->Size().y : 0});
    TabsButtonsArea->SetActive(IsOpen);
    ContentArea->SetActive(IsOpen);
}

void PanelToggle::OnScreenDebugUpdated(bool isEnabled)
{
    ContentCanvasGroup->SetAlpha(isEnabled ? 1 : 0);
}

} // namespace Kwex::Valdor
