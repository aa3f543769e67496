/*
 * Connects the snake game's parts to the shared managers: a bite reported by a pawn's collider
 * becomes a knock-out, and each sync moves the step chain on, then lets the tortoise and snake
 * managers show it. The parts look one another up on their common owner, so all of them must stand
 * on it.
 */
#include "game/modes/snakes/MvwManagers.h"

#include "game/modes/snakes/MvwSnakeController.h"
#include "game/modes/snakes/MvwSnakesController.h"
#include "game/modes/snakes/MvwStepViews.h"
#include "game/modes/snakes/MvwTortoisesController.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void MvwPlayerManager::Describe(TypeBuilder<MvwPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwPlayerManager");
    type.Base<BasePlayerManager>();
}
LIST_TYPE(MvwPlayerManager);

void MvwPlayerManager::GameAddColliderComponent(PawnController& pawn)
{
    // The collider raises its event only for pawns played on this client, so a client knocks out
    // only its own this way.
    pawn.AddColliderComponent<MvwPlayerCollider>().OnSnakeCollision.Subscribe(
        *this, [this](const PawnController& bitten) { KnockOut(bitten); });
}

void MvwPlayerManager::Eliminate(MvwPlayer& player)
{
    if (player.Pawn)
        player.Pawn->SnakeHit();
}

void MvwAnalyticsManager::Describe(TypeBuilder<MvwAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwAnalyticsManager");
    type.Base<SurvivalAnalyticsManager>();
}
LIST_TYPE(MvwAnalyticsManager);

void MvwMultiplayerGameManager::Describe(TypeBuilder<MvwMultiplayerGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwMultiplayerGameManager");
    type.Base<SeededGameManager>();
}
LIST_TYPE(MvwMultiplayerGameManager);

void MvwMultiplayerGameManager::Validate() const
{
    const MvwTortoisesController& floor = *Owner().Find<MvwTortoisesController>();
    floor.Validate();
    // The doors are compared with the very tiles under the tortoises' holder, because a door finds
    // what blocks its lane by looking at the children of its tiles.
    Owner().Find<MvwSnakesController>()->Validate(*floor.TortoisesHolderTransform);
}

void MvwMultiplayerGameManager::GameInit()
{
    Owner().Find<MvwAnalyticsManager>()->Init(OrbisSyncSystem);
}

void MvwMultiplayerGameManager::SyncSteps(TimeSpan timeSinceStart)
{
    // The chain is brought up to date first, as both managers below read their steps from it.
    // BeginSteps must have filled TurnManager by now.
    TurnManager->CalculateTurnAndStep(timeSinceStart);
    // The tortoises first: for one who joins during a strike, the bots must find them on their tiles.
    Owner().Find<MvwTortoisesManager>()->Sync(*TurnManager, timeSinceStart);
    Owner().Find<MvwSnakeManager>()->Sync(*TurnManager, timeSinceStart);
}

} // namespace Kwex::Valdor
