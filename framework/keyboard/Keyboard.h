#pragma once
#include "framework/keyboard/KeyboardLayout.h"

namespace Kwex::Tamber {

/// An on-screen keyboard as plain data. KeyboardLayouts makes one, a KeyboardController shows it.
class Keyboard final : public Shared {
public:
    Keyboard(std::string languageCode, std::string countryCode, KeyboardLayout letters, KeyboardLayout symbols)
        : LettersLayout(std::move(letters)), SymbolsLayout(std::move(symbols)), LanguageCode(std::move(languageCode)),
          CountryCode(std::move(countryCode))
    {
    }

    std::string ToString() const { return "Keyboard " + LanguageCode + " " + CountryCode; }

    const KeyboardLayout LettersLayout;
    const KeyboardLayout SymbolsLayout;
    const std::string LanguageCode;
    const std::string CountryCode;
};

} // namespace Kwex::Tamber
