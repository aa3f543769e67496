#pragma once
#include "engine/base/Shared.h"
#include "framework/Tamber.h"

#include <string>

namespace Kwex::Tamber {

enum class KeycapType { Unknown, Empty, Character, Space, Backspace, ToggleSymbols, ToggleLetters, Action };

/// One key of one keyboard.
class Keycap final : public Shared {
public:
    Keycap(KeycapType type, std::string character, float size) : Type(type), Char(std::move(character)), Size(size) {}

    /// For views and clients to show: a key that is not enabled still types.
    bool Enabled() const { return IsEnabled; }
    void SetEnabled(bool enabled) { IsEnabled = enabled; }

    const KeycapType Type;
    /// What a character key types, and every key's name within its layout.
    const std::string Char;
    /// The width, in key units.
    float Size;

private:
    bool IsEnabled = true;
};

} // namespace Kwex::Tamber
