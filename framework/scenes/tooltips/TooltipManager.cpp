/*
 * Creates tooltips from registered templates as children of their anchor and keeps the latest in
 * Active. OnUpdate closes it at the next press.
 */
#include "framework/scenes/tooltips/TooltipManager.h"

#include "engine/input/EventSystem.h"
#include "engine/tasks/Clock.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

void TooltipManager::Describe(TypeBuilder<TooltipManager>& type)
{
    type.Name("Kwex.Tamber.Engine.Tooltip.TooltipManager");
    type.Base<Component>();
}

ObjectRef<BaseTooltipController> TooltipManager::Create(const std::type_info& type, SceneObject& anchor)
{
    // Holds for a different tooltip type too, and also while the old one is still playing its hide
    // animation.
    if (Active && Active->Owner().Parent() == &anchor)
        return nullptr;
    if (Active)
        Active->Owner().Destroy();
    const Template* const prefab = RegisteredTooltips.Find(type);
    if (!prefab)
        throw ArgumentError(fmt::format("Tooltip \"{}\" não registrada.", ShortCodeNameOf(type)));
    Active = Instantiate(*prefab, &anchor).Find<BaseTooltipController>();
    // If it is created in frame 120, a press begun in 120 is ignored and one in 121 closes it.
    CreatedInFrame = Clock::Current().Frame();
    return Active;
}

void TooltipManager::OnUpdate()
{
    // A quick tap begins and ends within one frame, and must not close the tooltip that it opened.
    if (Active && EventSystem::Current()->PressBeganThisFrame() && Clock::Current().Frame() != CreatedInFrame)
        HideAndDestroy(Active).Forget();
}

Task<> TooltipManager::HideAndDestroy(ObjectRef<BaseTooltipController> tooltip)
{
    // A second press during the animation gets past this wait at once and destroys the tooltip, so
    // the first call must check that it still exists.
    co_await tooltip->Hide();
    if (tooltip)
        tooltip->Owner().Destroy();
}

} // namespace Kwex::Tamber
