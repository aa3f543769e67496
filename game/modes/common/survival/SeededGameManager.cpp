/*
 * Drives a seeded round from the server's time: GameSync fetches the seed, calls BeginSteps once
 * and then hands the time to SyncSteps. It reads the seed without a null test, so it relies on
 * GameShouldRunSync having been true first.
 */
#include "game/modes/common/survival/SeededGameManager.h"

#include "engine/objects/SceneObject.h"
#include "framework/logging/Log.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/match/players/RoundNews.h"
#include "game/modes/common/seeds/SeedManager.h"
#include "game/modes/common/survival/NamedStep.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void SeededGameManager::Describe(TypeBuilder<SeededGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.SeededGameManager");
    type.Base<BaseMultiplayerGameManager>();
}

void SeededGameManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem, ObjectRef<BaseBotManager> botManager,
    Ref<PartyUpdate> partyUpdate, Ref<GameModeConfig> gameModeConfig)
{
    BaseMultiplayerGameManager::Init(std::move(orbisSyncSystem), botManager, std::move(partyUpdate), std::move(gameModeConfig));
    SeedManager = Owner().Find<Valdor::SeedManager>();
    // The parameter was moved into the base's Init, so the member is passed on here.
    SeedManager->Init(OrbisSyncSystem);
}

bool SeededGameManager::GameShouldRunSync()
{
    return SeedManager->ShouldRunSync();
}

void SeededGameManager::GameSync(TimeSpan timeSinceStart)
{
    // Once the server has ended the round, the steps stay where they are.
    if (RoundNews::HasServerEnded(*OrbisSyncSystem))
        return;
    // No round lasts that long, and one such time would have a tick build millions of steps.
    constexpr TimeSpan Longest = TimeSpan::FromMinutes(30);
    // Exactly 30 minutes still passes. A tick beyond that is dropped before it can begin the
    // steps, and a later tick with a sound time carries on as usual.
    if (timeSinceStart > Longest) {
        if (!std::exchange(HasReportedWildTime, true))
            Log::E(this, ArgumentError("The server's time is beyond any round: " + timeSinceStart.ToString()));
        return;
    }

    SeedManager->Sync();
    // The flag is set before BeginSteps runs, so even a throw there doesn't make it run twice.
    if (!std::exchange(HasBegun, true))
        BeginSteps(SeedManager->ServerSeed->Value,
            StepSpan(GameWorldEssentials::Essentials->TimelineCinematicController->IntroDuration));
    SyncSteps(timeSinceStart);
}

} // namespace Kwex::Valdor
