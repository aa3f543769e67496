#pragma once
#include "framework/api/IApiCaller.h"
#include "framework/device/EmailSender.h"
#include "framework/services/BaseService.h"
#include "framework/services/IBaseApplicationService.h"

namespace Kwex::Tamber {

/// Passes everything on to the application object. It also sees every API response before its caller does, and is where
/// messages, maintenance and a required update leave the path of the call.
class BaseApplicationService : public BaseService,
                               public virtual IBaseApplicationService,
                               public virtual IBootable,
                               public IApiResponseListener,
                               public IExternalUrlHandler {
public:
    ~BaseApplicationService() override;

    std::string GetVersionAndBuildNumber() const override;
    void ResetApp() override;
    void OpenUrl(const std::string& url) override;
    void RegisterPauseListener(Ref<IPauseListener> listener) override;
    void UnRegisterPauseListener(Ref<IPauseListener> listener) override;
    [[nodiscard]] Ref<ISkipPauseKey> SkipPause(std::source_location caller = std::source_location::current()) override;
    void SkipPauseOnce(std::source_location caller = std::source_location::current()) override;

    Task<bool> OnApiResponse(ApiResponse response) override;

protected:
    BaseApplicationService(const ServiceUtils& utils, Ref<IBaseApplicationServiceHandler> handler);

    const Ref<IBaseApplicationServiceHandler> ApplicationServiceHandler;
};

} // namespace Kwex::Tamber
