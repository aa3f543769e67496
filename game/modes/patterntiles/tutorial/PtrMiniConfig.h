#pragma once
#include "game/modes/patterntiles/PtrSection.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

class PtrMiniConfig final : public GameModeSinglePlayerConfig {
public:
    static void Describe(TypeBuilder<PtrMiniConfig>& type);

    std::uint8_t Seed = 0; ///< in place of the server's

    // The first field's hint is always this colour and number, so the runner's path can be fixed.
    PtrShape FirstSectionShape{};
    PtrColor FirstSectionColor{};
    PtrNumber FirstSectionNumber{};
};

} // namespace Kwex::Valdor
