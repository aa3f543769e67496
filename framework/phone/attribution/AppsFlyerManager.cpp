#include "framework/phone/attribution/AppsFlyerManager.h"

#include "engine/base/Text.h"
#include "framework/logging/Log.h"

namespace Kwex::Tamber {

namespace {

void RequireText(std::string_view text, const std::string& name)
{
    if (IsBlank(text))
        throw ArgumentError("Value cannot be null or whitespace. (Parameter '" + name + "')");
}

} // namespace

AppsFlyerManager::AppsFlyerManager(std::string_view iosStoreId)
{
    if (IsBlank(iosStoreId))
        throw InvalidOperationError("[AppsFlyerManager] invalid iosStoreId. Cannot be null or empty.");
}

Task<AppsFlyerLinkResponse> AppsFlyerManager::GenerateUserInviteLink(
    std::string oneLinkTemplateId, std::string campaign, LinkParameters parameters)
{
    RequireText(oneLinkTemplateId, "oneLinkTemplateId");
    RequireText(campaign, "campaign");
    if (LatestRequest && !LatestRequest->IsDone())
        throw InvalidOperationError("user invite link already being generated.");
    for (const auto& [name, value] : parameters)
        if (name == "c" || name == "pid")
            throw ArgumentError("parameters cannot have appsflyer's keys `c` for campaign or `pid` for media source. Move value "
                                "of `c` to method parameter campaign and remove `pid` (Parameter 'parameters')");
    parameters.emplace_back("c", "User_invite - " + campaign);

    LatestRequest = GetPort<IInviteLinks>()->Generate(std::move(oneLinkTemplateId), std::move(parameters));
    const InviteLinkResult result = co_await *LatestRequest;
    const bool ok = !result.Link.empty();
    if (!ok)
        Log::I(this, "No invite link: " + result.Error);
    co_return AppsFlyerLinkResponse(ok, MakeRef<SupportCode>(ok ? "" : "af-invitelink"), result.Link);
}

} // namespace Kwex::Tamber
