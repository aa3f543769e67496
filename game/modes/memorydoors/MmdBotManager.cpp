#include "game/modes/memorydoors/MmdBotManager.h"

#include "engine/base/Random.h"
#include "engine/navigation/NavigationGraph.h"
#include "engine/objects/SceneObject.h"
#include "game/modes/memorydoors/MmdDoorView.h"
#include "game/modes/memorydoors/MmdObjectController.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/bots/BotJumpTrigger.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void MmdBotManager::Describe(TypeBuilder<MmdBotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdBotManager");
    type.Base<SurvivalBotManager>();
    type.Required("BoundsCentre", &MmdBotManager::BoundsCentre);
    type.Required("BoundsExtents", &MmdBotManager::BoundsExtents);
}
LIST_TYPE(MmdBotManager);

void MmdBotManager::OnObstacleSpawned(MmdObstacleController& obstacle)
{
    std::erase(Obstacles, nullptr);
    Obstacles.emplace_back(obstacle);
    AlertBots();
}

void MmdBotManager::OnDoorSpawned(MmdWallController& wall)
{
    std::erase(Walls, nullptr);
    Walls.emplace_back(wall);
    AlertBots();
}

/// A bot in a crowd, or with a bar between it and its target, never arrives. Unasked, it would be swept off without a thought.
void MmdBotManager::AlertBots()
{
    for (const ObjectRef<RunnerBotController>& bot : StartedBots())
        SetTarget(*bot);
}

void MmdBotManager::InitBot(RunnerBotController& bot)
{
    constexpr float ArrivalRadius = 1; // with more it stops beside the door
    bot.SetTargetMinDistance(ArrivalRadius);
    bot.NeverGoCrazy();
    bot.JumpOnStep = false; // what the monster spits is no step to climb
    bot.OnTargetFound.Subscribe(*this, [this](RunnerBotController& arrived, const auto&) { SetTarget(arrived); });
    bot.OnSearchFailed.Subscribe(*this, [this](RunnerBotController& idle, const auto&) { StartRoutine(ChooseAgain(idle)); });
    SetTarget(bot);
}

void MmdBotManager::SetTarget(RunnerBotController& bot)
{
    const std::vector<Vector3> ways = bot.IsDoubleDumb() ? std::vector<Vector3>() : WaysThrough(bot);
    const Vector3* const nearest = Nearest(ways, [&](Vector3 way) { return glm::distance(way, bot.Position()); });
    const Vector3 target = nearest ? *nearest : RandomTarget();
    bot.SetTarget(Owner(), target);
    if (!Graph->AreConnected(bot.Position(), target))
        StartRoutine(ChooseAgain(bot));
}

/// For one whose target is under its feet, or out of reach: it would never arrive, and so never ask again.
Routine MmdBotManager::ChooseAgain(ObjectRef<RunnerBotController> bot)
{
    const std::int32_t id = bot->Id();
    if (!Waiting.insert(id).second)
        co_return;
    co_await NextFrame();
    Waiting.erase(id);
    if (bot)
        SetTarget(*bot);
}

std::vector<Vector3> MmdBotManager::WaysThrough(const RunnerBotController& bot) const
{
    std::vector<Vector3> ways;
    for (const ObjectRef<MmdWallController>& wall : Walls)
        if (wall && IsInFront(*wall, bot))
            for (const ObjectRef<MmdDoorView>& door : wall->Doors)
                if (door->IsCorrectAnswer())
                    ways.push_back(door->GetPosition());
    for (const ObjectRef<MmdObstacleController>& obstacle : Obstacles)
        if (obstacle && IsInFront(*obstacle, bot))
            for (const ObjectRef<BotJumpTrigger>& gap : obstacle->Owner().FindAllBelow<BotJumpTrigger>())
                ways.push_back(gap->Owner().Position());
    return ways;
}

Vector3 MmdBotManager::RandomTarget() const
{
    const Vector3 shares{Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f)};
    return Owner().Position() + BoundsCentre + BoundsExtents * shares;
}

bool MmdBotManager::IsInFront(const Component& object, const RunnerBotController& bot) const
{
    return glm::dot(object.Owner().Position() - bot.Position(), Owner().Rotation() * Forward) > 0;
}

} // namespace Kwex::Valdor
