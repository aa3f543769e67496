#include "game/flow/states/RoundStates.h"

#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/LaunchStates.h"
#include "game/flow/states/WaitingStates.h"
#include "game/match/scene/BaseMultiplayerGameSceneData.h"
#include "game/screens/loading/LoadingScene.h"
#include "game/screens/matchroulette/MatchRouletteSceneData.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/match/IMatchService.h"
#include "game/session/IGameSessionService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static bool WasDrawn(const PartyUpdate& party)
{
    const std::vector<MatchModeRound>& rounds = party.MatchModeConfig->Rounds;
    const int number = party.ConnectionInfo->SessionId;
    return number >= 1 && number <= std::ssize(rounds) && rounds[number - 1].AllowedSessionTypeNames.size() > 1;
}

/// A screen from before the round may still report its failure.
static bool BelongsToARound(const Ref<ISceneData>& sceneData)
{
    return sceneData.As<LoadingSceneData>() || sceneData.As<BaseMultiplayerGameSceneData>();
}

void RouletteOrLoadingState::Init()
{
    if (Party->ConnectionInfo && WasDrawn(*Party))
        StateMachine.Replace<MatchRouletteState>(Party);
    else
        StateMachine.Replace<LoadingGameState>(Party, MatchEntry::InTurn);
}

void MatchRouletteState::Init()
{
    Show(MakeRef<MatchRouletteSceneData>(Party->ConnectionInfo->SessionType));
}

void MatchRouletteState::OnEndedAnimation()
{
    StateMachine.Replace<LoadingGameState>(Party, MatchEntry::InTurn);
}

LoadingGameState::LoadingGameState(MatchStateMachine& stateMachine, Ref<PartyUpdate> partyUpdate, MatchEntry entry)
    : BaseFlowState(stateMachine, AwaitsScreen::Yes), Party(std::move(partyUpdate)), Entry(entry)
{
    if (Party->State != PartyState::InGame)
        throw InvalidOperationError(fmt::format(R"(Estado do party update inválido: "{}".)", NameOf(Party->State)));
}

void LoadingGameState::Init()
{
    if (!Party->ConnectionInfo) // a round is due, but where it is went missing
        return GiveUp();
    try {
        Analytics()->MiniGameLoadingBegin(*Party);
        Session = GetService<IGameSessionService>()->CreateSession(Party->ConnectionInfo);
    } catch (...) {
        Log::E(this, std::current_exception());
        return GiveUp();
    }
    if (Entry == MatchEntry::Rejoin)
        StateMachine
            .ReplaceStack({MakeRef<IdleFlowState>(StateMachine), MakeRef<InFlowState>(StateMachine, nullptr),
                MakeRef<InMatchState>(StateMachine, nullptr, MatchEntry::InTurn), Ref(this)})
            .Forget();
    Screens().ShowAboveHome(MakeRef<LoadingSceneData>(Session, Party));
}

void LoadingGameState::OnLoadEnded()
{
    StateMachine.Replace<InGameState>(Elapsed(), Party, Session);
}

void LoadingGameState::OnAbortedConnection(const Ref<IGameSession>& gameSession)
{
    if (gameSession == Session)
        GiveUp();
}

void LoadingGameState::OnScreenFailed(const Ref<ISceneData>& sceneData)
{
    if (BelongsToARound(sceneData))
        GiveUp();
}

void LoadingGameState::GiveUp()
{
    if (Session)
        Session->Connection()->SetAborted();
    StateMachine.Replace<SendingPartyUpdateRequestState>(Party);
}

void InGameState::Init()
{
    Session->Ecs()->GetSystem<AnalyticsSystem>()->RegisterListener(Ref(this));
}

Ref<BaseStateResult> InGameState::Clear()
{
    Session->Ecs()->GetSystem<AnalyticsSystem>()->RemoveListener();
    return nullptr;
}

void InGameState::OnRoundOpen()
{
    Opened = Elapsed();
    Analytics()->RoundOpen(*Party, LoadingTime, *Session);
}

void InGameState::OnPartyUpdate(const Ref<PartyUpdate>& partyUpdate)
{
    if (partyUpdate->State == PartyState::Forming) {
        Session->Connection()->SetAborted();
        ShowHowTheMatchEnded(Party);
    } else if (partyUpdate->State != PartyState::InGame) {
        ThrowUnexpected(*partyUpdate);
    } else if (partyUpdate->ConnectionInfo && partyUpdate->ConnectionInfo->SessionId != Party->ConnectionInfo->SessionId) {
        Session->Connection()->SetAborted(); // there can be only one session
        StateMachine.Replace<LoadingGameState>(partyUpdate, MatchEntry::InTurn);
    }
}

void InGameState::OnClosedConnection(const Ref<IGameSession>& gameSession)
{
    if (IsOfThisRound(*gameSession))
        StateMachine.Replace<WaitingEndGameState>(PlayedRound{Party, GameTime(), Session});
}

void InGameState::OnAbortedConnection(const Ref<IGameSession>& gameSession)
{
    if (IsOfThisRound(*gameSession))
        StateMachine.Replace<SendingPartyUpdateRequestState>(Party, Opened ? RoundServer::Reached : RoundServer::NeverAnswered);
}

void InGameState::OnScreenFailed(const Ref<ISceneData>& sceneData)
{
    if (!BelongsToARound(sceneData))
        return;
    Session->Connection()->SetAborted();
    StateMachine.Replace<SendingPartyUpdateRequestState>(Party);
}

void InGameState::OnClickExitMatch()
{
    Analytics()->RoundAbandon(*Party, GameTime(), *Session);
    Session->Connection()->SetAborted();
    StateMachine.Replace<WaitingExitMatchState>(Party);
}

bool InGameState::IsOfThisRound(const IGameSession& gameSession) const
{
    return gameSession.Connection()->Info()->RoundId == Party->ConnectionInfo->RoundId;
}

} // namespace Kwex::Valdor
