/*
 * Compares the server's turn with what this client has already shown, and passes only the
 * differences to the board. Sync hands the turn to SyncTurn, which starts afresh on a new turn
 * number, then checks the step and after it the lists. That order matters: the first step seen
 * creates the layout and the coins that the list entries refer to, and sets the phase by which the
 * board judges them.
 */
#include "game/modes/coins/SupOrbisSyncController.h"

#include "engine/base/Checked.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/EndgameCountdownManager.h"
#include "game/modes/coins/SupGameManager.h"
#include "game/modes/common/turns/TurnNews.h"
#include "game/pawns/PawnController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {
namespace {

// Indexed by the numeric value of SupTurnStep, so the order must match that enum.
constexpr std::array StepNames{"Unknown", "Anticipation", "SelectingTile", "CollectingCoins"};

/// Tells `report(id, state)` of each entry that is new, and remembers it. An empty list says nothing.
template <class State, class Report>
void ReportChanges(SupGameManager& board, const std::vector<State>& incoming, std::vector<State>& known, Report report)
{
    // Nothing is known yet, so the whole list is taken over and each entry is reported, even
    // though the comparison below then finds no difference.
    const bool isFirst = known.empty();
    if (isFirst)
        known = incoming;
    else if (!incoming.empty() && incoming.size() != known.size())
        board.ReportMisfit("length of a list");

    for (std::size_t id = 0; id < std::min(incoming.size(), known.size()); id++)
        if (std::exchange(known[id], incoming[id]) != incoming[id] || isFirst)
            report(static_cast<int>(id), incoming[id]);
}

} // namespace

void SupOrbisSyncController::Describe(TypeBuilder<SupOrbisSyncController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupOrbisSyncController");
    type.Base<BaseOrbisSyncController>();
}
LIST_TYPE(SupOrbisSyncController);

void SupOrbisSyncController::Init(Valdor::SupGameManager& gameManager, TextController& debugLabel)
{
    SupGameManager = gameManager;
    DebugLabel = debugLabel;
}

void SupOrbisSyncController::Sync()
{
    BaseOrbisSyncController::Sync();
    if (const Ecs::SupTurn* const turn = Entity->TryGetComponent<Ecs::SupTurn>())
        SyncTurn(*turn);
    // The score belongs to the player's pawn, so it waits until there is one; the turn above is
    // synced without it.
    if (Pawn)
        TurnNews::ShowScore(*Entity, *Pawn, *OrbisSyncSystem, SessionType::Sup);
}

void SupOrbisSyncController::SyncTurn(const Ecs::SupTurn& turn)
{
    const std::optional<GameStateValue> state = TurnNews::StateOf(*OrbisSyncSystem);
    if (!state || state == GameStateValue::EndGame)
        return;

    // Resetting Current also empties the remembered lists, so each entry of the new turn is
    // reported again, and the layout is set up anew. The initial -1 differs from the first turn's
    // number, which makes that turn count as new.
    if (turn.TurnNumber != Current.TurnNumber) {
        Current = {};
        Current.TurnNumber = turn.TurnNumber;
        TurnNews::ShowTurn(turn.TurnNumber, Ecs::SupTurn::TotalTurns);
    }
    if (state == GameStateValue::Ongoing) {
        VerifyStep(turn);
        VerifyLists(turn);
    }
}

void SupOrbisSyncController::VerifyStep(const Ecs::SupTurn& turn)
{
    EndgameCountdownManager& countdown = *GameCanvasEssentials::Essentials->EndgameCountdownManager;
    // Before the early return, since the time left changes with each sync while the step stays the
    // same.
    if (turn.Step == SupTurnStep::SelectingTile)
        countdown.UpdateTimer(turn.StepTotalTime, turn.StepRemainingTime);
    // A new turn begins with Unknown, so as long as the server says Unknown too, no layout is set
    // up.
    if (std::exchange(Current.Step, turn.Step) == turn.Step)
        return;

    // At whichever step this client first sees the turn.
    if (!std::exchange(Current.LayoutInitialized, true)) {
        // The server counts layouts from 1 and the board from 0: its layout 1 becomes 0. A 0
        // becomes -1, which the board reports as a misfit.
        SupGameManager->SetLayout(turn.Layout - 1);
        SupGameManager->SetTilesCoinCount(turn.CoinValues);
    }
    if (turn.Step == SupTurnStep::CollectingCoins) {
        countdown.UpdateTimer(turn.StepTotalTime, {});
        countdown.HideTimer(true);
    }
    DebugLabel->SetText(At(StepNames, static_cast<int>(turn.Step)));
    SupGameManager->SetTurnPhase(turn.Step);
}

void SupOrbisSyncController::VerifyLists(const Ecs::SupTurn& turn)
{
    Valdor::SupGameManager& board = *SupGameManager;
    // Hidden needs no call, because a coin stays unseen until it is activated.
    ReportChanges(board, turn.CoinStates, Current.CoinStates, [&](int id, SupCoinState state) {
        if (state == SupCoinState::Collected)
            board.CoinConfirmedCollected(id);
        else if (state == SupCoinState::Available)
            board.CoinAvailable(id);
        else if (state != SupCoinState::Hidden)
            throw ArgumentError("state: Split Up Coin State inválido");
    });

    // Must be read before ReportChanges fills DoorStates. A door that is Closed in the turn's
    // first list shuts with a warning of 0 seconds, one that closes later with the full one.
    const bool wasClosedBefore = Current.DoorStates.empty(); // then the warning is over too
    ReportChanges(board, turn.DoorStates, Current.DoorStates, [&](int id, SupDoorState state) {
        if (state == SupDoorState::Open)
            board.DoorConfirmedOpen(id);
        else if (state == SupDoorState::Closed)
            board.DoorConfirmedClosed(id, wasClosedBefore);
        else
            throw ArgumentError("state: Split Up Door State Invalido");
    });

    // Open needs no call, because the board switches its teleporters on with the step.
    ReportChanges(board, turn.PortalStates, Current.PortalStates, [&](int id, SupPortalState state) {
        if (state == SupPortalState::Closed)
            board.TeleporterConfirmedClosed(id);
        else if (state != SupPortalState::Open)
            throw ArgumentError("state: Split Up Portal State Invalido");
    });

    ReportChanges(board, turn.CoinsVisibility, Current.VisibilityState, [&](int id, SupCoinsVisibility state) {
        if (state == SupCoinsVisibility::Visible || state == SupCoinsVisibility::Hidden)
            board.ShowTileValue(id, state == SupCoinsVisibility::Hidden);
        else if (state != SupCoinsVisibility::Unknown)
            throw ArgumentError("state: Split Up Coin Visibility State Invalido");
    });
}

} // namespace Kwex::Valdor
