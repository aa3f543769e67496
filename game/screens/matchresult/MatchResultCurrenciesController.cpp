/*
 * Fills the coin, road point and ranking point displays and lets two of them grow later. Init
 * writes the full amounts; Show then empties the ranking counter, and each RankingPointsReceived
 * adds to it until the medals have paid in their share. TotalRankingPoints holds the number on
 * display, so text and sum change together in ShowRankingPoints.
 */
#include "game/screens/matchresult/MatchResultCurrenciesController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/sound/AudioClip.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/domain/match/MatchResult.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TextValueUpdateController.h"
#include "game/widgets/ranking/RankingEventTheme.h"

namespace Kwex::Valdor {

void MatchResultCurrenciesController::Describe(TypeBuilder<MatchResultCurrenciesController>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchResultCurrenciesController");
    type.Base<Component>();
    type.Required("Coins", &MatchResultCurrenciesController::Coins);
    type.Required("CoinsText", &MatchResultCurrenciesController::CoinsText);
    type.Required("CoinHolderKinom", &MatchResultCurrenciesController::CoinHolderKinom);
    type.Required("LumoPoints", &MatchResultCurrenciesController::LumoPoints);
    type.Required("LumoRoadPointsText", &MatchResultCurrenciesController::LumoRoadPointsText);
    type.Required("RankingPoints", &MatchResultCurrenciesController::RankingPoints);
    type.Required("RankingPointIcon", &MatchResultCurrenciesController::RankingPointIcon);
    type.Required("RankingPointsText", &MatchResultCurrenciesController::RankingPointsText);
    type.Required("KinomatorRankingPointsCounter", &MatchResultCurrenciesController::KinomatorRankingPointsCounter);
    type.Required("SfxRankingPoints", &MatchResultCurrenciesController::SfxRankingPoints);
}
LIST_TYPE(MatchResultCurrenciesController);

void MatchResultCurrenciesController::Init(const MatchResult& matchResult, const RankingEventTheme& theme)
{
    // Texts are filled even where their holder is switched off, so a hidden currency still has its
    // value set.
    Coins->SetActive(matchResult.ShowCoinCurrency());
    CoinsText->SetupInitiaValue(matchResult.GetCoins());
    LumoPoints->SetActive(matchResult.ShowLumoPointCurrency());
    LumoRoadPointsText->SetupInitiaValue(matchResult.GetLumoPoints());
    RankingPoints->SetActive(matchResult.ShowRankingPointCurrency());
    // The whole total goes in at once: when the show is skipped, the counter isn't emptied and
    // keeps this number.
    ShowRankingPoints(matchResult.GetRankingPoints());
    RankingPointIcon->SetSprite(theme.IconCurrency.Get());
}

// Replaces the total and doesn't add to it; a caller that adds passes the new sum.
void MatchResultCurrenciesController::ShowRankingPoints(int total)
{
    TotalRankingPoints = total;
    RankingPointsText->SetText(std::to_string(total));
}

// Adds to what is shown. After Show has set 0, medals worth 3 and 2 make the counter read 3 and
// then 5, with a pulse and a sound for each.
void MatchResultCurrenciesController::RankingPointsReceived(int points)
{
    ShowRankingPoints(TotalRankingPoints + points);
    KinomatorRankingPointsCounter->PlayAnimation(KinomationPreset::ActionPositive);
    AudioManager::Instance()->PlaySfx(SfxRankingPoints.Get());
}

void MatchResultCurrenciesController::AddCoinsByAdWatched(int coins)
{
    // The text controller does the adding here; no coin sum is kept in this class.
    CoinsText->AddValue(coins);
    CoinHolderKinom->PlayAnimation(KinomationPreset::Attention);
}

} // namespace Kwex::Valdor
