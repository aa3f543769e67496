/*
 * Sends racing bots from stage to stage. SetTarget looks for the nearest checkpoint still ahead,
 * or takes a random spot at the goal when none is left. Arrivals, teleports and the checkpoints
 * all lead back to it, and that keeps a bot moving. Progress is not stored: each choice follows
 * from where the bot stands.
 */
#include "game/match/bots/WlfBotManager.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/physics/Collider.h"
#include "game/match/bots/AStarCheckpoint.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/bots/BaseBotMiniManager.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void WlfBotManager::Describe(TypeBuilder<WlfBotManager>& type)
{
    type.Name("Kwex.Valdor.WlfBotManager");
    type.Base<BaseBotManager>();
}
LIST_TYPE(WlfBotManager);

Routine WlfBotManager::StartBots()
{
    constexpr float StaggerSeconds = 3;
    MiniManagers = Scenes::Current().FindAll<BaseBotMiniManager>();
    co_await Until([] { return !Scenes::Current().FindTagged("Finish").empty(); });
    // Nothing waits from here to the end, so no bot can join between filling the goals and the
    // loop below and be set up twice, once by GameTakeControl and once here.
    Goals = Scenes::Current().FindTagged("Finish");
    Checkpoints = Scenes::Current().FindAll<AStarCheckpoint>();
    for (const ObjectRef<AStarCheckpoint>& checkpoint : Checkpoints)
        checkpoint->SetBotManager(*this);
    for (const ObjectRef<RunnerBotController>& bot : LiveBots()) {
        SetUp(*bot);
        bot->GoCrazy(StaggerSeconds);
    }
}

/// Those that come before the goal is known are set up by StartBots.
void WlfBotManager::GameTakeControl(RunnerBotController& bot)
{
    if (Ready && !Goals.empty())
        SetUp(bot);
}

void WlfBotManager::SetUp(RunnerBotController& bot)
{
    constexpr float StepHeight = 0.3f;
    // The object that was reached is ignored, since the next aim depends on position alone. A bot
    // teleported back is therefore sent to checkpoints it had already passed.
    const auto sendOn = [this](RunnerBotController& arrived, ObjectRef<SceneObject>) { SetTarget(arrived); };
    bot.OnTargetFound.Subscribe(*this, sendOn);
    bot.OnTeleport.Subscribe(*this, sendOn);
    bot.SetTargetMinHeight(StepHeight);
    SetTarget(bot);
    // Only the first volume that holds the bot takes it. The bot already has a target by then.
    if (const auto* const volume = FindFirst(MiniManagers, [&](const auto& one) { return one && one->IsInside(bot.Position()); }))
        (*volume)->AddBot(bot);
}

void WlfBotManager::SetTarget(RunnerBotController& bot)
{
    constexpr float LongestDelay = 0.2f, GoalMargin = 1.5f;
    std::erase(Goals, nullptr);
    // The minus sign makes the nearest search yield the farthest: goals 10 and 40 away score -10
    // and -40, and the second wins.
    const auto* const farthest
        = Nearest(Goals, [&](const auto& goal) { return -glm::distance(goal->Position(), bot.Position()); });
    if (!farthest)
        return;
    SceneObject& goal = **farthest;
    if (const ObjectRef<AStarCheckpoint> next = NextCheckpoint(bot, goal.Position())) {
        const Vector3 offset = next->GetRandomOffset(bot);
        bot.SetTarget(next->Owner(), offset, Random::Range(0.f, LongestDelay));
        // From here the checkpoint watches the bot and can send it on as soon as it is close,
        // before it reaches the exact aim.
        next->AddBot(bot);
        return;
    }
    // Keeps the aim off the edges: an extent of 5 leaves a range of -3.5 to 3.5.
    const Vector3 room = glm::abs(goal.Find<Collider>()->WorldBounds().Extents() - GoalMargin);
    bot.SetTarget(goal, goal.Rotation() * Vector3{Random::Range(-room.x, room.x), 0, Random::Range(-room.z, room.z)});
}

ObjectRef<AStarCheckpoint> WlfBotManager::NextCheckpoint(const RunnerBotController& bot, Vector3 goal) const
{
    const Vector3 position = bot.Position();
    const auto ahead = Where(Checkpoints, [&](const ObjectRef<AStarCheckpoint>& checkpoint) {
        // Being close rules a checkpoint out, or the one that has just handed the bot over would
        // be the nearest again. The dot product keeps those on the goal's side: for a bot at 10
        // and a goal at 100 on one axis, a checkpoint at 30 gives 1800 and stays, one at 5 gives
        // -450 and drops out.
        return checkpoint && !checkpoint->IsClose(bot)
            && glm::dot(goal - position, checkpoint->Owner().Position() - position) > 0;
    });
    const auto* const nearest = Nearest(ahead, [&](const auto& one) { return glm::distance(one->Owner().Position(), position); });
    return nearest ? *nearest : nullptr;
}

} // namespace Kwex::Valdor
