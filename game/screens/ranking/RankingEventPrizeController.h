#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TextController;

struct RankingRewardItem;

/// A line of a prize.
class RankingEventPrizeView final : public Component {
public:
    static void Describe(TypeBuilder<RankingEventPrizeView>& type);

    void InitPrizeValue(std::string_view layout, std::string value);

private:
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<TextController> Label;
};

/// Lists what a place wins: its wheel, its coins, its gems.
class RankingEventPrizeController final : public Component {
public:
    static void Describe(TypeBuilder<RankingEventPrizeController>& type);

    void InitEventReward(const RankingRewardItem& reward);

private:
    void ShowSpin(const RankingRewardItem& reward);
    void UpdateView(std::string_view layout, std::string value);

    Template PrizeViewTemplate;
    std::vector<ObjectRef<RankingEventPrizeView>> PrizePool;
    std::size_t PoolIndex = 0;
};

} // namespace Kwex::Valdor
