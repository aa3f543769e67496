/*
 * Counts the holders of the one loading indicator by their keys: the first key shows it and the
 * release of the last hides it. Callbacks wait in WaitingForShown until the indicator reports that
 * it can be seen.
 */
#include "framework/scenes/loading/LoadingManager.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/BackManager.h"
#include "framework/scenes/loading/BaseLoadingController.h"

namespace Kwex::Tamber {

void LoadingKey::Hide()
{
    if (Manager) // otherwise a reset has taken the indicator away
        Manager->Release(*this);
}

void LoadingManager::Describe(TypeBuilder<LoadingManager>& type)
{
    type.Name("Kwex.Tamber.Engine.Load.LoadingManager");
    type.Base<Component>();
    type.Required("LoadingController", &LoadingManager::LoadingController);
}
LIST_TYPE(LoadingManager);

void LoadingManager::OnCreated()
{
    LoadingController->Hide();
}

LoadingManager& LoadingManager::Init(BackManager& backManager)
{
    Owner().Name = "LoadingManager";
    Back = backManager;
    return *this;
}

Ref<LoadingKey> LoadingManager::Show(Callback onShowComplete)
{
    const auto key = MakeRef<LoadingKey>(*this);
    Back->Register(*key, LoadingController->DrawnOn());
    // Key and callback are stored before the controller is asked to show, because it may call
    // OnShown at once.
    Keys.push_back(key);
    if (onShowComplete)
        WaitingForShown.push_back([key, onShowComplete] { onShowComplete(key); });

    // With keys A and B, A starts the indicator. If B comes before it is visible, B's callback
    // waits for the same OnShown; if later, it runs right here.
    if (Keys.size() == 1)
        LoadingController->Show([self = ObjectRef(*this)] { self->OnShown(); });
    else if (IsShown)
        OnShown();
    return key;
}

void LoadingManager::OnShown()
{
    // False if all keys were released before the indicator reported back.
    IsShown = IsShowing();
    // The list is swapped out first, since a callback may call Show and add to it.
    for (const auto& callback : std::exchange(WaitingForShown, {}))
        callback();
}

void LoadingManager::Release(LoadingKey& key)
{
    // Keeps the key alive past the erase, which may drop the last other reference.
    const Ref<LoadingKey> held(&key);
    Back->Unregister(key);
    if (std::erase(Keys, held) == 0)
        throw InvalidOperationError("invalid loading key");
    if (!Keys.empty())
        return;
    LoadingController->Hide();
    IsShown = false;
}

} // namespace Kwex::Tamber
