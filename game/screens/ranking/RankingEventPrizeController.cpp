#include "game/screens/ranking/RankingEventPrizeController.h"

#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/services/texts/ITextService.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void RankingEventPrizeView::Describe(TypeBuilder<RankingEventPrizeView>& type)
{
    type.Name("Kwex.Valdor.Controller.Ranking.RankingEventPrizeView");
    type.Base<Component>();
    type.Required("LayoutChanger", &RankingEventPrizeView::LayoutChanger);
    type.Required("Label", &RankingEventPrizeView::Label);
}
LIST_TYPE(RankingEventPrizeView);

void RankingEventPrizeView::InitPrizeValue(std::string_view layout, std::string value)
{
    LayoutChanger->ChangeTo(layout);
    Label->SetText(std::move(value));
}

void RankingEventPrizeController::Describe(TypeBuilder<RankingEventPrizeController>& type)
{
    type.Name("Kwex.Valdor.Controller.Ranking.RankingEventPrizeController");
    type.Base<Component>();
    type.Required("PrizeViewTemplate", &RankingEventPrizeController::PrizeViewTemplate);
}
LIST_TYPE(RankingEventPrizeController);

void RankingEventPrizeController::InitEventReward(const RankingRewardItem& reward)
{
    for (const ObjectRef<RankingEventPrizeView>& view : PrizePool)
        view->Owner().SetActive(false);
    PoolIndex = 0;
    if (reward.Spin != Guid())
        ShowSpin(reward);
    if (reward.Coins > 0)
        UpdateView("Coin", fmt::to_string(reward.Coins));
    if (reward.Gems > 0)
        UpdateView("Gem", fmt::to_string(reward.Gems));
}

void RankingEventPrizeController::ShowSpin(const RankingRewardItem& reward)
{
    const ITextService& texts = *GetService<ITextService>();
    switch (reward.SpinInternalName) {
    case SpinType::Unknown:
        return;
    case SpinType::FreeDailySpin:
    case SpinType::RewardedAdDailySpin:
        return UpdateView("RarityUncommon", texts[TextKey::prize_tooltip_spin_daily]);
    case SpinType::CommonSpin:
        return UpdateView("RarityCommon", texts[TextKey::prize_tooltip_spin_common]);
    case SpinType::RareSpin:
        return UpdateView("RarityRare", texts[TextKey::prize_tooltip_spin_rare]);
    case SpinType::EpicSpin:
        return UpdateView("RarityEpic", texts[TextKey::prize_tooltip_spin_epic]);
    }
}

void RankingEventPrizeController::UpdateView(std::string_view layout, std::string value)
{
    if (PoolIndex == PrizePool.size())
        PrizePool.push_back(Instantiate(PrizeViewTemplate, &Owner()).Find<RankingEventPrizeView>());
    RankingEventPrizeView& view = *PrizePool[PoolIndex++];
    view.Owner().SetActive(true);
    view.InitPrizeValue(layout, std::move(value));
}

} // namespace Kwex::Valdor
