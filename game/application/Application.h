#pragma once
#include "framework/application/Lookups.h"
#include "framework/services/ListenerSet.h"
#include "game/Valdor.h"
#include "game/widgets/ISceneListener.h"

#include <set>

namespace Kwex::Valdor {

/// The game's application object: its boot list (BootList.cpp), and its answers to a failed boot step and to what the backend
/// says about the game as a whole.
class Application final : public BaseApplication {
public:
    static void Describe(TypeBuilder<Application>& type);

    /// Throws where no application runs.
    static Application& Current() { return dynamic_cast<Application&>(*Instance()); }

    /// For the life of the application, or of the listener where that is a component.
    void RegisterSceneListener(Ref<ISceneListener> sceneListener);

    void GoToAppStore();

    /// Keys and gamepad no longer move the selection.
    static void DisableEventSystem();

    void AppInMaintenance() override;
    void OnNeedToUpdateApp() override;
    void OnMessageReceived(const std::string& message) override;
    void OnAddressCopied() override;

    /// The caller gets a failed response. No overlay from here: analytics posts in the background, also in mid-match.
    void InvalidPlayer() override { IsPlayerUnknown = true; }

    Task<> SceneDidAppear(Ref<BaseScene> scene) override;
    Task<> SceneDidDisappear(Ref<BaseScene> scene) override;

private:
    void SetupBoot() override;
    Task<> OnBootError(CallbackResponse response, BootState bootState) override;
    void OnBootFinished(TimeSpan elapsed) override;
    Task<> WillDestroyApp() override;

    template <class Data>
    Task<> ShowOnce(Ref<Data> overlayData);

    ListenerSet<ISceneListener> SceneListeners;
    std::set<std::string> OverlaysOnTheirWay;
    bool IsPlayerUnknown = false;
};

} // namespace Kwex::Valdor
