/*
 * Builds a keyboard out of two named tables, one for letters and one for symbols. FromLanguage
 * picks the names from the asset's list of choices, AzertyKeyboard has them fixed, and both end in
 * BuildKeyboard, which lays out each table with the same config. ToKeyCapType is what the layouts
 * call back to class each text.
 */
#include "framework/keyboard/KeyboardLayouts.h"

#include "engine/assets/Assets.h"
#include "framework/keyboard/KeyboardTables.h"

namespace Kwex::Tamber::KeyboardLayouts {

namespace {

Ref<KeyboardTables> LoadTables()
{
    return Assets::Current().Load<KeyboardTables>("keyboard/layouts.json");
}

} // namespace

KeycapType ToKeyCapType(std::string_view text)
{
    static constexpr std::pair<std::string_view, KeycapType> specialKeys[] = {
        {EMPTY_KEYCAP, KeycapType::Empty},
        {SPACE, KeycapType::Space},
        {BACKSPACE, KeycapType::Backspace},
        {TOGGLE_SYMBOLS, KeycapType::ToggleSymbols},
        {TOGGLE_LETTERS, KeycapType::ToggleLetters},
        {ACTION, KeycapType::Action},
    };
    // The whole text must match, case included: "ABC" is the toggle to letters, while "A" or "abc"
    // is a character key.
    for (const auto& [special, type] : specialKeys)
        if (text == special)
            return type;
    return KeycapType::Character;
}

KeyTable Table(const std::string& name)
{
    const Ref<KeyboardTables> all = LoadTables();
    const auto found = all->Tables.find(name);
    if (found == all->Tables.end())
        throw NotFoundError("There is no keyboard table \"" + name + "\".");
    return found->second;
}

Ref<Keyboard> FromLanguage(const std::string& languageCode, const std::string& countryCode, const KeyboardLayoutConfig& config)
{
    const Ref<KeyboardTables> all = LoadTables();
    // The order in the asset matters: an entry for one country must stand before the entry of the
    // same language with no country, or it is never reached. A choice that names an absent table
    // ends in Table's NotFoundError.
    for (const KeyboardTables::Choice& choice : all->Languages)
        if (choice.Language == languageCode && (choice.Country.empty() || choice.Country == countryCode))
            return BuildKeyboard(languageCode, countryCode, Table(choice.Letters), Table(choice.Symbols), config);
    throw ArgumentError("Invalid language code: '" + languageCode + "'");
}

Ref<Keyboard> AzertyKeyboard(const std::string& countryCode, const KeyboardLayoutConfig& config)
{
    return BuildKeyboard("fr", countryCode, Table("AzertyLayout"), Table("QwertySymbolsLayout"), config);
}

Ref<Keyboard> BuildKeyboard(const std::string& languageCode, const std::string& countryCode, const KeyTable& letters,
    const KeyTable& symbols, const KeyboardLayoutConfig& config)
{
    return MakeRef<Keyboard>(languageCode, countryCode, KeyboardLayout(letters, config), KeyboardLayout(symbols, config));
}

} // namespace Kwex::Tamber::KeyboardLayouts
