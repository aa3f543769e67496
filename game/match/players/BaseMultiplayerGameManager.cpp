/*
 * Runs the shared part of a tick for a game mode. Init must come first, as it stores the session
 * and finds the player manager that Sync relies on. Sync returns early until the needed entities
 * are there, calls GameInit once, and then passes the tick on to the clock, the players, the
 * abilities and the displays. GameSync comes last, so a mode sees all of these already updated.
 */
#include "game/match/players/BaseMultiplayerGameManager.h"

#include "engine/objects/SceneObject.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/abilities/AbilitiesManager.h"
#include "game/match/clock/TimeSynchronizerManager.h"
#include "game/match/players/BasePlayerManager.h"
#include "game/match/players/RoundNews.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void BaseMultiplayerGameManager::Describe(TypeBuilder<BaseMultiplayerGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GameManager.BaseMultiplayerGameManager");
    type.Base<Component>();
}

void BaseMultiplayerGameManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem, ObjectRef<BaseBotManager> botManager,
    Ref<PartyUpdate> partyUpdate, Ref<GameModeConfig> gameModeConfig)
{
    // The parameter is moved from here, so the lines below use the member.
    OrbisSyncSystem = std::move(orbisSyncSystem);
    // Used at once and unchecked: the object must carry a player manager.
    Players = Owner().Find<BasePlayerManager>();
    Players->Init(
        OrbisSyncSystem, OrbisSyncSystem->GetSystem<ServerOutputSystem>(), botManager, partyUpdate, std::move(gameModeConfig));
}

bool BaseMultiplayerGameManager::ShouldRunSync()
{
    const IOrbisSyncSystem& round = *OrbisSyncSystem;
    // The mode's own condition is asked last, and only when the other four hold, so an override
    // can count on those entities.
    return round.Any<Ecs::ServerTime>() && round.Any<Ecs::LocalPlayerTag>() && round.Any<Ecs::Player>()
        && round.Any<Ecs::Abilities>() && GameShouldRunSync();
}

void BaseMultiplayerGameManager::Sync()
{
    if (!ShouldRunSync())
        return;
    if (!Initialized) {
        GameInit();
        // Set only after GameInit has returned; if that throws, the next Sync tries again.
        Initialized = true;
    }

    const IOrbisSyncSystem& round = *OrbisSyncSystem;
    const GameCanvasEssentials& display = *GameCanvasEssentials::Essentials;
    const TimeSpan timeSinceStart = round.First<Ecs::ServerTime>()->TimeSinceStart;
    // The clock goes first, so that what follows works with this tick's time.
    display.TimeSynchronizerManager->UpdateServerTime(timeSinceStart.TotalSeconds());
    Players->Sync();
    GameWorldEssentials::Essentials->AbilitiesManager->Sync();
    // These are not among the things ShouldRunSync waits for, hence FirstOrDefault and not First.
    RoundNews::ShowProgress(*display.ClassificationController, round.FirstOrDefault<Ecs::QualificationProgress>().Get(),
        round.FirstOrDefault<Ecs::EliminationProgress>().Get());
    RoundNews::ShowCountdown(round.FirstOrDefault<Ecs::EndgameCountdown>().Get());
    GameSync(timeSinceStart);
}

} // namespace Kwex::Valdor
