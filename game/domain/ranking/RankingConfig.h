#pragma once
#include "game/domain/match/Medal.h"
#include "game/domain/shop/Cost.h"
#include "game/domain/shop/Spin.h"

namespace Kwex::Valdor {

struct MedalItem {
    Valdor::MedalType MedalType = Valdor::MedalType::None;
    int Stars = 0; // the points that it is worth
};

/// The prize for one place.
struct RankingRewardItem {
    int Coins = 0;
    int Gems = 0;
    int Position = 0;
    Guid Spin; // empty without one
    SpinType SpinInternalName = SpinType::Unknown;
};

struct RankingReward {
    std::vector<RankingRewardItem> Rewards;
};

/// The settings of the ranking event. Its window is read by the game's clock.
class RankingConfig : public Shared {
public:
    bool RankingActive() const;
    bool CanJoin() const;

    bool Enabled = false;
    std::string Id;
    DateTime Start;
    Cost Join;
    DateTime JoinLimit;
    DateTime End;
    std::vector<MedalItem> MedalPoints;
    Valdor::RankingReward RankingReward;
    std::string EventName;
    int MaxPlayers = 0;
};
using IRankingConfig = RankingConfig;

} // namespace Kwex::Valdor
