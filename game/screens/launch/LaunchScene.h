#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/BaseBootableScene.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorSequencer;
}

namespace Kwex::Valdor {

class DebugBootProgressController;
class GlobalQualitySettings;
class ProgressBarController;
class TextController;

struct LaunchSceneData final : ISceneData {
    std::string SceneName() const override { return "Launch"; }
};

/// The first screen: runs the boot, asks for the consent on the way, and shows how far it is. The match flow leads on from it.
class LaunchScene final : public BaseSceneOf<LaunchSceneData, BaseBootableScene> {
public:
    static void Describe(TypeBuilder<LaunchScene>& type);

    /// The boot is done, and so is what this screen does after it. May be asked at any time.
    static bool HasFinished();

    /// For a program that must arrange something between the boot and what the player sees next.
    inline static std::function<Task<>()> LastStep;

    // For debug tools.
    void EnableDebugBootProgress();
    void DebugSetAppVersion();
    void StartUpdateGameInfo(); // only with the tools on is there a line to update

private:
    Task<> DidLoad() override;
    Task<> DidAppear() override;
    Task<> OnBootableStarted(Ref<BootObject> bootObject, BootState bootState) override;
    Task<> OnBootableLoadCompleted(
        Ref<BootObject> bootObject, BootState bootState, bool success, float posLaunchProgress) override;

    void SetAppVersion();
    void StartMusic() const;
    Task<> ShowConsentIfNecessary();
    void Finish();
    void RegisterCurrencyBarToAccountService() const;
    void RemoveDebugUpdater() const;

    ObjectRef<Valdor::ProgressBarController> ProgressBarController;
    ObjectRef<KinomatorSequencer> LoadingBarKinomatorSequencer;
    ObjectRef<TextController> StatusText;
    ObjectRef<TextController> PlayerIdText;
    ObjectRef<TextController> AppVersionText;
    AssetRef<Valdor::GlobalQualitySettings> GlobalQualitySettings;
    ObjectRef<DebugBootProgressController> DebugBootProgress;

    Task<> ProgressAnimationTask = CompletedTask();
    bool IsFinished = false;
};

} // namespace Kwex::Valdor
