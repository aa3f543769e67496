/*
 * Answers questions of language and region through ICU. A culture is kept only as a name such as
 * "pt-BR", and each call builds the ICU object it needs from that name. For and OfSystem bring
 * their input into this form, and LocaleOf turns it into ICU's.
 */
#include "framework/utilities/CultureInfo.h"

#include "engine/base/Text.h"

#include <fmt/format.h>
#include <unicode/coll.h>
#include <unicode/datefmt.h>
#include <unicode/dcfmtsym.h>
#include <unicode/timezone.h>

#include <cstdlib>
#include <memory>

namespace Kwex::Tamber {

namespace {

// ICU separates with an underscore: "pt-BR" becomes "pt_BR". A culture without a name is treated
// as English.
icu::Locale LocaleOf(const std::string& name)
{
    return {name.empty() ? "en" : ReplaceAll(name, "-", "_").c_str()};
}

std::string ToUtf8(const icu::UnicodeString& text)
{
    std::string result;
    return text.toUTF8String(result);
}

// Looks for the exact locale among those ICU has data for, as a Locale can be constructed for any
// name.
bool Exists(const std::string& name)
{
    const icu::Locale wanted = LocaleOf(name);
    std::int32_t count = 0;
    const icu::Locale* const all = icu::Locale::getAvailableLocales(count);
    return std::find(all, all + count, wanted) != all + count;
}

std::string SymbolOf(const std::string& name, icu::DecimalFormatSymbols::ENumberFormatSymbol symbol)
{
    UErrorCode status = U_ZERO_ERROR;
    return ToUtf8(icu::DecimalFormatSymbols(LocaleOf(name), status).getSymbol(symbol));
}

/// The skeleton lists the parts; the culture orders and joins them.
std::string FormatDate(const std::string& name, DateTime date, const char16_t* skeleton)
{
    UErrorCode status = U_ZERO_ERROR;
    const std::unique_ptr<icu::DateFormat> format(icu::DateFormat::createInstanceForSkeleton(skeleton, LocaleOf(name), status));
    // Without a formatter the date still comes out, only not in the culture's form.
    if (U_FAILURE(status))
        return date.ToString();
    // Otherwise ICU would shift the time into the machine's zone; this way the hours stay as the
    // date has them.
    format->setTimeZone(*icu::TimeZone::getGMT());
    icu::UnicodeString text;
    // ICU counts dates in milliseconds since 1970.
    format->format((date - DateTime::UnixEpoch()).TotalMilliseconds(), text);
    return ToUtf8(text.findAndReplace(u"\u202F", u" ")); // few typefaces have the narrow space before "PM"
}

} // namespace

CultureInfo CultureInfo::For(std::string_view language, std::string_view country)
{
    const std::string pair = fmt::format("{}-{}", ToLowerAscii(language), ToUpperAscii(country));
    // "PT" and "br" give "pt-BR" if ICU knows that pair; if not, or with no country, the language
    // alone remains: "pt".
    return CultureInfo(!language.empty() && !country.empty() && Exists(pair) ? pair : ToLowerAscii(language));
}

CultureInfo CultureInfo::OfSystem()
{
    // The order is that of precedence: the first variable that is set and not empty decides, and
    // the others are not looked at.
    for (const char* const variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* const value = std::getenv(variable);
        if (!value || !*value)
            continue;
        const std::string_view setting = value; // such as pt_BR.UTF-8
        // Drops encoding and modifier: "de_DE@euro" leaves "de_DE", which is then stored as
        // "de-DE".
        const std::string_view name = setting.substr(0, setting.find_first_of(".@"));
        return CultureInfo(name == "C" || name == "POSIX" ? "" : ReplaceAll(name, "_", "-"));
    }
    return CultureInfo();
}

std::string CultureInfo::Language() const
{
    // Without a hyphen, find gives npos and the whole name is the language.
    return CultureName.substr(0, CultureName.find('-'));
}

std::string CultureInfo::Region() const
{
    // Empty for a culture that is a language alone.
    return LocaleOf(CultureName).getCountry();
}

std::string CultureInfo::NativeName() const
{
    const icu::Locale locale = LocaleOf(CultureName);
    icu::UnicodeString name;
    return ToUtf8(locale.getDisplayName(locale, name));
}

std::string CultureInfo::DecimalSeparator() const
{
    return SymbolOf(CultureName, icu::DecimalFormatSymbols::kDecimalSeparatorSymbol);
}

std::string CultureInfo::GroupSeparator() const
{
    return SymbolOf(CultureName, icu::DecimalFormatSymbols::kGroupingSeparatorSymbol);
}

std::string CultureInfo::FormatNumber(float number) const
{
    // Swaps only the decimal point and groups no thousands: 1234.5 becomes "1234,5" in German.
    return ReplaceAll(fmt::to_string(number), ".", DecimalSeparator());
}

std::string CultureInfo::FormatShortDate(DateTime date) const
{
    return FormatDate(CultureName, date, u"yMd");
}

std::string CultureInfo::FormatDateAndTime(DateTime date) const
{
    // The "j" leaves the choice between 12 and 24 hours to the culture.
    return FormatDate(CultureName, date, u"yMdjms");
}

int CultureInfo::Compare(std::string_view a, std::string_view b) const
{
    UErrorCode status = U_ZERO_ERROR;
    const std::unique_ptr<icu::Collator> collator(icu::Collator::createInstance(LocaleOf(CultureName), status));
    // Falls back to plain byte order where ICU gives no collator, so sorting still has a
    // consistent order.
    return U_SUCCESS(status) ? collator->compareUTF8(a, b, status) : a.compare(b);
}

} // namespace Kwex::Tamber
