#pragma once
#include "game/services/texts/TextKey.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

struct TrvMiniSectionConfig {
    static void Describe(TypeBuilder<TrvMiniSectionConfig>& type);

    TextKey Hint{};
    std::vector<TextKey> Doors;
    int Correct = 0; ///< from 1
};

/// The tutorial brings its own questions.
class TrvMiniConfig final : public GameModeSinglePlayerConfig {
public:
    static void Describe(TypeBuilder<TrvMiniConfig>& type);

    std::vector<TrvMiniSectionConfig> Sections; ///< in course order
};

} // namespace Kwex::Valdor
