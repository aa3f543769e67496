/*
 * Match and round events are assembled here from party updates, round results and the running
 * session's analytics system, then sent through Report. One group of methods is handed the party
 * update or connection by its caller; another asks CurrentRound for the latest update and sends
 * nothing outside a round. ReportRound puts the same leading values before each event's own.
 * Gameplay, round and correct Pindo counts live in the shared Statistics, and are raised and
 * queued for saving before the milestone check. A round's extra record must be set before
 * OnRoundComplete, which uses it up.
 */
#include "engine/base/Lists.h"
#include "engine/base/Records.h"
#include "framework/services/InternetService.h"
#include "framework/storage/DatabaseManager.h"
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/match/RoundResult.h"
#include "game/domain/match/SessionConnectionInfo.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerStatistics.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/ValdorAnalyticsService.h"
#include "game/services/hub/ISignalRService.h"
#include "game/services/match/IMatchService.h"
#include "game/session/IGameSession.h"
#include "game/session/IGameSessionService.h"
#include "game/session/SessionEcs.h"
#include "game/session/systems/AnalyticsSystem.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

// Callers dereference the result at once, so the session must have an Ecs in which this system is
// registered.
Ref<AnalyticsSystem> AnalyticsOf(const IGameSession& session)
{
    return session.Ecs()->GetSystem<AnalyticsSystem>();
}

bool IsSpectating(const IGameSession& session)
{
    return AnalyticsOf(session)->LocalPlayerStartedAsSpectator();
}

// A missing config does not stop an event; the mode is then sent blank.
std::string ModeOf(const PartyUpdate& update)
{
    return update.MatchModeConfig ? update.MatchModeConfig->MatchMode : "";
}

int SizeOf(const PartyUpdate& update)
{
    return static_cast<int>(update.Slots.size());
}

// PlayerSlot and its Custom are dereferenced without a test, here and in SkinColorOf, so any
// update passed to an event that carries the skin must have both set.
std::string SkinOf(const PartyUpdate& update)
{
    return std::to_string(update.PlayerSlot->Custom->SkinId);
}

std::string SkinColorOf(const PartyUpdate& update)
{
    return std::to_string(update.PlayerSlot->Custom->SkinColorId);
}

// Falls back to a default Guid, so that gameplay_open and gameplay_complete are still sent for an
// update without connection info, where ReportRound would drop them.
Guid MatchIdOf(const PartyUpdate& update)
{
    return update.ConnectionInfo ? update.ConnectionInfo->MatchId : Guid();
}

// Accepts a null update, so the result of CurrentRound can be passed straight in and the caller
// needs only one test.
Ref<SessionConnectionInfo> RoundOf(const Ref<PartyUpdate>& update)
{
    return update ? update->ConnectionInfo : nullptr;
}

// Looks for the id of the player in PlayerSlot among the qualified entries; absence from that list
// is what counts as not qualified.
bool HasQualified(const PartyUpdate& update, const RoundResult& result)
{
    return FindBy(result.Qualified, &RoundResultPlayer::PlayerId, update.PlayerSlot->Player->Id) != nullptr;
}

// A round adds to the total only if its result is Qualified. Null entries are tested before they
// are read and add nothing, so the list Qualified, null, Qualified gives 2.
int RoundsWon(const PlayerMatchResult& result)
{
    return Sum(result.RoundResults,
        [](const Ref<EndRoundResult>& round) { return round && round->RoundResult == RoundResultType::Qualified; });
}

} // namespace

// The template body sits in this source file because its callers are here too; a call from another
// source file would have no definition to instantiate. The values go out as session type, mode,
// session id, match id, round id, then the event's own, so an event declared in another order has
// to use Report directly.
template <class Declaration, class... Values>
void ValdorAnalyticsService::ReportRound(const Declaration& event, const PartyUpdate& update, const Values&... values) const
{
    // Without connection info the event is dropped silently, and callers get no sign of it.
    if (const Ref<SessionConnectionInfo>& round = update.ConnectionInfo)
        Report(event, round->SessionType, ModeOf(update), round->SessionId, round->MatchId, round->RoundId, values...);
}

Ref<PartyUpdate> ValdorAnalyticsService::CurrentRound() const
{
    const Ref<PartyUpdate> update = GetService<IMatchService>()->LastPartyUpdate();
    // An update that names no round is turned into null here, so a caller that gets a non-null
    // result may read ConnectionInfo without testing it again.
    return update && update->ConnectionInfo ? update : nullptr;
}

// The argument must already be JSON text. It is joined with data from the local player, who is
// dereferenced and so must exist by now.
std::string ValdorAnalyticsService::GameExtraJson(std::string specificGameParams) const
{
    return GameExtraParams(*GetService<IAccountService>()->PlayerLocal(), std::move(specificGameParams)).ToJson();
}

