#include "engine/base/Lists.h"
#include "engine/graphics/Camera.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/playfield/Movers.h"
#include "game/modes/memorydoors/MmdDoorView.h"
#include "game/modes/memorydoors/MmdHintView.h"
#include "game/modes/memorydoors/MmdManagers.h"
#include "game/modes/memorydoors/MmdObjectController.h"
#include "game/modes/memorydoors/MmdObjectsSpawner.h"
#include "game/modes/memorydoors/MmdScene.h"
#include "tests/game/modes/common/survival/SeededRound.h"

#include <gmock/gmock.h>

namespace Kwex::Valdor {

namespace {

class MemoryDoors : public SeededRoundAtBothSteps {
protected:
    static Ref<MmdRoundsConfig> Rounds() { return Assets::Current().Load<MmdRoundsConfig>("modes/MmdRounds.json"); }

    static std::vector<std::string> Hint()
    {
        const auto shown = Where(The<MmdHintView>().Slots(), [](const auto& slot) { return slot->IsRunning(); });
        return Select(shown, [](const ObjectRef<MmdHintSymbolView>& slot) {
            return slot->Owner().Find<DsLayoutChanger>()->GetCurrentLayoutName();
        });
    }

    /// Its second door is open.
    static SceneObject& StopAWallAt(float z)
    {
        The<MmdObjectsSpawner>().SpawnWalls(
            {{DoorType::Donut, {DoorType::Lollipop, DoorType::Donut}}}, {.DynamicElementsSpeed = 1}, Rounds()->WallWith(2));
        SceneObject& wall = The<MmdWallController>().Owner();
        StepUntil([&] { return wall.Position().z <= z; });
        StopMovers();
        return wall;
    }

    /// A row of eight before a wall whose second door is open: only the two before that one stay.
    void ExpectOnlyTheOpenDoorToSave(float speed)
    {
        constexpr int Row = 8;
        Join<MmdSceneData>(SessionType::Mmd, 0, Row);
        for (int index = 0; index < Row; index++)
            BodyOf(index).SetPosition({-5.85f + 3.9f * float(index / 2) + (index % 2 == 0 ? -1.f : 1.f), 0.05f, 12});
        The<MmdObjectsSpawner>().SpawnWalls(
            {{DoorType::Donut, {DoorType::IceCream, DoorType::Donut, DoorType::Lollipop, DoorType::CandyCane}}},
            {.DynamicElementsSpeed = speed}, Rounds()->WallWith(4));
        TickFor(7.5 / speed + 2);
        for (int index = 0; index < Row; index++)
            EXPECT_EQ(bool(PawnOf(index)), index / 2 == 1) << index;
        EXPECT_FALSE(Scenes::Current().Find<MmdWallController>());
    }
};
INSTANTIATE_TEST_SUITE_P(
    At, MemoryDoors, testing::Values(QualityLevel::Low, QualityLevel::High), [](const auto& test) { return NameOf(test.param); });

TEST_P(MemoryDoors, ASlowWallShovesAllButThoseAtItsOpenDoorOffThePier)
{
    ExpectOnlyTheOpenDoorToSave(1);
}

TEST_P(MemoryDoors, TheFastestWallSwallowsNobody)
{
    ExpectOnlyTheOpenDoorToSave(Rounds()->GetConfig(99).DynamicElementsSpeed);
}

TEST_P(MemoryDoors, WhoWinsWhileFallingIsBackBesideTheWallThatHasMovedToTheirPlace)
{
    Join<MmdSceneData>(SessionType::Mmd, 0);
    const SceneObject& wall = StopAWallAt(BodyOf(0).Position().z);
    BodyOf(0).SetPosition({0, -2, -3});
    TickFor(0.3);
    PawnOf(0)->Qualify();
    TickFor(0.5);
    ASSERT_TRUE(PawnOf(0));
    EXPECT_NEAR(BodyOf(0).Position().y, 0, 0.1f);
    EXPECT_GT(std::abs(BodyOf(0).Position().z - wall.Position().z), 0.9f);
}

TEST_P(MemoryDoors, TheCloseupIsNotTakenThroughAnOpenDoor)
{
    Join<MmdSceneData>(SessionType::Mmd, 0);
    const SceneObject& wall = StopAWallAt(11);
    BodyOf(0).SetPosition({3.9f, 0.05f, wall.Position().z - 1});
    BodyOf(0).SetRotation(NoRotation);
    World().CameraManager->CameraCloseup();
    TickFor(0.5);
    const Vector3 camera = World().CameraManager->Camera->Owner().Position();
    EXPECT_LT(glm::distance(camera, BodyOf(0).Position()), 7);
    EXPECT_LT(camera.z, wall.Position().z);
}

TEST_P(MemoryDoors, WhoJoinsLateSeesTheSameHintAsAllAndItNamesTheOpenDoors)
{
    MmdTurnManager early(Seed, TimeSpan::FromSeconds(9), Rounds());
    for (double time = 0; time < 68; time += 0.3)
        early.CalculateTurnAndStep(TimeSpan::FromSeconds(time));
    const Ref<MmdShowingObstacleStep> third = early.CurrentStep().As<MmdShowingObstacleStep>();
    const std::vector<std::string> sequence
        = Select(third->Walls, [](const WallSet& wall) { return std::string(NameOf(wall.CorrectDoor)); });
    ASSERT_EQ(sequence.size(), 5u);

    Join<MmdSceneData>(SessionType::Mmd, 60);
    JumpTo(68);
    TickFor(6);
    EXPECT_EQ(Hint(), sequence);

    JumpTo(third->EndTime().TotalSeconds());
    for (const std::string& sweet : sequence) {
        TickFor(0.7);
        EXPECT_THAT(Hint(), testing::IsEmpty());
        const auto open = Where(Scenes::Current().FindAll<MmdWallController>().back()->Doors,
            [](const auto& door) { return door->IsCorrectAnswer(); });
        ASSERT_EQ(open.size(), 1u);
        EXPECT_TRUE(open[0]->Owner().At("Leaf/" + sweet).IsActive());
        TickFor(third->Config.WallCooldown - 0.7);
    }
}

} // namespace

} // namespace Kwex::Valdor
