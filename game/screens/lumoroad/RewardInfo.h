#pragma once
#include "game/Valdor.h"
#include "game/domain/abilities/Ability.h"
#include "game/domain/road/TrackLevels.h"
#include "game/domain/skins/CharacterSkin.h"

#include <string>

namespace Kwex::Valdor {

class AbilityConfigManager;

enum class RewardType { None, Coins, Gems, Spin, Skin, Ranking, GameMode, AbilityCard, CloudDrop, Loop };
enum class SpinCategory { Unknown, Skin, CoinsAndGems, AbilityCards };

/// A reward of the road, as its item shows it.
struct RewardInfo {
    /// Throws ArgumentError for a wheel or a feature that the road has no words for.
    static RewardInfo Of(const LevelReward& reward, const AbilityConfigManager& abilities);

    std::string Label;
    RewardType Type = RewardType::None;
    bool Available = false; // it waits to be collected
    CharacterSkinRarity Rarity = CharacterSkinRarity::Unknown;
    Valdor::SpinCategory SpinCategory = Valdor::SpinCategory::Unknown;
    Valdor::AbilityRarity AbilityRarity = Valdor::AbilityRarity::Unknown;
    Valdor::CloudDropRarity CloudDropRarity = Valdor::CloudDropRarity::Unknown;
    std::string PictureKey; // of the card
    int CardAmount = 0;
};

} // namespace Kwex::Valdor
