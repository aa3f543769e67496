#pragma once
#include "engine/base/Ref.h"
#include "framework/keyboard/Keycap.h"

#include <vector>

namespace Kwex::Tamber {

/// The texts of a layout's keys, row by row from the top.
using KeyTable = std::vector<std::vector<std::string>>;

/// How wide each kind of key is, in key units.
struct KeyboardLayoutConfig {
    /// Throws ArgumentError for Unknown.
    float SizeFromType(KeycapType type) const;

    float Space = 4;
    float Backspace = 1;
    float Toggle = 1;
    float Action = 2;
    float Character = 1;
};

class KeyboardRow {
public:
    void AddKey(Ref<Keycap> keycap) { InternalKeys.push_back(std::move(keycap)); }
    /// From left to right.
    const std::vector<Ref<Keycap>>& Keys() const { return InternalKeys; }
    float Size() const;

    /// Before the first key, in key units.
    float Padding = 0;

private:
    std::vector<Ref<Keycap>> InternalKeys;
};

/// One set of keys. All rows but the first are centred.
class KeyboardLayout {
public:
    KeyboardLayout() = default;
    KeyboardLayout(const KeyTable& table, const KeyboardLayoutConfig& config);

    /// From the top.
    const std::vector<KeyboardRow>& Rows() const { return InternalRows; }
    int RowCount() const { return static_cast<int>(InternalRows.size()); }
    /// The layout's width, in key units.
    float LargerRowSize() const;

private:
    std::vector<KeyboardRow> InternalRows;
};

} // namespace Kwex::Tamber
