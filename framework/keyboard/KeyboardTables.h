#pragma once
#include "framework/keyboard/KeyboardLayout.h"

#include <map>

namespace Kwex::Tamber {

/// The asset behind KeyboardLayouts: the tables by name, and which of them a language uses.
struct KeyboardTables : Shared {
    struct Choice {
        static void Describe(TypeBuilder<Choice>& type);

        std::string Language;
        std::string Country; ///< empty: any
        std::string Letters;
        std::string Symbols;
    };

    static void Describe(TypeBuilder<KeyboardTables>& type);

    /// The first that fits counts.
    std::vector<Choice> Languages;
    std::map<std::string, KeyTable> Tables;
};

} // namespace Kwex::Tamber
