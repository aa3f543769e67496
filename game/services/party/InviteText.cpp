#include "game/services/party/InviteText.h"

#include "framework/locale/LocaleService.h"
#include "framework/phone/attribution/AppsFlyerManager.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/services/Answers.h"
#include "game/services/config/IConfigService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/texts/ITextService.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<std::string>> GenerateInviteText(
    InviteText invite, Ref<Tamber::IAppsFlyerManager> links, Ref<Tamber::IServiceProvider> services)
{
    const std::string templateId = services->GetService<IConfigService>()->Config()->Global.AppsFlyerConfig.Id;
    const auto parameters
        = AppsFlyerMetadata::Generate(invite.Type, *services->GetService<Tamber::ILocaleService>(), invite.Metadata);
    const Tamber::AppsFlyerLinkResponse link = co_await links->GenerateUserInviteLink(templateId, invite.Campaign, parameters);

    std::string text;
    if (link.Ok) {
        const std::string username = services->GetService<IMatchService>()->LastPartyUpdate()->PlayerSlot->Profile->Username;
        text = services->GetService<ITextService>()->GetFormat(invite.Message, username, link.Data);
    }
    co_return ServiceResponseOf(text,
        ServiceResponse::CreateRawServiceResponse(EndPoints::Party_Invite_Generate_Link, link.Ok,
            Tamber::ServiceResponseStatus::Ok, "",
            /*hasInternet*/ true, /*hasException*/ false, /*httpStatus*/ 400, nullptr));
}

} // namespace Kwex::Valdor
