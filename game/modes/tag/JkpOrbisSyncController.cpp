/*
 * Compares an entity's components with what was last seen, tick by tick, and passes the
 * differences on to the shared JkpGameManager. Sync handles a caught player first, then the turn,
 * then the local player's score and countdown, and does so only while the match is ongoing. A
 * change of step runs in a fixed order: old catches are cleared on a shuffle, the symbols are read
 * anew, and only then does the manager learn of the step.
 */
#include "game/modes/tag/JkpOrbisSyncController.h"

#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/display/EndgameCountdownManager.h"
#include "game/modes/common/turns/TurnNews.h"
#include "game/modes/tag/JKpPlayerCollider.h"
#include "game/modes/tag/JkpGameManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void JkpOrbisSyncController::Describe(TypeBuilder<JkpOrbisSyncController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Jkp.JkpOrbisSyncController");
    type.Base<BaseOrbisSyncController>();
}
LIST_TYPE(JkpOrbisSyncController);

void JkpOrbisSyncController::Init(Valdor::JkpGameManager& gameManager, TextController& debugLabel)
{
    JkpGameManager = gameManager;
    DebugLabel = debugLabel;
}

void JkpOrbisSyncController::GameAddColliderComponent(PawnController& pawn)
{
    // Each pawn gets a collider of its own, but all of them report to the one manager.
    pawn.AddColliderComponent<JKpPlayerCollider>().OnPlayerCollision.Subscribe(
        *JkpGameManager, &Valdor::JkpGameManager::OnPlayerCollided);
}

void JkpOrbisSyncController::Sync()
{
    const std::optional<GameStateValue> state = TurnNews::StateOf(*OrbisSyncSystem);
    if (state == GameStateValue::EndGame && Pawn && JKpPlayerCollider::Of(*Pawn).IsBeingCaught)
        JKpPlayerCollider::Of(*Pawn).Release(); // before the verdict's picture is taken
    BaseOrbisSyncController::Sync();
    // With no state yet, the empty optional also differs from Ongoing, so nothing below runs
    // before the match does.
    if (state != GameStateValue::Ongoing)
        return;

    if (Ecs::JkpTagged* const tagged = Entity->TryGetComponent<Ecs::JkpTagged>(); tagged && Pawn && Pawn->Loaded)
        SyncCatch(*tagged);
    if (const Ecs::JkpTurn* const turn = Entity->TryGetComponent<Ecs::JkpTurn>())
        SyncTurn(*turn);
    if (Entity->HasComponent<Ecs::LocalPlayerTag>() && Pawn) {
        TurnNews::ShowScore(*Entity, *Pawn, *OrbisSyncSystem, SessionType::Jkp);
        JkpGameManager->VerifyEndGameCountdown(*GameCanvasEssentials::Essentials->EndgameCountdownManager, *Pawn);
    }
}

void JkpOrbisSyncController::SyncCatch(Ecs::JkpTagged& tagged) const
{
    // Once true it stays true, even if the pawn leaves the cage; the shuffle later reads it to
    // choose who gets the respawn effect.
    tagged.InEliminationArea = tagged.InEliminationArea || JkpGameManager->CheckInCage(*Pawn);
    if (!std::exchange(tagged.TaggedAnimationPlayed, true))
        JkpGameManager->PlayTaggedAnimation(*Pawn);
}

void JkpOrbisSyncController::SyncTurn(const Ecs::JkpTurn& turn)
{
    // CurrentTurnStep already holds the new step when the calls below run, and
    // DeleteAllJkpTaggedComponentsOnShuffle relies on that. It starts as neither step, so the
    // first Tag or Shuffle counts as a change.
    if (std::exchange(CurrentTurnStep, turn.Step) != turn.Step) {
        DebugLabel->SetText(turn.Step == JkpTurnStep::Tag ? "Tag" : "Shuffle");
        DeleteAllJkpTaggedComponentsOnShuffle();
        UpdateAllSymbols();
        JkpGameManager->UpdateTurnStep(turn);
    }
    // The stored number starts at 0, so turn 1 is announced as well; later ticks with the same
    // number show nothing.
    if (std::exchange(CurrentTurnNumber, turn.TurnNumber) != turn.TurnNumber)
        TurnNews::ShowTurn(turn.TurnNumber, Ecs::JkpTurn::TotalTurns);

    // A new time would bring a hidden countdown back, in every tick.
    if (EndgameCountdownManager& countdown = *GameCanvasEssentials::Essentials->EndgameCountdownManager;
        countdown.DisplayedTimer())
        countdown.UpdateTimer(turn.StepTotalTime, turn.StepRemainingTime);
}

void JkpOrbisSyncController::DeleteAllJkpTaggedComponentsOnShuffle() const
{
    if (CurrentTurnStep != JkpTurnStep::Shuffle)
        return;
    for (const Ref<Ecs::Index>& index : OrbisSyncSystem->ListComponents<Ecs::Index>()) {
        const ObjectRef<PawnController> pawn
            = GameWorldEssentials::Essentials->PawnManager->GetPawnControllerByIndex(index->Value);
        if (!pawn || !pawn->Loaded || index->HasComponent<Ecs::Spectator>())
            continue;
        pawn->AnimatorController->HideVisualElements(false);
        pawn->SetJokenpoDisplayActive(!JkpGameManager->CheckInCage(*pawn));
        if (const auto* const tagged = index->Entity().TryGetComponent<Ecs::JkpTagged>(); tagged && !tagged->InEliminationArea)
            pawn->VfxController->PlayVfx(VfxType::Respawn);
    }
    // This must follow the loop above, which still reads InEliminationArea from these components.
    // It also covers players whose pawn was skipped there.
    for (const Ref<Ecs::JkpTagged>& tagged : OrbisSyncSystem->ListComponents<Ecs::JkpTagged>())
        tagged->Destroy();
}

void JkpOrbisSyncController::UpdateAllSymbols() const
{
    // Starting from empty leaves out players who no longer hold a symbol.
    JkpGameManager->Symbols.clear();
    for (const Ref<Ecs::Symbol>& symbol : OrbisSyncSystem->ListComponents<Ecs::Symbol>())
        JkpGameManager->Symbols[symbol->Entity().GetComponent<Ecs::Index>().Value] = symbol->Value;
}

} // namespace Kwex::Valdor
