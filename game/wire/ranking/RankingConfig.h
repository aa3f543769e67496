/*
 * Declares the shapes that a ranking's configuration arrives in, from the whole config down to the
 * points for one medal and the reward for one position. Lists and optional parts are converted
 * together with the config that holds them.
 */
#pragma once
#include "game/domain/ranking/RankingConfig.h"
#include "game/wire/shop/Cost.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct MedalItem {
    static void Describe(TypeBuilder<MedalItem>& type);

    Valdor::MedalItem ToDomain() const;

    // Text that has to match a Valdor::MedalType by name when it is converted.
    std::string MedalType;
    int Points = 0;
};

struct RankingRewardItem {
    static void Describe(TypeBuilder<RankingRewardItem>& type);

    Valdor::RankingRewardItem ToDomain() const;

    int Coins = 0;
    int Gems = 0;
    int Position = 0;
    Guid Spin;
    std::string SpinInternalName;
};

struct RankingReward {
    static void Describe(TypeBuilder<RankingReward>& type);

    Valdor::RankingReward ToDomain() const;

    ListOrNull<RankingRewardItem> Rewards;
};

struct RankingConfig {
    static void Describe(TypeBuilder<RankingConfig>& type);

    Ref<Valdor::RankingConfig> ToDomain() const;

    bool Enabled = false;
    std::string Identifier;
    DateTime Start;
    std::optional<Cost> Join;
    DateTime JoinLimit;
    DateTime End;
    ListOrNull<MedalItem> MedalPoints;
    // Qualified because the member shares its type's name.
    std::optional<Wire::RankingReward> RankingReward;
    std::string EventName;
    int MaxPlayers = 0;
};

} // namespace Kwex::Valdor::Wire
