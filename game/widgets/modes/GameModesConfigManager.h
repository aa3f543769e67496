#pragma once
#include "game/widgets/modes/GameModeConfig.h"

#include <vector>

namespace Kwex::Valdor {

/// The configurations of all modes: the asset content/modes/GameModes.json.
class GameModesConfigManager final : public Shared {
public:
    static constexpr const char* AssetName = "modes/GameModes.json";

    static void Describe(TypeBuilder<GameModesConfigManager>& type);

    /// The first for that mode in the one list or the other. Throws where it has none.
    Ref<GameModeConfig> GetGameModeConfig(SessionType sessionType, bool isSinglePlayer = false) const;

    /// Null where it has none.
    Ref<GameModeConfig> FindGameModeConfig(SessionType sessionType, bool isSinglePlayer = false) const;

    /// Of those single-player modes, in their order.
    std::vector<Ref<Sprite>> TutorialIcons(const std::vector<SessionType>& sessionTypes) const;

    std::vector<AssetRef<GameModeConfig>> GameModeConfigList;
    std::vector<AssetRef<GameModeSinglePlayerConfig>> GameModeSinglePlayerConfigList;
};

} // namespace Kwex::Valdor
