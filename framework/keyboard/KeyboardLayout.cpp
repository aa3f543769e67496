/*
 * Turns a table of key texts into rows of sized keycaps, in key units. Each text is first classed
 * by KeyboardLayouts::ToKeyCapType, the config gives that type its width, and the row takes the
 * new keycap. Paddings come last, since they depend on the widest row.
 */
#include "framework/keyboard/KeyboardLayout.h"

#include "engine/base/Require.h"
#include "framework/keyboard/KeyboardLayouts.h"

#include <algorithm>

namespace Kwex::Tamber {

float KeyboardLayoutConfig::SizeFromType(KeycapType type) const
{
    switch (type) {
    case KeycapType::Empty:
        // A gap is one unit wide whatever the config says.
        return 1;
    case KeycapType::Character:
        return Character;
    case KeycapType::Space:
        return Space;
    case KeycapType::Backspace:
        return Backspace;
    case KeycapType::ToggleSymbols:
    case KeycapType::ToggleLetters:
        return Toggle;
    case KeycapType::Action:
        return Action;
    default:
        Require::ThrowOutOfRange("type");
    }
}

float KeyboardRow::Size() const
{
    float size = 0;
    for (const Ref<Keycap>& key : InternalKeys)
        size += key->Size;
    return size;
}

KeyboardLayout::KeyboardLayout(const KeyTable& table, const KeyboardLayoutConfig& config)
{
    for (const std::vector<std::string>& texts : table) {
        KeyboardRow& row = InternalRows.emplace_back();
        for (const std::string& text : texts) {
            const KeycapType type = KeyboardLayouts::ToKeyCapType(text);
            row.AddKey(MakeRef<Keycap>(type, text, config.SizeFromType(type)));
        }
    }
    // Needs all rows filled. With a widest row of 10 units, a row of 9 gets a padding of (10 - 9)
    // / 2 = 0.5. The loop starts at 1, so the first row keeps its padding of 0.
    const float width = LargerRowSize();
    for (std::size_t row = 1; row < InternalRows.size(); row++)
        InternalRows[row].Padding = (width - InternalRows[row].Size()) / 2;
}

float KeyboardLayout::LargerRowSize() const
{
    float largest = 0;
    for (const KeyboardRow& row : InternalRows)
        largest = std::max(largest, row.Size());
    return largest;
}

} // namespace Kwex::Tamber
