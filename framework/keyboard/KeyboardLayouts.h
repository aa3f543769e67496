#pragma once
#include "framework/keyboard/Keyboard.h"

#include <string_view>

/// Builds keyboards from the tables in `keyboard/layouts.json`. Each has keys of its own.
namespace Kwex::Tamber::KeyboardLayouts {

// The texts that stand for special keys in a table.
inline constexpr std::string_view EMPTY_KEYCAP{"\0", 1};
inline constexpr std::string_view SPACE = " ";
inline constexpr std::string_view BACKSPACE = "\b";
inline constexpr std::string_view TOGGLE_SYMBOLS = "!#1";
inline constexpr std::string_view TOGGLE_LETTERS = "ABC";
inline constexpr std::string_view ACTION = "Send";

KeycapType ToKeyCapType(std::string_view text);

/// By its name, such as "QwertzLayout". Throws NotFoundError.
KeyTable Table(const std::string& name);

/// Codes are in lower case. Throws ArgumentError for a language without a keyboard.
Ref<Keyboard> FromLanguage(
    const std::string& languageCode, const std::string& countryCode, const KeyboardLayoutConfig& config = {});

/// The French keyboard, whatever the country.
Ref<Keyboard> AzertyKeyboard(const std::string& countryCode, const KeyboardLayoutConfig& config = {});

Ref<Keyboard> BuildKeyboard(const std::string& languageCode, const std::string& countryCode, const KeyTable& letters,
    const KeyTable& symbols, const KeyboardLayoutConfig& config = {});

} // namespace Kwex::Tamber::KeyboardLayouts
