/*
 * Simulates the consent platform, with a file as the memory of the player's answer. Update has to
 * come first: it decides whether consent applies, and Status is Unknown until then. After that,
 * Status follows from Applies and from whether the file exists. Both ways to a form lead through
 * Ask, which writes the file; its text becomes a choice again by comparison with what TcfOf
 * writes.
 */
#include "framework/phone/ports/ConsentForms.h"

#include "engine/base/Files.h"
#include "engine/tasks/Tasks.h"
#include "framework/phone/desktop/ConsentForm.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

const FormError FormRefused{1, "The consent form could not be shown."};
const FormError NoConnection{2, "The consent platform could not be reached."};

/// A digit for each of the framework's eleven purposes: the first is storage, the next three choose adverts, the seventh
/// measures them.
std::string TcfOf(const ConsentChoice& choice)
{
    // Storage is granted with either choice. Personalises alone gives the purposes "11110000000",
    // Measures alone "10000010000".
    const bool any = choice.Personalises || choice.Measures;
    return fmt::format(R"({{"IABTCF_gdprApplies":1,"IABTCF_PurposeConsents":"{0:d}{1:d}{1:d}{1:d}00{2:d}0000",)"
                       R"("IABTCF_PurposeLegitimateInterests":"000000{2:d}0000"}})",
        any, choice.Personalises, choice.Measures);
}

ConsentChoice ChoiceIn(const std::string& tcf)
{
    // Matches the whole text, not single digits. Anything else, such as "{}" or a damaged file,
    // counts as neither choice; Update tells it from a stored refusal by forming the text of that
    // choice again and comparing.
    return {.Personalises = tcf == TcfOf({true, true}) || tcf == TcfOf({true, false}),
        .Measures = tcf == TcfOf({true, true}) || tcf == TcfOf({false, true})};
}

} // namespace

SimulatedConsentForms::SimulatedConsentForms() : File(Engine::Current().Folders.Private / "consent-platform.json") {}

IConsentForms::Outcome SimulatedConsentForms::Update(ConsentRequest request)
{
    Note("update the consent information");
    co_await NextPost();
    if (UpdateFails)
        co_return NoConnection;
    // An answer that can't be read is asked for again.
    if (std::filesystem::exists(File) && TcfValues() != TcfOf(ChoiceIn(TcfValues())))
        std::filesystem::remove(File);
    Applies = IsRequired || request.ForcesEea;
    co_return std::nullopt;
}

ConsentStatus SimulatedConsentForms::Status() const
{
    if (!Applies)
        return ConsentStatus::Unknown;
    if (!*Applies)
        return ConsentStatus::NotRequired;
    return std::filesystem::exists(File) ? ConsentStatus::Obtained : ConsentStatus::Required;
}

PrivacyOptionsRequirementStatus SimulatedConsentForms::PrivacyOptions() const
{
    using enum PrivacyOptionsRequirementStatus;
    return !Applies ? Unknown : *Applies ? Required : NotRequired;
}

IConsentForms::Outcome SimulatedConsentForms::LoadForm()
{
    co_await NextPost();
    co_return std::nullopt;
}

IConsentForms::Outcome SimulatedConsentForms::LoadAndShowFormIfRequired()
{
    // Required means that consent applies and no answer is stored, so an earlier answer, even a
    // refusal, spares the player the form.
    return Status() == ConsentStatus::Required ? Ask(false) : LoadForm();
}

IConsentForms::Outcome SimulatedConsentForms::ShowPrivacyOptionsForm()
{
    return Ask(true);
}

IConsentForms::Outcome SimulatedConsentForms::Ask(bool beginsWithOptions)
{
    Note(beginsWithOptions ? "show the privacy options" : "show the consent form");
    std::optional<ConsentChoice> choice = ConsentChoice{PlayerAccepts, PlayerAccepts};
    if (IsOnScreen && !FormFails)
        choice = co_await AskForConsent(ChoiceIn(TcfValues()), beginsWithOptions);
    co_await NextPost();
    // Without a choice, a former answer stays in the file as it was.
    if (FormFails || !choice)
        co_return FormRefused;
    WriteFileWhole(File, TcfOf(*choice));
    co_return std::nullopt;
}

void SimulatedConsentForms::Reset()
{
    Note("forget the consent");
    Applies.reset();
    std::filesystem::remove(File);
}

std::string SimulatedConsentForms::TcfValues() const
{
    return std::filesystem::exists(File) ? ReadFile(File) : "{}";
}

} // namespace Kwex::Tamber
