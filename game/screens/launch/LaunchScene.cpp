#include "game/screens/launch/LaunchScene.h"

#include "engine/canvas/Rectangle.h"
#include "engine/tasks/Tasks.h"
#include "framework/services/IBaseApplicationService.h"
#include "framework/services/VersionService.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void LaunchScene::Describe(TypeBuilder<LaunchScene>& type)
{
    type.Name("Kwex.Valdor.Scenes.LaunchScene");
    type.Base<BaseBootableScene>();
    type.Required("ProgressFill", &LaunchScene::ProgressFill);
    type.Required("AppVersionText", &LaunchScene::AppVersionText);
}

Task<> LaunchScene::DidAppear()
{
    AppVersionText->SetText(GetService<IBaseApplicationService>()->GetVersionAndBuildNumber());
    co_await StartBootLaunch();
    co_await StartBootPreConsent();
    co_await StartBootPosConsent();
    GetService<IVersionService>()->UpdateLastBootedVersion();
}

Task<> LaunchScene::OnBootableLoadCompleted(Ref<BootObject>, BootState, bool, float posLaunchProgress)
{
    ProgressFill->SetAnchorMax({posLaunchProgress, 1});
    return CompletedTask();
}

} // namespace Kwex::Valdor
