/*
 * Listens for the back key and passes an accepted press to one listener, picked by how its canvas
 * is sorted. Init must run before presses can arrive; Register and Unregister keep the list, and
 * Topmost chooses from it anew at each press.
 */
#include "framework/application/BackManager.h"

#include "engine/canvas/Canvas.h"
#include "engine/input/InputAction.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "framework/utilities/IsDestroyed.h"

#include <algorithm>

namespace Kwex::Tamber {

static constexpr float LongestTapSeconds = 0.5f;

void BackManager::Describe(TypeBuilder<BackManager>& type)
{
    type.Name("Kwex.Tamber.Engine.BackManager");
    type.Base<Component>();
}

BackManager& BackManager::Init()
{
    Owner().Name = "BackManager";
    BackAction = MakeRef<InputAction>(std::vector<std::string>{"*/{Back}"}, InputActionKind::Value, LongestTapSeconds);
    BackAction->Performed.Subscribe(*this, [this](const InputActionEvent&) { OnBackPressed(); });
    BackAction->Enable();
    return *this;
}

void BackManager::Register(IBackListener& listener, ObjectRef<Canvas> canvas)
{
    // Entries of destroyed listeners are swept out here; until then Topmost passes over them.
    std::erase_if(BackListeners, [](const Entry& entry) { return IsDestroyed(entry.Listener); });
    BackListeners.push_back({Ref(&listener), std::move(canvas)});
}

void BackManager::Unregister(const IBackListener& listener)
{
    const auto found = std::ranges::find(BackListeners, &listener, [](const Entry& entry) { return entry.Listener.Get(); });
    if (found != BackListeners.end())
        BackListeners.erase(found);
}

Ref<IBackListener> BackManager::Topmost() const
{
    const auto placeOf
        = [](const Entry& entry) { return entry.Canvas ? std::optional(entry.Canvas->EffectiveSorting()) : std::nullopt; };
    const Entry* topmost = nullptr;
    // An empty optional sorts below every value, so a listener without a canvas wins only when no
    // living one has a canvas. The >= lets the later of two equals win.
    for (const Entry& entry : BackListeners)
        if (!IsDestroyed(entry.Listener) && (!topmost || placeOf(entry) >= placeOf(*topmost)))
            topmost = &entry;
    return topmost ? topmost->Listener : nullptr;
}

void BackManager::OnDestroyed()
{
    // Null where Init never ran.
    if (BackAction)
        BackAction->Disable();
    BackAction = nullptr;
    BackListeners.clear();
}

void BackManager::OnBackPressed()
{
    const TimeSpan now = Clock::Current().RealTime();
    const Ref<IBackListener> listener = Topmost();
    if (now < RestsUntil || !listener)
        return;
    // A press taken at 1,000 ms blocks those before 1,300 ms. A blocked press does not lengthen
    // the rest, and one that finds no listener does not start it.
    RestsUntil = now + Rest;
    listener->OnBackClick();
}

} // namespace Kwex::Tamber