void ValdorAnalyticsService::GameModeSelected(const std::string& gameMode, int partySize)
{
    Report(Events::game_mode_selected, gameMode, partySize);
}

void ValdorAnalyticsService::MatchmakingBegin(const PartyUpdate& partyUpdate)
{
    Report(Events::matchmaking_begin, ModeOf(partyUpdate), SizeOf(partyUpdate), SkinOf(partyUpdate), SkinColorOf(partyUpdate));
}

// Unlike the begin and complete events, this one carries the party id and leaves out the skin and
// its colour.
void ValdorAnalyticsService::MatchmakingCancel(const PartyUpdate& partyUpdate, TimeSpan elapsed)
{
    Report(Events::matchmaking_cancel, ModeOf(partyUpdate), elapsed, partyUpdate.PartyId, SizeOf(partyUpdate));
}

void ValdorAnalyticsService::MatchmakingComplete(const PartyUpdate& partyUpdate, TimeSpan elapsed)
{
    Report(Events::matchmaking_complete, ModeOf(partyUpdate), elapsed, SizeOf(partyUpdate), SkinOf(partyUpdate),
        SkinColorOf(partyUpdate));
}

void ValdorAnalyticsService::GameplayOpen(const PartyUpdate& partyUpdate)
{
    Report(Events::gameplay_open, ModeOf(partyUpdate), SizeOf(partyUpdate), MatchIdOf(partyUpdate), SkinOf(partyUpdate),
        SkinColorOf(partyUpdate), GameExtraJson());
}

// The ids go out as match, session, round and there is no session type, so ReportRound's fixed
// order does not fit. The rule that no connection means no event is repeated by hand.
void ValdorAnalyticsService::GameplayRejoined(const PartyUpdate& partyUpdate)
{
    if (const Ref<SessionConnectionInfo>& round = partyUpdate.ConnectionInfo)
        Report(Events::gameplay_rejoined, ModeOf(partyUpdate), round->MatchId, round->SessionId, round->RoundId,
            SizeOf(partyUpdate), SkinOf(partyUpdate), SkinColorOf(partyUpdate));
}

// Both results may be null. The event then says not qualified, zero rounds won and zero coins, and
// the gameplay still counts towards the milestones.
void ValdorAnalyticsService::OnGameplayComplete(const PartyUpdate& partyUpdate, const Ref<RoundResult>& roundResult,
    const Ref<PlayerMatchResult>& matchResult, TimeSpan elapsed)
{
    // Counting comes first so that the milestone check below sees this gameplay included: if
    // Gameplays goes from 4 to 5, gameplay_complete_5 follows the ordinary event.
    Statistics->IncrementGameplays();
    DatabaseManager->StoreLater(Statistics);
    Report(Events::gameplay_complete, ModeOf(partyUpdate), MatchIdOf(partyUpdate), elapsed,
        roundResult && HasQualified(partyUpdate, *roundResult), matchResult ? RoundsWon(*matchResult) : 0,
        matchResult ? matchResult->Reward.Coins : 0, SizeOf(partyUpdate), SkinOf(partyUpdate), SkinColorOf(partyUpdate),
        GameExtraJson());

    using namespace Events;
    // Only an exact count matches, so a count of 6 sends nothing more, and neither does anything
    // above 50.
    ReportMilestone({{1, gameplay_complete_1}, {5, gameplay_complete_5}, {10, gameplay_complete_10}, {15, gameplay_complete_15},
                        {20, gameplay_complete_20}, {25, gameplay_complete_25}, {50, gameplay_complete_50}},
        Statistics->Gameplays);
}

void ValdorAnalyticsService::MatchFlowTimeout(MatchFlowTimeoutType type)
{
    // Indexed by the numeric value of the connection state, so the texts must stay in the order of
    // that enum: a value of 2 is sent as "Connecting". A new enum value needs an entry here, or
    // the index runs past the end.
    constexpr const char* StateNames[] = {"Disconnected", "Connected", "Connecting", "Reconnecting"};
    const char* const state = StateNames[static_cast<int>(GetService<ISignalRService>()->ConnectionState())];
    Report(Events::match_flow_timeout, type, state, GetService<Tamber::IInternetService>()->HasInternet());
}

void ValdorAnalyticsService::MiniGameLoadingBegin(const PartyUpdate& partyUpdate)
{
    ReportRound(Events::minigame_loading_begin, partyUpdate);
}

