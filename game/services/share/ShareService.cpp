#include "game/services/share/ShareService.h"

#include "framework/device/ShareNative.h"
#include "framework/locale/LocaleService.h"
#include "framework/logging/Log.h"
#include "framework/phone/attribution/AppsFlyerManager.h"
#include "framework/services/ServiceSupportCode.h"
#include "game/domain/config/Config.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/services/links/AppsFlyerMetadata.h"
#include "game/services/party/IPartyInviteService.h"
#include "game/services/texts/ITextService.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

void ShareService::Init()
{
    AppsFlyerManager = GetPluginManager<Tamber::IAppsFlyerManager>();
}

Task<Tamber::CallbackResponse> ShareService::Share(ShareType type)
{
    GetService<IValdorAnalyticsService>()->GameShare(type);
    if (type == ShareType::Party)
        return ShareInvitation(GetService<IPartyInviteService>()->GenerateLinkToInviteToParty());
    if (type == ShareType::FriendshipCode)
        return ShareInvitation(GetService<IFriendshipService>()->GenerateLinkToInviteFriend());
    return ShareGame();
}

Task<Tamber::CallbackResponse> ShareService::ShareInvitation(Task<ServiceResponseOf<std::string>> invitation)
{
    const auto response = co_await invitation;
    if (response.Ok)
        ShareText(response.Data);
    co_return response;
}

Task<Tamber::CallbackResponse> ShareService::ShareGame()
{
    const std::string templateId = GetService<IConfigService>()->Config()->Global.AppsFlyerConfig.Id;
    const auto parameters = AppsFlyerMetadata::Generate(LinkType::GameShare, *GetService<Tamber::ILocaleService>());
    const auto link = co_await AppsFlyerManager->GenerateUserInviteLink(templateId, "App Share", parameters);
    if (link.Ok)
        ShareText(GetService<ITextService>()->GetFormat(TextKey::home_invite_message, link.Data));
    else if (const auto code = link.SupportCode.As<const Tamber::ServiceSupportCode>(); code && code->Exception)
        Tamber::Log::E(this, code->Exception);
    co_return link;
}

void ShareService::ShareText(const std::string& text) const
{
    ShareNative->ShareLink(GetService<ITextService>()->GetString(TextKey::app_name), text);
}

} // namespace Kwex::Valdor
