#pragma once
#include "framework/application/BootObject.h"
#include "framework/scenes/BaseScene.h"

namespace Kwex::Tamber {

/// The screen that runs the boot, phase by phase, and shows how far it is. For typed data: `BaseSceneOf<Data, BaseBootableScene>`.
class BaseBootableScene : public BaseScene, public IBootListener {
public:
    static void Describe(TypeBuilder<BaseBootableScene>& type);

    Task<> OnBootableStarted(Ref<BootObject> bootObject, BootState bootState) override;
    Task<> OnBootableCompleted(Ref<BootObject> bootObject, BootState bootState, bool success) final;

protected:
    Task<> StartBootLaunch();
    Task<> StartBootPreConsent();
    Task<> StartBootPosConsent();

    /// The progress is the share of PreConsent and PosConsent steps that have succeeded. It can step back a little when
    /// PosConsent begins, as the parallel steps then count twice.
    virtual Task<> OnBootableLoadCompleted(Ref<BootObject> bootObject, BootState bootState, bool success, float posLaunchProgress)
        = 0;

private:
    int BootedAfterLaunch = 0;
};

} // namespace Kwex::Tamber
