/*
 * Builds a support mail and hands it to the device's mail sender. SendContactUs picks the
 * recipient, formats the subject and escapes subject and body, while Body gathers the app, player,
 * locale and device details between two localized marker lines. The details are read afresh on
 * each call.
 */
#include "game/services/contact/ContactUsService.h"

#include "engine/base/Text.h"
#include "engine/tasks/Clock.h"
#include "framework/device/DeviceInfo.h"
#include "framework/device/EmailSender.h"
#include "framework/locale/LocaleService.h"
#include "framework/settings/Settings.h"
#include "framework/utilities/TextForms.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/texts/ITextService.h"

namespace Kwex::Valdor {

using namespace Tamber;

namespace {

// Gives each line break the CRLF form that mail links use. All kinds are first reduced to \n,
// because replacing \n straight away would double the \r of an existing \r\n. So "a\r\nb\rc"
// becomes "a\nb\nc" and then "a\r\nb\r\nc".
std::string WithMailLineBreaks(std::string_view text)
{
    return ReplaceAll(ReplaceAll(ReplaceAll(text, "\r\n", "\n"), "\r", "\n"), "\n", "\r\n");
}

} // namespace

void ContactUsService::SendContactUs(const std::string& playerLocalId)
{
    // A player whose boot fails needs support most, and has neither a configuration nor a country yet.
    const Ref<IConfig> config = GetService<IConfigService>()->Config();
    const std::string recipient = config ? config->ContactEmail : TamberSettings->ContactEmail;

    const std::string language = GetService<ILocaleService>()->Locale()->Language()->Code();
    const std::string subject
        = GetService<ITextService>()->GetFormat(TextKey::email_subject_contact_us, TamberSettings->ProductName, language);
    // Reported before the mail sender runs, so it counts the attempt and not a mail that was
    // really sent.
    GetService<IValdorAnalyticsService>()->AppExternNavigation(ExternalNavigationOrigin::Email, "");
    // Line breaks must be converted before escaping; afterwards they are percent codes that the
    // replacement would no longer find.
    EmailSender->Send(EscapeUriData(subject), EscapeUriData(WithMailLineBreaks(Body(playerLocalId))), recipient);
}

std::string ContactUsService::Body(const std::string& playerLocalId) const
{
    const auto texts = GetService<ITextService>();
    const auto locales = GetService<ILocaleService>();
    const Ref<ICountry> country = locales->Locale()->Country();
    // The labels stay in English whatever the player's language; only the hint and the two markers
    // are localized. The empty lines after the hint leave room to write.
    const std::vector<std::string> lines = {
        texts->GetString(TextKey::email_input_hint),
        "",
        "",
        texts->GetString(TextKey::email_do_not_delete_below),
        "",
        "UTC Time: " + locales->GetCultureInfo().FormatDateAndTime(Clock::UtcNow()),
        "Game: " + TamberSettings->ProductName,
        "Version: " + TamberSettings->Version,
        "Build Number: " + std::to_string(TamberSettings->BuildNumber),
        "Environment: " + TamberSettings->Environment,
        "PlayerID: " + playerLocalId,
        "Device Language: " + DeviceInfo->GetLanguage(),
        "Language: " + locales->Locale()->Language()->Name(),
        "Device Country: " + DeviceInfo->GetCountry(),
        "Country: " + (country ? country->Name() : ""),
        "Device Type: " + DeviceInfo->Type(),
        "Device Model: " + DeviceInfo->Model(),
        "Device Manufacturer: " + DeviceInfo->ManufacturerModel(),
        "OS Version: " + DeviceInfo->OsVersion(),
        "",
        texts->GetString(TextKey::email_do_not_delete_above),
    };
    // Join puts breaks only between the lines, so the one after the last marker is added here.
    return Join(lines, "\n") + "\n";
}

} // namespace Kwex::Valdor