void ValdorAnalyticsService::RoundOpen(const PartyUpdate& partyUpdate, TimeSpan timeToLoad, const IGameSession& gameSession)
{
    // Kept for the two game state reads below. The state value is sent as the decimal text of its
    // number, not as a name, so renumbering that enum changes what is reported.
    const Ref<AnalyticsSystem> round = AnalyticsOf(gameSession);
    ReportRound(Events::round_open, partyUpdate, SizeOf(partyUpdate), SkinOf(partyUpdate), SkinColorOf(partyUpdate),
        IsSpectating(gameSession), timeToLoad, std::to_string(static_cast<int>(round->GetGameStateValue())),
        round->GetGameStateTime(), GraphicQuality(), GameExtraJson());
}

// Leaves the Rounds counter alone, so abandoned rounds do not move the player towards a round
// milestone.
void ValdorAnalyticsService::RoundAbandon(
    const PartyUpdate& partyUpdate, TimeSpan timeToComplete, const IGameSession& gameSession)
{
    ReportRound(Events::round_abandon, partyUpdate, SizeOf(partyUpdate), SkinOf(partyUpdate), SkinColorOf(partyUpdate),
        IsSpectating(gameSession), timeToComplete);
}

// The record is turned into text at once, so the caller need not keep it alive. A second call
// before the round completes replaces the first.
void ValdorAnalyticsService::SetRoundCompleteExtraParams(const ExtraParams& record)
{
    RoundCompleteExtraParams = record.ToJson();
}

void ValdorAnalyticsService::OnRoundComplete(
    const PartyUpdate& partyUpdate, const RoundResult& roundResult, TimeSpan timeToComplete, const IGameSession& gameSession)
{
    // The round is counted even when the update has no connection info and ReportRound sends
    // nothing.
    Statistics->IncrementRounds();
    DatabaseManager->StoreLater(Statistics);
    // What a later round sends without a record of its own is an empty text, where the first sends null.
    const std::string extra = GameExtraJson(std::exchange(RoundCompleteExtraParams, R"("")"));
    // The extra text was swapped out of the member before this call, so one record goes with at
    // most one completed round.
    ReportRound(Events::round_complete, partyUpdate, SizeOf(partyUpdate), SkinOf(partyUpdate), SkinColorOf(partyUpdate),
        IsSpectating(gameSession), timeToComplete, HasQualified(partyUpdate, roundResult), GraphicQuality(), extra);

    using namespace Events;
    // The count comes from the saved statistics and so carries on across launches. Steps widen
    // from 5 to 20, then to 30 and 50; counts in between, such as 30, send nothing.
    ReportMilestone(
        {{1, round_complete_1}, {5, round_complete_5}, {10, round_complete_10}, {15, round_complete_15}, {20, round_complete_20},
            {40, round_complete_40}, {60, round_complete_60}, {80, round_complete_80}, {100, round_complete_100},
            {120, round_complete_120}, {150, round_complete_150}, {200, round_complete_200}},
        Statistics->Rounds);
}

// Needs both a current round and a running session, since the spectator flag is read from the
// session; if either is missing, nothing is sent.
void ValdorAnalyticsService::BotAssignment(int index)
{
    const Ref<PartyUpdate> update = CurrentRound();
    if (!update)
        return;
    if (const Ref<IGameSession> session = GetService<IGameSessionService>()->FindCurrentSession())
        ReportRound(Events::bot_assignment, *update, IsSpectating(*session), index);
}

void ValdorAnalyticsService::MiniGameRenderTime(int renderTime)
{
    if (const Ref<PartyUpdate> update = CurrentRound())
        ReportRound(Events::minigame_render_time, *update, renderTime);
}

void ValdorAnalyticsService::NewMiniGameRecord(TimeSpan record, RecordType recordType)
{
    // Whole milliseconds only, with the remainder cut off and not rounded: 1.2349 seconds becomes
    // 1234. The int overload then applies the checks.
    NewMiniGameRecord(static_cast<int>(record.Ticks / TimeSpan::TicksPerMillisecond), recordType);
}

void ValdorAnalyticsService::NewMiniGameRecord(int record, RecordType recordType)
{
    const Ref<PartyUpdate> update = CurrentRound();
    if (!update || recordType == RecordType::Unknown || recordType == RecordType::NoRecord)
        return;
    const SessionConnectionInfo& round = *update->ConnectionInfo;
    // The number travels as text, so a time of 1234 ms and a plain score of 1234 are both sent as
    // "1234". The session id is not part of this event.
    Report(Events::new_minigame_record, round.SessionType, ModeOf(*update), round.MatchId, round.RoundId, std::to_string(record),
        recordType);
}

// Here the round id comes before the match id and the session id follows the section, with no
// mode, hence Report and not ReportRound. A null extra is sent as the JSON text null.
void ValdorAnalyticsService::SectionCompleted(int section, TimeSpan elapsed, const ISectionCompletedExtraParams* extra)
{
    if (const Ref<SessionConnectionInfo> round = RoundOf(CurrentRound()))
        Report(Events::section_completed, round->SessionType, round->RoundId, round->MatchId, elapsed, section, round->SessionId,
            extra ? extra->ToJson() : "null");
}

