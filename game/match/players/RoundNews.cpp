/*
 * Carries the server's data about a round to the canvas: progress, countdown, banners and the
 * local player's records. The functions keep no state, so the caller has to remember whether a
 * record was taken. TakeRecord fills the displays, and ShowPerformance asks one of them to appear.
 * GameCanvasEssentials must be set up before anything is shown, except by ShowProgress, which is
 * handed its window.
 */
#include "game/match/players/RoundNews.h"

#include "framework/application/Lookups.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/ClassificationWindowController.h"
#include "game/match/display/EndgameCountdownManager.h"
#include "game/match/display/PerformanceDisplayController.h"
#include "game/match/display/QualificationBannerController.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor::RoundNews {
namespace {

// Serves time and score alike. A call that finds a record also reports it to analytics, so a
// caller that repeats it after true would report the record twice.
template <class Record>
bool TakeRecordOfKind(const Entity& localPlayer, const PerformanceInfo& performance)
{
    const Record* const record = localPlayer.TryGetComponent<Record>();
    if (!record)
        return false;
    for (const auto& display : GameCanvasEssentials::Essentials->PerformanceDisplayControllerList)
        display->Init(*record, performance);
    GetService<IValdorAnalyticsService>()->NewMiniGameRecord(record->Value, record->RecordType);
    return true;
}

} // namespace

bool HasServerEnded(const IOrbisSyncSystem& round)
{
    const Ref<Ecs::GameState> state = round.FirstOrDefault<Ecs::GameState>();
    // As long as no GameState has arrived, the round counts as not ended.
    return state && state->Value == GameStateValue::EndGame;
}

void ShowProgress(ClassificationWindowController& window, const Ecs::QualificationProgress* qualifications,
    const Ecs::EliminationProgress* eliminations)
{
    if (qualifications)
        window.UpdateValues(qualifications->Qualified, qualifications->TotalToQualify);
    // Writes to the same window as the step above. With 5 of 10 qualified and 2 of 4 eliminated,
    // it gets 5 and 10 first and is left with 2 and 4.
    if (eliminations)
        window.UpdateValues(eliminations->Eliminated, eliminations->TotalToEliminated);
}

void ShowCountdown(const Ecs::EndgameCountdown* countdown)
{
    // Without a countdown, or without its tag, the timer is left as it is.
    if (countdown && countdown->HasComponent<Ecs::VisibleTag>())
        GameCanvasEssentials::Essentials->EndgameCountdownManager->UpdateTimer(countdown->TotalTime, countdown->Countdown);
}

void PlayQualifiedBanner(bool isFinalRound)
{
    QualificationBannerController& banner = *GameCanvasEssentials::Essentials->QualificationBannerController;
    if (isFinalRound)
        banner.PlayWinnerBanner();
    else
        banner.PlayQualifiedBanner();
}

bool TakeRecord(const Entity& localPlayer, const PerformanceInfo& performance)
{
    // Two statements on purpose: joined in one expression with ||, a time that was found would
    // keep the score from being taken.
    const bool hasTime = TakeRecordOfKind<Ecs::TimeRecord>(localPlayer, performance);
    const bool hasScore = TakeRecordOfKind<Ecs::ScoreRecord>(localPlayer, performance);
    return hasTime || hasScore;
}

void ShowPerformance(bool onBanner)
{
    // There may be no display for the place asked for, and nothing is shown then.
    if (const auto display = GameCanvasEssentials::Essentials->GetPerformanceDisplay(onBanner))
        display->TryShowDisplay();
}

} // namespace Kwex::Valdor::RoundNews
