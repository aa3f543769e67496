#pragma once
#include "engine/base/DateTime.h"
#include "framework/Tamber.h"

#include <string>
#include <string_view>

namespace Kwex::Tamber {

/// How a language and country write numbers and dates for the player. What the program stores or sends never goes through it.
class CultureInfo {
public:
    /// "pt" or "pt-BR"; the empty name is the invariant culture.
    explicit CultureInfo(std::string_view name = {}) : CultureName(name) {}

    /// That of the pair where there is one, otherwise that of the language alone.
    static CultureInfo For(std::string_view language, std::string_view country);

    /// The one that the user has set for the desktop; invariant where there is none.
    static CultureInfo OfSystem();

    const std::string& Name() const { return CultureName; }
    std::string Language() const; // "pt", or empty
    std::string Region() const;   // "BR", or empty

    /// The language's name in itself: "português".
    std::string NativeName() const;

    std::string DecimalSeparator() const;
    std::string GroupSeparator() const;

    /// As short as reads back, without groups: "2,5".
    std::string FormatNumber(float number) const;

    /// Day, month and whole year as numbers, in the culture's order. In UTC, as is the next.
    std::string FormatShortDate(DateTime date) const;
    std::string FormatDateAndTime(DateTime date) const;

    /// The order of a list of names: below, at or above zero.
    int Compare(std::string_view a, std::string_view b) const;

    bool operator==(const CultureInfo&) const = default;

private:
    std::string CultureName;
};

} // namespace Kwex::Tamber
