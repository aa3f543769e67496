/*
 * Looks up the configuration of a mode by a linear search in one of two lists, and doesn't fall
 * back from one list to the other. GetGameModeConfig turns a null from FindGameModeConfig into an
 * exception. TutorialIcons goes through it, so a single mode without a single-player entry makes
 * the whole call throw.
 */
#include "game/widgets/modes/GameModesConfigManager.h"

#include "engine/base/TypeBuilder.h"
#include "engine/graphics/Sprite.h"

#include <fmt/format.h>

namespace Kwex::Valdor {
namespace {

// One search for both lists, whose entries convert to the common base on return. Order in the
// asset matters: of two entries with the same mode, the first wins and the second is never
// reached.
template <class Config>
Ref<GameModeConfig> FirstConfigOf(const std::vector<AssetRef<Config>>& configs, SessionType sessionType)
{
    for (const AssetRef<Config>& config : configs)
        if (config->GameModeType == sessionType)
            return config.Get();
    return nullptr;
}

} // namespace

void GameModesConfigManager::Describe(TypeBuilder<GameModesConfigManager>& type)
{
    type.Name("Kwex.Valdor.GameModesConfigManager");
    type.Member("GameModeConfigList", &GameModesConfigManager::GameModeConfigList);
    type.Member("GameModeSinglePlayerConfigList", &GameModesConfigManager::GameModeSinglePlayerConfigList);
}
LIST_TYPE(GameModesConfigManager);

Ref<GameModeConfig> GameModesConfigManager::GetGameModeConfig(SessionType sessionType, bool isSinglePlayer) const
{
    if (Ref<GameModeConfig> config = FindGameModeConfig(sessionType, isSinglePlayer))
        return config;
    throw InvalidOperationError(fmt::format("The mode {} has no configuration.", NameOf(sessionType)));
}

Ref<GameModeConfig> GameModesConfigManager::FindGameModeConfig(SessionType sessionType, bool isSinglePlayer) const
{
    return isSinglePlayer ? FirstConfigOf(GameModeSinglePlayerConfigList, sessionType)
                          : FirstConfigOf(GameModeConfigList, sessionType);
}

std::vector<Ref<Sprite>> GameModesConfigManager::TutorialIcons(const std::vector<SessionType>& sessionTypes) const
{
    std::vector<Ref<Sprite>> icons;
    for (const SessionType sessionType : sessionTypes)
        icons.push_back(GetGameModeConfig(sessionType, /*isSinglePlayer=*/true)->General.Icon.Get());
    return icons;
}

} // namespace Kwex::Valdor
