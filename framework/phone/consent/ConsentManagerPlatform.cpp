/*
 * Takes the consent forms port through update, load and show, and turns each outcome into a
 * CallbackResponse. The steps end in Conclude, which reads the stored values anew or makes a
 * support code of the error; Purposes then picks two texts out of those values. IabTcfData is the
 * object's only state, since the port is fetched anew by each method and the debug setting lives
 * in StoredSettings.
 */
#include "framework/phone/consent/ConsentManagerPlatform.h"

#include "engine/assets/Scenes.h"
#include "engine/assets/StoredSettings.h"
#include "framework/logging/Log.h"
#include "framework/settings/DeveloperTools.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

Task<CallbackResponse> ConsentManagerPlatform::Init()
{
    const Ref<IConsentForms> forms = GetPort<IConsentForms>();
    const CallbackResponse update = Conclude(co_await forms->Update({.ForcesEea = ForcesEea()}));
    if (update.Fail())
        co_return update;
    // Having no form to load is no failure: the success of the update is returned as it is.
    if (forms->IsFormAvailable())
        co_return Conclude(co_await forms->LoadForm());
    Log::I(this, "Consent form unavailable");
    co_return update;
}

Task<CallbackResponseOf<ShowConsentFormResult>> ConsentManagerPlatform::ShowConsentFormIfRequired()
{
    const Ref<IConsentForms> forms = GetPort<IConsentForms>();
    // Read before the form is awaited, as the answer may change the status. Shown thus means that
    // consent was required beforehand, while the result's ConsentStatus is the one afterwards.
    const bool isShown = forms->Status() == ConsentStatus::Required;
    const CallbackResponse outcome = Conclude(co_await forms->LoadAndShowFormIfRequired());
    const auto result = outcome.Ok ? ShowConsentFormResult{Purposes(), isShown, forms->Status()} : ShowConsentFormResult();
    co_return CallbackResponseOf(outcome.Ok, outcome.SupportCode, result);
}

Task<CallbackResponseOf<ShowPrivacyOptionsFormResult>> ConsentManagerPlatform::ShowPrivacyOptionsForm()
{
    const CallbackResponse outcome = Conclude(co_await GetPort<IConsentForms>()->ShowPrivacyOptionsForm());
    co_return CallbackResponseOf(outcome.Ok, outcome.SupportCode, outcome.Ok ? Purposes() : ShowPrivacyOptionsFormResult());
}

bool ConsentManagerPlatform::PrivacyOptionsRequired()
{
    return GetPort<IConsentForms>()->PrivacyOptions() == PrivacyOptionsRequirementStatus::Required;
}

void ConsentManagerPlatform::Reset()
{
    GetPort<IConsentForms>()->Reset();
    // No error counts as a step that has succeeded, so this reads what is left after the reset.
    Conclude(std::nullopt);
}

void ConsentManagerPlatform::OpenDebugScene()
{
    if (DeveloperTools::AreOn())
        Scenes::Current().LoadNow("DebugCmp", LoadMode::Additive);
}

void ConsentManagerPlatform::SetDebugSettings(bool forceEea)
{
    if (!DeveloperTools::AreOn())
        return;
    StoredSettings& settings = StoredSettings::Current();
    // Off is stored as no key at all, which ForcesEea reads as its default of 0.
    if (forceEea)
        settings.SetInt(DebugForceEeaKey, 1);
    else
        settings.Delete(DebugForceEeaKey);
    settings.SaveNow();
}

bool ConsentManagerPlatform::ForcesEea()
{
    return DeveloperTools::AreOn() && StoredSettings::Current().GetInt(DebugForceEeaKey, 0) == 1;
}

CallbackResponse ConsentManagerPlatform::Conclude(std::optional<FormError> error)
{
    // Where parsing throws, IabTcfData keeps its former values, and the step becomes a failure
    // with the thrown message and FormError's default code.
    try {
        if (!error)
            IabTcfData = Json::Parse(GetPort<IConsentForms>()->TcfValues(), "TCF values");
    } catch (const Error& failure) {
        error = FormError{.Message = failure.what()};
    }
    if (!error)
        return CallbackResponse::Success();
    Log::I(this, fmt::format("Error: {} - {}", error->Code, error->Message));
    return {false, MakeRef<SupportCode>(std::to_string(error->Code))};
}

// A missing key, or a value that is no text, such as a number, gives an empty string.
ShowPrivacyOptionsFormResult ConsentManagerPlatform::Purposes() const
{
    const auto textOf = [this](std::string_view key) {
        const Json* const value = IabTcfData.Find(key);
        return value && value->Type == Json::Kind::Text ? value->Text : "";
    };
    return {textOf("IABTCF_PurposeConsents"), textOf("IABTCF_PurposeLegitimateInterests")};
}

} // namespace Kwex::Tamber
