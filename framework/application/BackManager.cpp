#include "framework/application/BackManager.h"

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

void BackManager::Register(IBackListener& listener)
{
    std::erase_if(BackListeners, IsDestroyed<IBackListener>);
    BackListeners.emplace_back(&listener);
}

void BackManager::Unregister(const IBackListener& listener)
{
    const auto found = std::ranges::find(BackListeners, &listener, &Ref<IBackListener>::Get);
    if (found != BackListeners.end())
        BackListeners.erase(found);
}

Ref<IBackListener> BackManager::Topmost() const
{
    const auto found = std::find_if_not(BackListeners.rbegin(), BackListeners.rend(), IsDestroyed<IBackListener>);
    return found == BackListeners.rend() ? nullptr : *found;
}

void BackManager::OnDestroyed()
{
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
    RestsUntil = now + Rest;
    listener->OnBackClick();
}

} // namespace Kwex::Tamber