void ValdorAnalyticsService::TriviaAnswer(
    int section, TimeSpan elapsed, const std::string& trivia, const std::string& answer, bool correct)
{
    if (const Ref<SessionConnectionInfo> round = RoundOf(CurrentRound()))
        Report(
            Events::trivia_answer, round->SessionType, round->RoundId, round->MatchId, elapsed, section, trivia, answer, correct);
}

void ValdorAnalyticsService::PlayerKnockout(
    TimeSpan elapsed, int section, float x, float y, float z, const std::string& knockoutType)
{
    // The position becomes a single text with two decimals per axis: 1.5, 0 and -2.346 give "1.50,
    // 0.00, -2.35". This format keeps the decimal point whatever the locale.
    if (const Ref<SessionConnectionInfo> round = RoundOf(CurrentRound()))
        Report(Events::player_knockout, round->SessionType, round->RoundId, round->MatchId, elapsed, knockoutType,
            fmt::format("{:.2f}, {:.2f}, {:.2f}", x, y, z), section);
}

// The caller supplies the connection, so neither this nor the other Pindo events depend on
// CurrentRound. The categories are packed into one value.
void ValdorAnalyticsService::PindoOpen(
    const std::string& letter, const std::vector<std::string>& categories, const SessionConnectionInfo& connectionInfo)
{
    Report(Events::pindo_open, connectionInfo.SessionType, connectionInfo.RoundId, connectionInfo.MatchId, letter,
        WriteRecord(categories));
}

void ValdorAnalyticsService::PindoLetterDiscard(
    const std::string& letter, const std::vector<std::string>& categories, const SessionConnectionInfo& connectionInfo)
{
    Report(Events::pindo_letter_discard, connectionInfo.SessionType, connectionInfo.RoundId, connectionInfo.MatchId, letter,
        WriteRecord(categories));
}

void ValdorAnalyticsService::PindoAnswered(const std::string& category, const std::string& letter, const std::string& answer,
    bool correct, const SessionConnectionInfo& connectionInfo)
{
    // The milestone check stays inside this branch on purpose of the count: a wrong answer leaves
    // it at 1 after the first correct one, and checking again would send the milestone twice.
    if (correct) {
        Statistics->IncrementPindoCorrectAnswers();
        DatabaseManager->StoreLater(Statistics);
        ReportMilestone({{1, Events::pindo_answered_correct_1}}, Statistics->PindoCorrectAnswers);
    }
    Report(Events::pindo_answered, connectionInfo.SessionType, connectionInfo.RoundId, connectionInfo.MatchId, category, letter,
        answer, correct);
}

// The onboarding events take the game from the caller and never consult the match service, so they
// work without a party update, and they leave the saved counters alone.
void ValdorAnalyticsService::OnboardingLoadingBegin(SessionType minigame)
{
    Report(Events::onboarding_minigame_loading_begin, minigame);
}

void ValdorAnalyticsService::OnboardingRoundOpen(SessionType minigame, TimeSpan elapsed)
{
    Report(Events::onboarding_round_open, minigame, elapsed);
}

void ValdorAnalyticsService::OnboardingRoundComplete(SessionType minigame, TimeSpan elapsed)
{
    Report(Events::onboarding_round_complete, minigame, elapsed);
}

void ValdorAnalyticsService::OnboardingSectionCompleted(SessionType minigame, TimeSpan elapsed, int section)
{
    Report(Events::onboarding_section_completed, minigame, elapsed, section);
}

void ValdorAnalyticsService::OnboardingFinalSectionCompleted(SessionType minigame, TimeSpan elapsed)
{
    // The last section shares the ordinary section event and is told apart by this number alone,
    // so no ordinary onboarding section may use 99.
    constexpr int FinalSection = 99;
    OnboardingSectionCompleted(minigame, elapsed, FinalSection);
}

void ValdorAnalyticsService::OnboardingTriviaAnswer(
    SessionType minigame, TimeSpan elapsed, int section, const std::string& trivia, const std::string& answer, bool accepted)
{
    Report(Events::onboarding_trivia_answer, minigame, elapsed, section, trivia, answer, accepted);
}

void ValdorAnalyticsService::OnboardingPlayerKnockout(
    SessionType minigame, TimeSpan elapsed, const std::string& knockoutType, int section)
{
    Report(Events::onboarding_player_knockout, minigame, elapsed, knockoutType, section);
}

void ValdorAnalyticsService::OnboardingCompleted(const std::string& onboardingName)
{
    Report(Events::onboarding_completed, onboardingName);
}

} // namespace Kwex::Valdor
