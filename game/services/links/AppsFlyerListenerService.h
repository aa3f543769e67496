#pragma once
#include "framework/phone/attribution/AppsFlyerManager.h"
#include "game/services/GameService.h"

namespace Kwex::Valdor {

/// Takes opened links to the services that they are meant for.
class IAppsFlyerListenerService : public virtual Tamber::IService {
public:
    /// Once, when those services are ready. Links that were opened before are routed now.
    virtual void ListenToAppsFlyerLinks() = 0;
};

class AppsFlyerListenerService final : public GameService,
                                       public IAppsFlyerListenerService,
                                       public Tamber::IAppsFlyerCallbackListener {
public:
    using GameService::GameService;

    void ListenToAppsFlyerLinks() override;

private:
    void OnConversionDataSuccess(const std::string& conversionData) override { OnLinkOpened(conversionData); }
    void OnAppOpenAttribution(const std::string& attributionData) override { OnLinkOpened(attributionData); }
    void OnConversionDataFail(const std::string&) override {}
    void OnAppOpenAttributionFailure(const std::string&) override {}

    /// Anyone can write a link: whatever is wrong with it is logged, and goes no further.
    void OnLinkOpened(const std::string& jsonData);
    void Route(const std::map<std::string, std::string>& metadata);
};

} // namespace Kwex::Valdor
