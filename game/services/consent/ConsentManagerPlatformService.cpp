/*
 * Runs the consent platform's form, but only where the consent held by IConsentService switches it
 * on. Init and CanShowPrivacyOptionsForm both pass through that gate, so the consent has to be
 * fetched first; until then Init reports success without touching the platform.
 * ShowPrivacyOptionsForm doesn't ask the gate and leaves that to its caller.
 */
#include "game/services/consent/ConsentManagerPlatformService.h"

#include "framework/phone/consent/ConsentManagerPlatform.h"
#include "framework/services/InternetService.h"
#include "game/services/Answers.h"
#include "game/services/consent/IConsentService.h"

namespace Kwex::Valdor {

ConsentManagerPlatformService::ConsentManagerPlatformService(const Tamber::ServiceUtils& utils)
    : GameService(utils), Platform(MakeRef<Tamber::ConsentManagerPlatform>())
{
}

Task<ServiceResponse> ConsentManagerPlatformService::Init()
{
    if (!IsWanted())
        co_return ServiceResponse::CreateSuccessEmptyServiceResponse(EndPoints::Consent_Get);
    const auto internet = GetService<Tamber::IInternetService>(); // now: a reset may come while the form is open
    if ((co_await Platform->Init()).Fail())
        co_return ServiceResponse::CreateFailEmptyServiceResponse(EndPoints::Consent_Get);
    // A form that fails gives a response with isOk false but the status still Ok, unlike a failed
    // platform Init, which returns early with the plain failure response.
    const bool isOk = (co_await Platform->ShowConsentFormIfRequired()).Ok;
    co_return ServiceResponse::CreateRawServiceResponse(EndPoints::Consent_Get, isOk, Tamber::ServiceResponseStatus::Ok, "",
        internet->HasInternet(), false, std::nullopt, nullptr);
}

void ConsentManagerPlatformService::OpenDebugScene()
{
    Tamber::ConsentManagerPlatform::OpenDebugScene();
}

bool ConsentManagerPlatformService::CanShowPrivacyOptionsForm() const
{
    return IsWanted() && Tamber::ConsentManagerPlatform::PrivacyOptionsRequired();
}

Task<> ConsentManagerPlatformService::ShowPrivacyOptionsForm()
{
    co_await Platform->ShowPrivacyOptionsForm();
}

bool ConsentManagerPlatformService::IsWanted() const
{
    // Null while no consent has been loaded, which counts as not wanted.
    const Ref<Consent> consent = GetService<IConsentService>()->Consent();
    return consent && consent->GoogleCmpEnabled;
}

} // namespace Kwex::Valdor
