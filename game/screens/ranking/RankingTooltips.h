#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/ranking/RankingConfig.h"

namespace Orbis {
class Rectangle;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class RankingEventPrizeController;

/// A panel that the next tap closes, wherever it lands. It sits on the area that takes the tap.
class RankingTooltip : public Component {
public:
    static void Describe(TypeBuilder<RankingTooltip>& type);

    void Init();

protected:
    ObjectRef<KinomatorBase> Panel;
};

/// Points at the own row.
class RankingPlayerTooltip final : public RankingTooltip {
public:
    static void Describe(TypeBuilder<RankingPlayerTooltip>& type);

    void ShowPlayerTooltip(const SceneObject& ownRow);
};

/// Tells what a place wins.
class RankingPrizeTooltip final : public RankingTooltip {
public:
    static void Describe(TypeBuilder<RankingPrizeTooltip>& type);

    void Init(std::vector<RankingRewardItem> rewards);
    bool HasReward(int position) const { return RewardOf(position) != nullptr; }

    /// Nothing for a place without a prize.
    void ShowPrizeTooltip(int position, Vector3 worldPosition);

private:
    const RankingRewardItem* RewardOf(int position) const;

    ObjectRef<Rectangle> Tip;
    ObjectRef<RankingEventPrizeController> PrizeController;
    std::vector<RankingRewardItem> RankingRewardItems;
};

} // namespace Kwex::Valdor
