/*
 * Fetches the consent, downloads its text where it has to be shown, and later sends the player's
 * acceptance. AcceptConsent works on the object that GetConsent stored, so GetConsent must have
 * succeeded before it.
 */
#include "game/services/consent/ConsentService.h"

#include "game/services/Answers.h"
#include "game/services/account/IAccountService.h"
#include "game/services/texts/ITextDownloaderService.h"
#include "game/wire/player/Account.h"

namespace Kwex::Valdor {

Task<ServiceResponse> ConsentService::GetConsent()
{
    // One flag decides both whether the call carries a token and which text address is used, so
    // the two agree.
    const bool hasAccount = GetService<IAccountService>()->HasToken();
    const auto response = co_await ApiCaller->Call<Wire::Consent>(EndPoints::Consent_Get, Tamber::WithToken{hasAccount});
    if (response.Fail())
        co_return response;

    std::string text;
    if (response.Record->Show) {
        const auto download = co_await GetService<ITextDownloaderService>()->GetConsentText(response.Record->TextUrl(hasAccount));
        // Leaving before Asked is set keeps a consent that must be shown from being stored without
        // its text.
        if (download.Fail())
            co_return download;
        text = download.Data;
    }
    Asked = response.Record->ToDomain(std::move(text));
    co_return response;
}

Task<ServiceResponse> ConsentService::AcceptConsent()
{
    if (!Asked->Show)
        co_return ServiceResponse::CreateSuccessEmptyServiceResponse(EndPoints::Consent_Accept);
    const Tamber::ApiResponse response = co_await ApiCaller->Call(EndPoints::Consent_Accept);
    // Marked only once the backend has agreed; after a failure Show is unchanged, so calling again
    // sends again.
    if (response.Ok)
        Asked->Accept();
    co_return response;
}

} // namespace Kwex::Valdor
