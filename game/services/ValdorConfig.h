#pragma once
#include "framework/locale/Language.h"

namespace Kwex::Valdor {

/// What is fixed about the game.
struct ValdorConfig {
    /// Each has its table in content/strings.
    static std::vector<Tamber::LanguageDefinition> LocalLanguages() { return {{"en", true}, {"pt"}, {"de"}, {"es"}}; }
};

} // namespace Kwex::Valdor
