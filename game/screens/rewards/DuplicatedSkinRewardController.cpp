/*
 * Shows a converted reward as a number and switches the layout to its currency. Both Init
 * overloads set the text and then end in LayoutChangeCurrency, so the amount and the icon change
 * together.
 */
#include "game/screens/rewards/DuplicatedSkinRewardController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/domain/rewards/GameContent.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void DuplicatedSkinRewardController::Describe(TypeBuilder<DuplicatedSkinRewardController>& type)
{
    type.Name("Kwex.Valdor.Controller.DuplicatedSkinRewardController");
    type.Base<Component>();
    type.Required("RewardValue", &DuplicatedSkinRewardController::RewardValue);
    type.Required("LayoutCurrency", &DuplicatedSkinRewardController::LayoutCurrency);
}
LIST_TYPE(DuplicatedSkinRewardController);

void DuplicatedSkinRewardController::Init(const CharacterSkinContent& skinContent)
{
    // Coins win: 100 coins and 30 gems show 100 as gold, and the gems aren't shown. With 0 coins
    // and 30 gems it shows 30 as gems, and with neither, 0 as gems.
    const bool isCoin = skinContent.CoinsReward > 0;
    RewardValue->SetText(fmt::to_string(isCoin ? skinContent.CoinsReward : skinContent.GemsReward));
    LayoutChangeCurrency(isCoin);
}

void DuplicatedSkinRewardController::Init(const CardsReward& cardsReward)
{
    RewardValue->SetText(fmt::to_string(cardsReward.ConvertedCoins));
    LayoutChangeCurrency(/*isCoin=*/true);
}

void DuplicatedSkinRewardController::LayoutChangeCurrency(bool isCoin)
{
    LayoutCurrency->ChangeTo(isCoin ? "Gold" : "Gem");
}

} // namespace Kwex::Valdor
