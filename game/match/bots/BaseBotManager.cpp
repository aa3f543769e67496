/*
 * Drives a client's bots through one long routine. Run waits for a first bot, a finished scan and
 * the active game state, then lets the mode start its bots once and goes on to passes that rescan
 * the graph and let the bots think. Bots may be taken over or released at any moment in between,
 * so a mode has to handle newcomers in GameTakeControl, which runs once the bot is in the list.
 */
#include "game/match/bots/BaseBotManager.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Console.h"
#include "engine/navigation/NavigationGraph.h"
#include "game/match/GameStateManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/Spawner.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor {

void BaseBotManager::Describe(TypeBuilder<BaseBotManager>& type)
{
    type.Name("Kwex.Valdor.BaseBotManager");
    type.Base<Component>();
    type.Member("IsAstarCached", &BaseBotManager::IsAstarCached);
    type.Member("ContinuosBake", &BaseBotManager::ContinuosBake);
    type.Member("ContinuosSearch", &BaseBotManager::ContinuosSearch);
    type.Member("Graph", &BaseBotManager::Graph);
}

void BaseBotManager::OnCreated()
{
    if (Instance)
        return Console::Error("Multiple instances of BaseBotManager");
    Instance = this;
    if (!Graph)
        Graph = Scenes::Current().Find<NavigationGraph>();
}

void BaseBotManager::OnEnabled()
{
    if (const auto states = Scenes::Current().Find<GameStateManager>()) {
        StateChanges = states->OnGameStateChanged.Subscribe([this](LocalGameState state) { GameStateChanged(state); });
        // Applies the present state at once, so that a manager enabled in the middle of a round
        // becomes ready without waiting for another change.
        GameStateChanged(states->GetCurrentState());
    }
}

void BaseBotManager::OnDisabled()
{
    StateChanges.End();
}

void BaseBotManager::OnStarted()
{
    if (IsAstarCached && Graph)
        Graph->Scan();
    StartRoutine(Run());
}

void BaseBotManager::TakeControl(PawnController& pawnController, float botDumbness)
{
    pawnController.CreateStateMachine();
    RunnerBotController& bot = pawnController.Owner().Add<RunnerBotController>();
    // Read before the bot is added, so the first one gets 0, which suits ResetBots, where the
    // number is an index into the spawn points.
    bot.SetIndex(Bots.Count());
    bot.SetDumbLevel(botDumbness);
    Bots.Add(pawnController.Owner().Id(), bot);
    GameTakeControl(bot);
    OnBotTakeControl(pawnController.PawnPlayer.Index);
}

void BaseBotManager::ReleaseControl(PawnController& pawnController)
{
    const std::int32_t key = pawnController.Owner().Id();
    const ObjectRef<RunnerBotController>* const known = Bots.Find(key);
    if (!known)
        return Console::Error("Bot not found for pawn " + pawnController.OwnerName());
    RunnerBotController& bot = **known;
    bot.RemoveOverrider();
    bot.Destroy();
    Bots.Remove(key);
    GameReleaseControl(bot);
}

std::vector<ObjectRef<RunnerBotController>> BaseBotManager::LiveBots() const
{
    std::vector<ObjectRef<RunnerBotController>> bots = Bots.Values();
    std::erase(bots, nullptr);
    return bots;
}

Routine BaseBotManager::Run()
{
    co_await Until([this] { return Bots.Count() > 0; });
    // Scanning before the wait for the round uses the time until it begins, and the bots start on
    // a finished graph.
    co_await Scan();
    co_await Until([this] { return Ready; });
    co_await StartBots();
    co_await NextFrame();

    // Each flag stays off once its switch has been off at the end of a pass, and the first pass
    // runs whatever the switches say. With an uncached graph, baking off and searching on, the
    // graph is scanned once more here and later passes only rethink.
    bool rescans = !IsAstarCached, rethinks = true;
    do {
        if (rescans)
            co_await Scan();
        if (rethinks)
            co_await Rethink();
        co_await Seconds(1);
        rescans = rescans && ContinuosBake;
        rethinks = rethinks && ContinuosSearch;
    } while (ContinuosBake || ContinuosSearch);
}

/// For a cached graph it only waits for the one scan.
Routine BaseBotManager::Scan()
{
    if (Graph && !IsAstarCached)
        Graph->Scan();
    // The graph is tested again inside the wait because it may go away meanwhile, which also has
    // to end the wait.
    if (Graph && Graph->IsScanning())
        co_await Until([this] { return !Graph || !Graph->IsScanning(); });
}

/// One bot a frame. One that comes meanwhile waits for the next pass, and one that goes is passed over.
Routine BaseBotManager::Rethink()
{
    for (const ObjectRef<RunnerBotController>& bot : Bots.Values()) {
        if (!bot)
            continue;
        // SetTarget is kept for bots without a target: a mode may draw a random aim in it, as the
        // race does, and the aim would otherwise jump with every pass.
        Guard([&] { bot->HasTarget() ? bot->SearchTarget() : SetTarget(*bot); });
        co_await NextFrame();
    }
}

void BaseBotManager::ResetBots() const
{
    const std::vector<ObjectRef<SpawnPoint>> points = Scenes::Current().FindAll<SpawnPoint>();
    // A negative number turns into a huge one in the cast and fails the bound too. With four
    // points, a bot numbered 5 stays where it is.
    for (const ObjectRef<RunnerBotController>& bot : LiveBots())
        if (const auto index = static_cast<std::size_t>(bot->GetIndex()); index < points.size())
            bot->PawnController->MovementController->SetPosition(points[index]->Position(), bot->Owner().Rotation());
}

} // namespace Kwex::Valdor
