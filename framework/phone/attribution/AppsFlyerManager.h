#pragma once
#include "framework/phone/ports/InviteLinks.h"
#include "framework/services/CallbackResponse.h"
#include "framework/services/IService.h"

namespace Kwex::Tamber {

/// The data is the link. A failure has none, and the support code "af-invitelink".
using AppsFlyerLinkResponse = CallbackResponseOf<std::string>;

/// The game's door to the attribution service.
class IAppsFlyerManager : public IPluginManager {
public:
    /// One at a time. The task fails for a blank template or campaign, and for a parameter "c" or "pid".
    virtual Task<AppsFlyerLinkResponse> GenerateUserInviteLink(
        std::string oneLinkTemplateId, std::string campaign, LinkParameters parameters)
        = 0;
};

class AppsFlyerManager final : public Shared, public IAppsFlyerManager {
public:
    /// Throws InvalidOperationError where the id is blank.
    explicit AppsFlyerManager(std::string_view iosStoreId);

    bool Supported() const override { return true; }
    Task<AppsFlyerLinkResponse> GenerateUserInviteLink(
        std::string oneLinkTemplateId, std::string campaign, LinkParameters parameters) override;

private:
    std::optional<Task<InviteLinkResult>> LatestRequest;
};

} // namespace Kwex::Tamber
