/*
 * Guards a tooltip's two animations with the Hidden flag, so that a hide runs only once for each
 * Show. Subclasses may replace either animation.
 */
#include "framework/scenes/tooltips/BaseTooltipController.h"

#include "engine/tasks/Tasks.h"

namespace Kwex::Tamber {

void BaseTooltipController::Describe(TypeBuilder<BaseTooltipController>& type)
{
    type.Name("Kwex.Tamber.Engine.Tooltip.BaseTooltipController");
    type.Base<Component>();
}

Task<> BaseTooltipController::Show()
{
    Hidden = false;
    co_await InternalShow();
}

Task<> BaseTooltipController::Hide()
{
    // The flag flips before the wait, so a second call during the animation returns at once.
    if (!std::exchange(Hidden, true))
        co_await InternalHide();
}

Task<> BaseTooltipController::InternalShow()
{
    // Finished already, so without an override Show completes immediately.
    return CompletedTask();
}

Task<> BaseTooltipController::InternalHide()
{
    return CompletedTask();
}

} // namespace Kwex::Tamber
