#include "game/screens/profile/StatsContainerController.h"

#include "game/domain/player/PlayerStats.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void StatsContainerController::Describe(TypeBuilder<StatsContainerController>& type)
{
    type.Name("Kwex.Valdor.Controller.StatsContainerController");
    type.Base<Component>();
    type.Required("GoldMedals", &StatsContainerController::GoldMedals);
    type.Required("SilverMedals", &StatsContainerController::SilverMedals);
    type.Required("BronzeMedals", &StatsContainerController::BronzeMedals);
    type.Required("TotalWins", &StatsContainerController::TotalWins);
    type.Required("FinalsPlayed", &StatsContainerController::FinalsPlayed);
    type.Required("TotalRounds", &StatsContainerController::TotalRounds);
    type.Required("TotalMatches", &StatsContainerController::TotalMatches);
}
LIST_TYPE(StatsContainerController);

void StatsContainerController::Init(const PlayerStats& stats)
{
    GoldMedals->SetText(std::to_string(stats.GoldMedals));
    SilverMedals->SetText(std::to_string(stats.SilverMedals));
    BronzeMedals->SetText(std::to_string(stats.BronzeMedals));
    TotalWins->SetText(std::to_string(stats.TotalWins));
    FinalsPlayed->SetText(std::to_string(stats.TotalFinalRounds));
    TotalRounds->SetText(std::to_string(stats.TotalRounds));
    TotalMatches->SetText(std::to_string(stats.TotalMatches));
}

} // namespace Kwex::Valdor
