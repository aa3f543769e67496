/*
 * Runs the visible strike: for each snake or feint it starts a routine on the door with that
 * number. Strike shakes and opens the door, takes a snake from the pool, lets Travel move it along
 * the lane, then closes the door and gives the snake back. SnakeCurve sets how far out the snake
 * is, and the time of its highest key, found in OnCreated, decides when it stops biting.
 */
#include "game/modes/snakes/MvwSnakesController.h"

#include "engine/tasks/Clock.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/pools/PoolManager.h"
#include "game/modes/snakes/MvwSnakeController.h"
#include "game/modes/snakes/MvwSnakeDoorController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static constexpr float BlockLength = 3.5f;
static constexpr int BlocksBeforeFloor = 2;                     // out of its den, and across the moat
static constexpr Vector3 SnakeDen{0, -1, -3.25f * BlockLength}; // from its door

void MvwSnakesController::Describe(TypeBuilder<MvwSnakesController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwSnakesController");
    type.Base<Component>();
    type.Base<IMover>();
    type.Required("SnakesHolderTransform", &MvwSnakesController::SnakesHolderTransform);
    type.Required("snakeUid", &MvwSnakesController::SnakeUid);
    type.Required("snakeCurve", &MvwSnakesController::SnakeCurve);
}
LIST_TYPE(MvwSnakesController);

void MvwSnakesController::OnCreated()
{
    float highest = 0;
    // Only the keys are compared, not the curve between them; of equal peaks the first counts.
    for (const CurveKey& key : SnakeCurve.Keys)
        if (key.Value > highest) {
            highest = key.Value;
            MaxTimeInAnimationCurvePoint = key.Time;
        }
}

MvwSnakeDoorController& MvwSnakesController::Door(int snakeNumber) const
{
    // Snake 6 is Right, lane 2: child 1 of the holder, and child 2 of that. The holder's children
    // must therefore follow the order of SnakeSource.
    return *SnakesHolderTransform->Child(snakeNumber / MvwLaneCount)
                .Child(snakeNumber % MvwLaneCount)
                .Find<MvwSnakeDoorController>();
}

void MvwSnakesController::Validate(const SceneObject& tiles) const
{
    for (int number = 0; number < MvwTileCount; number++) {
        std::vector<ObjectRef<SceneObject>> lane;
        for (int depth = 0; depth < MvwLaneCount; depth++)
            lane.emplace_back(
                tiles.Child(StepUtils::TileOf(static_cast<SnakeSource>(number / MvwLaneCount), number % MvwLaneCount, depth)));
        if (Door(number).Tiles != lane)
            throw InvalidOperationError(fmt::format("Door {} must list the four tiles of its lane, the nearest first.", number));
    }
}

void MvwSnakesController::Show(float progress, float duration, const SnakeLengths& snakes)
{
    const int maxBlocks = MvwSnakeHelper::Longest(snakes);
    for (const auto& [number, length] : snakes)
        StartRoutine(Strike(Door(number), progress, duration, length, maxBlocks));
}

void MvwSnakesController::Feint(float progress, float duration, const SnakeLengths& feints)
{
    // A quarter of the way into a feint of 1 second, 0.75 seconds of shaking are left.
    for (const auto& [number, length] : feints)
        StartRoutine(Pretend(Door(number), (1 - progress) * duration));
}

Routine MvwSnakesController::Strike(
    ObjectRef<MvwSnakeDoorController> door, float progress, float duration, int length, int maxBlocks)
{
    // In a strike of 6 seconds whose longest length is 4, the warning takes 0.6 and the longest
    // journey 5.4. A snake of length 1 covers 3 blocks instead of 6 and travels for 2.7.
    constexpr float WarningShare = 0.1f, SecondsInDen = 3;
    door->AnimateDoorShake();
    co_await Seconds(WarningShare * duration);

    door->AnimateDoorOpen();
    const ObjectRef<PoolManager> pools = GameWorldEssentials::Essentials->PoolManager;
    const ObjectRef<SceneObject> object = pools->GetObject(SnakeUid, door->Owner().Position(), NoRotation);
    if (!object) // the round is over, and its pools are gone
        co_return;
    // Travel sets local positions, which count from the door once that is the parent.
    object->SetParent(&door->Owner());
    object->SetLocalRotation(NoRotation);

    // All go equally fast, so the shorter ones are back sooner.
    const float travelTime
        = (1 - WarningShare) * duration * float(length + BlocksBeforeFloor) / float(maxBlocks + BlocksBeforeFloor);
    const ObjectRef<MvwSnakeController> snake = object->Find<MvwSnakeController>();
    co_await Travel(snake, progress, travelTime, length);

    door->AnimateDoorClose();
    snake->AnimateSnakeMove();
    co_await RealSeconds(SecondsInDen);
    // Last of all, as the routine must not use the snake once the pool has it back.
    pools->ReturnObject(SnakeUid, *object);
}

Routine MvwSnakesController::Travel(ObjectRef<MvwSnakeController> snake, float progress, float travelTime, int length) const
{
    // Length 4 makes 6 blocks of 3.5, or 21: from the den at -11.375 the snake gets to 9.625 in
    // front of its door.
    const Vector3 way = Forward * (BlockLength * float(length + BlocksBeforeFloor));
    // Moved to its den before the trigger goes on, so that it can't bite where the pool left it.
    snake->Owner().SetLocalPosition(SnakeDen);
    snake->AnimateSnakeMove();
    snake->SetSnakeCollider(true);
    for (float elapsed = progress * travelTime; elapsed < travelTime;) {
        elapsed += Clock::Current().FrameSeconds();
        // True only on the frame when the biting ends, so the stop is set once. With the peak at
        // 0.5 and a travel time of 2.7 seconds, that is after 1.35.
        if (snake->SetSnakeCollider(elapsed < travelTime * MaxTimeInAnimationCurvePoint))
            snake->AnimateSnakeStop();
        // The last frame may overshoot the travel time, so the share is capped at 1. The outer
        // clamp keeps a curve that swings past 0 or 1 within the way.
        const float out = glm::clamp(SnakeCurve.Evaluate(std::min(elapsed / travelTime, 1.f)), 0.f, 1.f);
        snake->Owner().SetLocalPosition(SnakeDen + way * out);
        co_await NextFrame();
    }
}

Routine MvwSnakesController::Pretend(ObjectRef<MvwSnakeDoorController> door, float seconds) const
{
    door->AnimateDoorShake();
    co_await Seconds(seconds);
    door->AnimateDoorFeint();
}

} // namespace Kwex::Valdor
