#pragma once
#include "game/domain/abilities/AbilityName.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/rewards/CloudDrop.h"
#include "game/domain/shop/Spin.h"

namespace Kwex::Valdor {

/// What a level of the road pays. An amount or skin of 0 is none.
class LevelReward : public Shared {
public:
    void SetLoopItem() { IsLoopItem = true; }

    int Coins = 0;
    int Gems = 0;
    Ref<Valdor::Spin> Spin;
    int SkinId = 0;
    Valdor::Feature Feature = Valdor::Feature::Unknown;
    bool CloudDrop = false;
    CloudDropRarity DropRarity = CloudDropRarity::Unknown;
    int CardsAmount = 0;
    Valdor::AbilityName AbilityName = Valdor::AbilityName::Unknown;
    bool IsLoopItem = false; // paid again for each level beyond the road's end
};

class Level : public Shared {
public:
    Level(int number, int xpToLevelUp, Ref<LevelReward> reward);

    int Number = 0;
    int XpToLevelUp = 0;
    Ref<LevelReward> Reward;
};

class TrackLevels : public Shared {
public:
    /// There must be a last level: its reward becomes the loop item.
    explicit TrackLevels(std::vector<Ref<Level>> levels);

    std::vector<Ref<Level>> Levels;
};
using ITrackLevels = TrackLevels;

} // namespace Kwex::Valdor
