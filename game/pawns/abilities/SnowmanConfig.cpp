#include "game/pawns/abilities/SnowmanConfig.h"

#include "game/match/GameWorldEssentials.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void SnowmanGameplayConfig::Describe(TypeBuilder<SnowmanGameplayConfig>& type)
{
    type.Name("Kwex.Valdor.SnowmanGameplayConfig");
    type.Required("AccelerationWhenSlipping", &SnowmanGameplayConfig::AccelerationWhenSlipping);
    type.Required("DeccelerationWhenSlipping", &SnowmanGameplayConfig::DeccelerationWhenSlipping);
    type.Required("SpeedModifierWhenSlipping", &SnowmanGameplayConfig::SpeedModifierWhenSlipping);
}

void SnowmanConfig::Describe(TypeBuilder<SnowmanConfig>& type)
{
    type.Name("Kwex.Valdor.SnowmanConfig");
    type.Base<AbilityConfig>();
    type.Required("OrbitalConfig", &SnowmanConfig::OrbitalConfig);
    type.Required("FixedConfig", &SnowmanConfig::FixedConfig);
}
LIST_TYPE(SnowmanConfig);

SnowmanGameplayConfig& SnowmanConfig::GetGameplayConfig()
{
    switch (GameWorldEssentials::Essentials->CurrentGameModeConfig->GameCameraType) {
    case GameCameraType::Orbital:
        return OrbitalConfig;
    case GameCameraType::Fixed:
        return FixedConfig;
    }
    throw ArgumentError("The round's kind of camera is out of range.");
}

} // namespace Kwex::Valdor
