#include "game/modes/memorydoors/MmdBotManager.h"

#include "engine/base/Random.h"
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
    type.Base<ErrandBotManager>();
    type.Required("BoundsCentre", &MmdBotManager::BoundsCentre);
    type.Required("BoundsExtents", &MmdBotManager::BoundsExtents);
}
LIST_TYPE(MmdBotManager);

void MmdBotManager::OnObstacleSpawned(MmdObstacleController& obstacle)
{
    Obstacles.emplace_back(obstacle);
    obstacle.OnDespawned.Subscribe(*this, [this, &obstacle](auto&) { std::erase(Obstacles, ObjectRef(&obstacle)); });
    AlertBots();
}

void MmdBotManager::OnDoorSpawned(MmdWallController& wall)
{
    Walls.emplace_back(wall);
    wall.OnDespawned.Subscribe(*this, [this, &wall](auto&) { std::erase(Walls, ObjectRef(&wall)); });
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
    ChooseAnewWhenStranded(bot);
    SetTarget(bot);
}

void MmdBotManager::SetTarget(RunnerBotController& bot)
{
    const std::vector<Vector3> ways = bot.IsDoubleDumb() ? std::vector<Vector3>() : WaysThrough(bot);
    const Vector3* const nearest = Nearest(ways, [&](Vector3 way) { return glm::distance(way, bot.Position()); });
    bot.SetTarget(Owner(), nearest ? *nearest : RandomTarget());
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
