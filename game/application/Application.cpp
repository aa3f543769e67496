#include "game/application/Application.h"

#include "engine/base/Checked.h"
#include "engine/base/Finally.h"
#include "engine/host/Engine.h"
#include "engine/input/EventSystem.h"
#include "engine/tasks/Tasks.h"
#include "framework/logging/Log.h"
#include "framework/scenes/SceneManager.h"
#include "framework/settings/Settings.h"
#include "framework/storage/CollectionFile.h"
#include "game/screens/shell/asyncresponse/AsyncResponseScene.h"
#include "game/screens/shell/maintenance/MaintenanceScene.h"
#include "game/screens/shell/needupdate/NeedUpdateScene.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/widgets/popups/PopupManager.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void Application::Describe(TypeBuilder<Application>& type)
{
    type.Name("Kwex.Valdor.Engine.Application");
    type.Base<BaseApplication>();
}

/// Where it isn't the connection, the player must hear what else to do.
static std::optional<TextKey> OtherCauseOf(const CallbackResponse& failure)
{
    try {
        if (failure.Thrown)
            std::rethrow_exception(failure.Thrown);
    } catch (const UnreadableRecordError&) {
        return TextKey::account_error_modal_message; // any other record would have begun anew
    } catch (const FileError&) {
        return TextKey::storage_error_modal_message;
    } catch (...) {
    }
    return std::nullopt;
}

Task<> Application::OnBootError(CallbackResponse response, BootState)
{
    const auto data = MakeRef<NetworkErrorSceneData>(false, true, response.SupportCode);
    data->OtherCause = OtherCauseOf(response);
    if (std::exchange(IsPlayerUnknown, false) && GetService<IAccountService>()->HasToken()) {
        data->OtherCause = TextKey::account_unknown_modal_message;
        Console::Warning(
            fmt::format("The backend doesn't know the player of {}. To begin anew, end the game and move that folder away.",
                Engine::Current().Folders.Private.string()));
    }
    const Ref<NetworkErrorScene> overlay = co_await GetManager<SceneManager>()->PushOverlayWhenIdle(data);
    co_await overlay->WaitOption();
}

void Application::OnBootFinished(TimeSpan elapsed)
{
    GetService<IValdorAnalyticsService>()->BootFinished(elapsed);

    // Who signed in may still be without a link: the call failed after the sign-in, or the account came only with this boot. The
    // settings say "Connected" all the same, so nobody would link it by hand.
    GetService<IAccountService>()->LinkGoogleAccount().Forget();
}

void Application::AppInMaintenance()
{
    ShowOnce(MakeRef<MaintenanceSceneData>()).Forget();
}

void Application::OnNeedToUpdateApp()
{
    ShowOnce(MakeRef<NeedUpdateSceneData>([] { Current().GoToAppStore(); })).Forget();
}

/// Each request under way brings the same news. These overlays never close, so one that is waiting for a response closes first.
template <class Data>
Task<> Application::ShowOnce(Ref<Data> overlayData)
{
    const ObjectRef<SceneManager> navigation = GetManager<SceneManager>();
    const std::string name = overlayData->SceneName();
    if (navigation->CheckLoaded<typename Data::Controller>() || !OverlaysOnTheirWay.insert(name).second)
        co_return;
    const Finally arrival([&] { OverlaysOnTheirWay.erase(name); });
    const std::function<bool()> isClear
        = [&] { return navigation->TopScene() && !navigation->CheckLoaded<AsyncResponseScene>(); };
    co_await navigation->WhenIdle(isClear);
    co_await navigation->PushOverlay(overlayData);
}

void Application::OnMessageReceived(const std::string& message)
{
    Log::I(this, "API Message received: " + message);
}

void Application::OnAddressCopied()
{
    GetPersistentObject<PopupManager>()->ShowTextOnce(TextKey::address_copied);
}

void Application::GoToAppStore()
{
    OpenUrl(GetTamberSettings()->StoreUrl);
}

void Application::DisableEventSystem()
{
    EventSystem::Current()->SendsNavigationEvents = false;
}

void Application::RegisterSceneListener(Ref<ISceneListener> sceneListener)
{
    SceneListeners.Add(sceneListener);
}

Task<> Application::SceneDidAppear(Ref<BaseScene>)
{
    SceneListeners.Tell(&ISceneListener::OnSceneAppeared);
    return CompletedTask();
}

Task<> Application::SceneDidDisappear(Ref<BaseScene>)
{
    SceneListeners.Tell(&ISceneListener::OnSceneDisappeared);
    return CompletedTask();
}

Task<> Application::WillDestroyApp()
{
    SceneListeners.Clear();
    return CompletedTask();
}

} // namespace Kwex::Valdor
