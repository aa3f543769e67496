#include "framework/services/BaseApplicationService.h"

#include "engine/base/Text.h"
#include "framework/settings/Settings.h"
#include "framework/threads/ThreadContext.h"

namespace Kwex::Tamber {

BaseApplicationService::BaseApplicationService(const ServiceUtils& utils, Ref<IBaseApplicationServiceHandler> handler)
    : BaseService(utils), ApplicationServiceHandler(std::move(handler))
{
    ApiCaller->SetApiResponseListener(this);
    EmailSender->SetExternalUrlHandler(this);
}

BaseApplicationService::~BaseApplicationService()
{
    ApiCaller->RemoveApiResponseListener(*this);
    EmailSender->RemoveExternalUrlHandler(*this);
}

std::string BaseApplicationService::GetVersionAndBuildNumber() const
{
    return fmt::format("v{} ({})", TamberSettings->Version, TamberSettings->BuildNumber);
}

void BaseApplicationService::ResetApp()
{
    Ref(ApplicationServiceHandler)->ResetApp(); // an owner of its own: the reset may end this service
}

void BaseApplicationService::OpenUrl(const std::string& url)
{
    ApplicationServiceHandler->OpenUrl(url);
}

void BaseApplicationService::RegisterPauseListener(Ref<IPauseListener> listener)
{
    ApplicationServiceHandler->RegisterPauseListener(std::move(listener));
}

void BaseApplicationService::UnRegisterPauseListener(Ref<IPauseListener> listener)
{
    ApplicationServiceHandler->UnRegisterPauseListener(std::move(listener));
}

Ref<ISkipPauseKey> BaseApplicationService::SkipPause(std::source_location caller)
{
    return ApplicationServiceHandler->SkipPause(caller);
}

void BaseApplicationService::SkipPauseOnce(std::source_location caller)
{
    ApplicationServiceHandler->SkipPauseOnce(caller);
}

Task<bool> BaseApplicationService::OnApiResponse(ApiResponse response)
{
    if (!ThreadContext::OnMainThread())
        co_await NextPost();
    if (!IsBlank(response.Msg))
        ApplicationServiceHandler->OnMessageReceived(response.Msg);
    if (response.Ok)
        co_return true;
    switch (response.Status) {
    case ApiResponseStatus::AuthenticationError:
        ApplicationServiceHandler->InvalidPlayer();
        co_return true; // that opens nothing, so the caller must show the failure
    case ApiResponseStatus::Maintenance:
        ApplicationServiceHandler->AppInMaintenance();
        co_return false;
    case ApiResponseStatus::MustUpdate:
        ApplicationServiceHandler->OnNeedToUpdateApp();
        co_return false;
    default:
        co_return true;
    }
}

} // namespace Kwex::Tamber
