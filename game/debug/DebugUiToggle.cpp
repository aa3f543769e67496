/*
 * Hides a list of canvas groups by alpha alone and keeps their former values in Saved until they
 * are shown again.
 */
#include "game/debug/DebugUiToggle.h"

#include "engine/canvas/CanvasGroup.h"

namespace Kwex::Valdor {

void DebugUiToggle::Describe(TypeBuilder<DebugUiToggle>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugUiToggle");
    type.Base<Component>();
    type.Member("CanvasGroupsToHide", &DebugUiToggle::CanvasGroupsToHide);
    type.Member("IsUiVisible", &DebugUiToggle::IsUiVisible);
    type.Method("ToggleUi", &DebugUiToggle::ToggleUi);
}
LIST_TYPE(DebugUiToggle);

void DebugUiToggle::ToggleUi()
{
    IsUiVisible = !IsUiVisible;
    if (IsUiVisible) {
        // A group may have gone since it was hidden, so each is tested first.
        for (const CanvasSetting& setting : Saved)
            if (setting.Canvas)
                setting.Canvas->SetAlpha(setting.Alpha);
        return;
    }
    Saved.clear();
    for (const ObjectRef<CanvasGroup>& group : CanvasGroupsToHide) {
        // Read before the next line sets zero: a group at 0.5 returns to 0.5.
        Saved.push_back({group, group->Alpha()});
        group->SetAlpha(0);
    }
}

} // namespace Kwex::Valdor
