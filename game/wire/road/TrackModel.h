/*
 * Describes a level track on the wire as three nested structs, from the track through its levels
 * to the optional reward of each level.
 */
#pragma once
#include "game/domain/road/TrackLevels.h"
#include "game/wire/shop/Spin.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct LevelRewardModel {
    static void Describe(TypeBuilder<LevelRewardModel>& type);

    Ref<LevelReward> ToDomain() const;

    int Coins = 0;
    int Gems = 0;
    std::optional<Wire::Spin> Spin;
    int SkinNumber = 0;
    std::string FeatureInternalName;
    bool CloudDrop = false;
    // Text here and a CloudDropRarity in the domain; CloudDrop itself is only a flag.
    std::string DropRarity;
    int CardsAmount = 0;
    std::string AbilityCard;
};

struct LevelModel {
    static void Describe(TypeBuilder<LevelModel>& type);

    Ref<Valdor::Level> ToDomain() const;

    int Number = 0;
    int XpToLevelUp = 0;
    std::optional<LevelRewardModel> Reward;
};

struct TrackModel {
    static void Describe(TypeBuilder<TrackModel>& type);

    Ref<TrackLevels> ToDomain() const;

    std::vector<LevelModel> Levels;
};

} // namespace Kwex::Valdor::Wire
