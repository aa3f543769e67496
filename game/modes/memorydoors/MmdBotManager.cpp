#include "game/modes/memorydoors/MmdBotManager.h"

#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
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
    const std::optional<Vector3> way = bot.IsDoubleDumb() ? std::nullopt : NearestWay(bot);
    if (way)
        Heedful.insert(bot.Id());
    else
        Heedful.erase(bot.Id());
    bot.SetTarget(Owner(), way.value_or(RandomTarget()));
}

/// Doors and gaps move: a bot that ran on to where one has been would press against a wall until that sweeps it off.
void MmdBotManager::OnUpdate()
{
    constexpr float SecondsBetweenLooks = 0.3f;
    SinceLook += Clock::Current().FrameSeconds();
    if (SinceLook < SecondsBetweenLooks)
        return;
    SinceLook = 0;
    for (const ObjectRef<RunnerBotController>& bot : StartedBots())
        if (Heedful.contains(bot->Id()))
            if (const std::optional<Vector3> way = NearestWay(*bot))
                bot->ShiftTarget(*way);
}

std::optional<Vector3> MmdBotManager::NearestWay(const RunnerBotController& bot) const
{
    const std::vector<Vector3> ways = WaysThrough(bot);
    const Vector3* const nearest = Nearest(ways, [&](Vector3 way) { return glm::distance(way, bot.Position()); });
    return nearest ? std::optional(AwaitedAt(*nearest, bot)) : std::nullopt;
}

/// Each has a place of its own in the queue for a door. All in one spot, they would be a heap whose rim is swept off.
Vector3 MmdBotManager::AwaitedAt(Vector3 way, const RunnerBotController& bot) const
{
    constexpr int Rows = 5, Columns = 3;
    constexpr float ColumnWidth = 0.8f;
    const float row = float(bot.GetIndex() % Rows) / (Rows - 1);
    const int column = bot.GetIndex() / Rows % Columns - Columns / 2;
    const float line = Owner().Position().z + BoundsCentre.z + BoundsExtents.z * (1 - 2 * row);
    return way + Vector3(float(column) * ColumnWidth, 0, std::min(line - way.z, 0.f));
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
