/*
 * Assembles the registry of one round to suit its mode, and switches it with the connection.
 * Components are registered before the systems that work on them, and the systems go in as a tick
 * needs them: input, derived state, the mode's own progress, sync, output. Sync is also kept as a
 * member, so that listeners and the connection state reach whichever variant the mode uses.
 */
#include "game/session/SessionEcs.h"

#include "game/session/components/AbilityComponents.h"
#include "game/session/components/Command.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/input/ServerInputSystem.h"
#include "game/session/modes/ModeSchema.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/AnalyticsSystem.h"
#include "game/session/systems/DerivingSystems.h"
#include "game/session/systems/GameStateSystem.h"
#include "game/session/systems/SyncSystems.h"

namespace Kwex::Valdor {

namespace {

// Registers what all modes share, then what only this mode has.
void RegisterComponents(EcsRegistry& registry, const ModeSchema& mode)
{
    registry.RegisterComponent<Ecs::ServerId, Ecs::Command>();
    registry.RegisterComponent<Ecs::Player, Ecs::Index, Ecs::Custom, Ecs::Abilities, Ecs::Team, Ecs::Bot>();
    registry.RegisterComponent<Ecs::PlayerTag, Ecs::Spectator, Ecs::LocalPlayerTag, Ecs::LocalBotTag>();
    registry
        .RegisterComponent<Ecs::ServerPosition3, Ecs::Velocity, Ecs::Heading, Ecs::AnimationFlags, Ecs::VfxFlags, Ecs::Version>();
    registry
        .RegisterComponent<Ecs::GameState, Ecs::ServerTime, Ecs::RoundRules, Ecs::Seed, Ecs::EndgameCountdown, Ecs::VisibleTag>();
    registry.RegisterComponent<Ecs::QualificationProgress, Ecs::EliminationProgress, Ecs::GameTeamScore, Ecs::GameWinningScore>();
    registry.RegisterComponent<Ecs::Qualified, Ecs::Eliminated, Ecs::Medal, Ecs::TimeRecord, Ecs::ScoreRecord>();
    // Goes by the ability list, so an ability added there is registered without a change here.
    for (const Ecs::AbilityKind& kind : Ecs::AbilityKinds)
        registry.RegisterComponent(*kind.Component.Class);
    // The constructor picks the sync system by this same condition, so the two have to change
    // together.
    if (mode.RoundKind == ModeSchema::Kind::PlayerScores)
        registry.RegisterComponent<Ecs::GamePlayerScore, Ecs::PlayerScore>();
    for (const ComponentCoding& coding : mode.OwnComponents)
        registry.RegisterComponent(*coding.Class);
}

// The systems that only this kind of round needs, in the order they are to be registered; empty
// where it needs none.
std::vector<Ref<BaseSystem>> SystemsOf(ModeSchema::Kind kind)
{
    switch (kind) {
    case ModeSchema::Kind::Race:
        return {MakeRef<QualificationProgressSystem>(), MakeRef<RunEndGameCountdownSystem>()};
    case ModeSchema::Kind::Survival:
        return {MakeRef<EliminationProgressSystem>()};
    case ModeSchema::Kind::PlayerScores:
        return {MakeRef<GameScoreSystem>()};
    case ModeSchema::Kind::TimedTeams:
        return {MakeRef<ScoreEndGameCountdownSystem>()};
    // Teams leaves the switch for the empty list below, as a value outside the enumeration would.
    case ModeSchema::Kind::Teams:
        break;
    }
    return {};
}

} // namespace

SessionEcs::SessionEcs(SessionType sessionType, Ref<PacketQueue> packets, Ref<IOutputProvider> outputProvider)
{
    const ModeSchema& mode = ModeSchema::Of(sessionType);
    RegisterComponents(Entities, mode);

    // Kept in a local because the output system, and in some modes the sync system, work with this
    // same input object.
    const auto input = MakeRef<ServerInputSystem>(std::move(packets), mode);
    if (mode.RoundKind == ModeSchema::Kind::PlayerScores)
        Sync = MakeRef<OrbisSyncSystem>(input);
    else
        Sync = MakeRef<SingleOrbisSyncSystem>();

    Entities.RegisterSystem(input);
    Entities.RegisterSystem(MakeRef<GameStateSystem>());
    Entities.RegisterSystem(MakeRef<AnalyticsSystem>());
    Entities.RegisterSystem(MakeRef<AbilitiesSystem>());
    for (const Ref<BaseSystem>& system : SystemsOf(mode.RoundKind))
        Entities.RegisterSystem(system);
    Entities.RegisterSystem(Sync);
    Entities.RegisterSystem(MakeRef<ServerOutputSystem>(std::move(outputProvider), input));
}

void SessionEcs::RegisterListener(Ref<IEcsListener> listener)
{
    Sync->RegisterListener(std::move(listener));
}

void SessionEcs::UnregisterListener()
{
    Sync->RemoveListener();
}

void SessionEcs::SetConnected(bool isConnected)
{
    const auto output = GetSystem<ServerOutputSystem>();
    // The exchange stores the new state and yields the old one, so this is true only on the step
    // from off to on. GameSession calls in with true before each tick; without this test the
    // verdicts would be repeated every time.
    const bool isBack = !std::exchange(Sync->Enabled, isConnected) && isConnected;
    output->Enabled = isConnected;
    if (isBack)
        output->RepeatVerdicts();
}

// Can be called twice for one session, by shutdown and again by the notice of the connection's
// end, so each step here has to bear repeating.
void SessionEcs::ForgetListeners()
{
    UnregisterListener();
    GetSystem<AnalyticsSystem>()->RemoveListener();
    GetSystem<ServerOutputSystem>()->ForgetPawns();
}

} // namespace Kwex::Valdor
