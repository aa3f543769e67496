/*
 * Checks the rising platforms mode, first its turn steps and monster paths as plain calculations,
 * then in played scenes that run at both a low and a high quality level. The scene tests join at a
 * chosen second, put a body where the case needs it, let time pass and then look at heights,
 * distances or transparency. The water's height is read at the moment when a body is placed on it,
 * as it changes during the round. Platforms are either left to the round's own turns or raised
 * directly through RisePlatform.
 */
#include "engine/base/Lists.h"
#include "engine/cameras/CameraBrain.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/graphics/Camera.h"
#include "engine/navigation/NavigationGraph.h"
#include "game/match/GameStateManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/modes/platforms/SwsMonsterController.h"
#include "game/modes/platforms/SwsMonsterManager.h"
#include "game/modes/platforms/SwsPlatformController.h"
#include "game/modes/platforms/SwsPlatformManager.h"
#include "game/modes/platforms/SwsScene.h"
#include "game/modes/platforms/SwsTurnManager.h"
#include "game/modes/platforms/SwsWaterManager.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/session/modes/SwsComponents.h"
#include "tests/game/modes/common/survival/SeededRound.h"

#include <gmock/gmock.h>

namespace Kwex::Valdor {

namespace {

// The intro lasts 9 s. The rhythm test subtracts it, so its expected times count from the end of
// the intro.
constexpr SwsFlood UsualFlood{0, TimeSpan::FromSeconds(9)};

TEST(PlatformSteps, KeepTheirRhythm)
{
    SwsTurnManager turns(0, UsualFlood, std::vector(200, -1.f));
    std::vector<double> rises, drops;
    std::vector<std::size_t> counts;
    const Subscription rising = turns.OnRisePlatform.Subscribe([&](const SwsRisingPlatformStep& step, TimeSpan) {
        rises.push_back((step.StartTime - UsualFlood.TimeInIntro).TotalSeconds());
        counts.push_back(step.Platforms.size());
    });
    const Subscription dropping = turns.OnSpawnMonster.Subscribe([&](const SwsSpawningMonsterStep& step, TimeSpan) {
        drops.push_back((step.StartTime - UsualFlood.TimeInIntro).TotalSeconds());
    });

    // A single call leaps over the whole stretch and must still report each step in order, with
    // the step's own start time instead of the time of the call.
    turns.Sync(TimeSpan::FromSeconds(9 + 23));
    // The gaps are three of 3 s, four of 2.5 s and then 2 s, while the batch shrinks by one
    // platform after every third rise.
    EXPECT_THAT(rises, testing::ElementsAre(0, 3, 6, 9, 11.5, 14, 16.5, 19, 21, 23));
    EXPECT_THAT(counts, testing::ElementsAre(8, 8, 8, 7, 7, 7, 6, 6, 6, 5));
    turns.Sync(TimeSpan::FromSeconds(9 + 32));
    // The gaps are 5 s up to the fifth drop and then shrink to 2.4, 2.3 and 2.2 s. The second call
    // only goes on from where the first one stopped.
    EXPECT_THAT(drops, testing::ElementsAre(5, 10, 15, 20, 25, 27.4, 29.7, 31.9));
}

TEST(MonsterPaths, StayOnTheirPlatformAndDontDependOnTheTicks)
{
    const Rect area = Rect::At({3.7f, -12.1f}, {5.4f, 5.4f});
    for (int seed = 0; seed < 300; seed++) {
        const float speed = seed % 2 == 0 ? 0.025f : 0.125f;
        // The copy is made before the first advance, so both paths start out equal. One then takes
        // 600 small ticks and the other a single leap to the same 20 s. Even seeds walk slowly and
        // odd ones fast.
        SwsMonsterPath steady(area, speed, seed, {}), late = steady;
        for (int tick = 0; tick <= 600; tick++) {
            steady.AdvanceTo(TimeSpan::FromSeconds(tick / 30.0));
            // The margin of 0.001 allows for rounding at the border.
            ASSERT_TRUE(area.Grown(0.001f).Contains(steady.Position)) << seed;
        }
        EXPECT_TRUE(late.AdvanceTo(TimeSpan::FromSeconds(20)));
        EXPECT_LT(glm::distance(steady.Position, late.Position), 0.001f) << seed;
    }
}

class Platforms : public SeededRoundAtBothSteps {
protected:
    static const std::vector<ObjectRef<SwsPlatformController>>& All() { return The<SwsPlatformManager>().PlatformControllers; }
    static std::vector<float> Heights()
    {
        return Select(All(), [](const auto& platform) { return platform->Position().y; });
    }
};
INSTANTIATE_TEST_SUITE_P(
    At, Platforms, testing::Values(QualityLevel::Low, QualityLevel::High), [](const auto& test) { return NameOf(test.param); });

TEST_P(Platforms, LiftAWadingPawnAllTheWayAlsoAfterALateTick)
{
    Join<SwsSceneData>(SessionType::Sws, 0);
    SwsPlatformController& platform = *All()[12];
    // Well off the middle of the platform, so that a push to the side would show.
    const Vector3 place = platform.Position() + Vector3(2.8f, 0, -2.8f);
    // The progress is how far the rise has already come at its first tick. At 0 the platform
    // starts from the water, and at 1 it is at the top at once, so the pawn has to be taken along
    // over the full height.
    for (const float progress : {0.f, 0.03f, 0.5f, 1.f}) {
        // The target height is read afresh on each pass, because the pass before has left the
        // platform higher.
        BodyOf(0).SetPosition(ZeroY(place) + Up * (platform.TargetHeight + 0.05f));
        TickFor(0.3);
        // The water stands 0.8 above the platform on which the pawn was set down, so it wades when
        // the rise begins.
        const float water = platform.TargetHeight + 0.8f;
        platform.RisePlatform(water, water + 4, progress, 1);
        TickFor(1.8);
        EXPECT_EQ(platform.Position().y, water + 4);
        EXPECT_NEAR(BodyOf(0).Position().y, water + 4, 0.08f) << progress;
        EXPECT_LT(Distance2d(BodyOf(0).Position(), place), 0.1f) << progress;
    }
}

TEST_P(Platforms, StandForWhoJoinsLateAsForWhoWasThereAndHeDrownsLikeAnyone)
{
    Join<SwsSceneData>(SessionType::Sws, 58.3);
    ASSERT_TRUE(LocalPawn());
    EXPECT_GT(BodyOf(0).Position().y, The<SwsWaterManager>().Height);
    // The comparison below needs all platforms at rest, since one in mid-rise would not yet be at
    // its target height.
    RunFor(1.3); // into a pause between two batches

    // The starting heights come from the template, because the platforms in the scene have already
    // been moved by the turns before 58.3 s.
    const auto scene = Assets::Current().Load<SceneObject>("templates/worlds/Sws/Playfield.json");
    const float intro = GameWorldEssentials::Essentials->TimelineCinematicController->IntroDuration;
    SwsTurnManager early(Seed, {0, TimeSpan::FromSeconds(intro)},
        Select(scene->At("PlatformHolder").Children(), [](const auto& pillar) { return pillar->LocalPosition().y; }));
    // Stands for a client that was there from the start. Its last call may lie up to 0.21 s before
    // the present, which makes no difference within a pause.
    for (double time = 0; time < Time().TotalSeconds(); time += 0.21)
        early.Sync(TimeSpan::FromSeconds(time));
    // Compared without a tolerance: both ways must arrive at exactly the same numbers, in the same
    // order of platforms.
    EXPECT_EQ(Heights(), early.TargetHeights);

    BodyOf(0).SetPosition({17, The<SwsWaterManager>().Height, 0});
    RunFor(0.6);
    EXPECT_FALSE(LocalPawn());
}

TEST_P(Platforms, CarryWhoHasDrownedAndFloatsUntilTheirPictureIsTaken)
{
    Join<SwsSceneData>(SessionType::Sws, 30);
    // Kept from before the drowning, because LocalPawn() is empty afterwards while this pawn stays
    // in the scene.
    const ObjectRef<PawnController> pawn = PawnOf(0);
    Body& body = BodyOf(0);
    // Measured against the present surface, so that a change of the water during the three seconds
    // doesn't count as sinking.
    const auto depth = [&body] { return The<SwsWaterManager>().Height - body.Position().y; };
    body.SetPosition({17, The<SwsWaterManager>().Height, 0});
    while (LocalPawn())
        RunFor(0.1);
    EXPECT_FALSE(pawn->IsGoneForGood);
    for (int second = 0; second < 3; second++) {
        EXPECT_NEAR(depth(), 0.5f, 0.05f);
        RunFor(1);
    }

    SwsPlatformController& platform = *All()[12];
    // The body starts 2 below the platform's position and must still end up on top of it, no
    // longer at floating depth.
    body.SetPosition(platform.Position() + Up * -2.f);
    const float water = The<SwsWaterManager>().Height;
    platform.RisePlatform(water, water + 4, 0, 1);
    TickFor(1.5);
    EXPECT_NEAR(body.Position().y, water + 4, 0.05f);
}

TEST_P(Platforms, KeepWhoHasDrownedInSightUntilTheServerIsHeardAgainAndTheirPictureIsTaken)
{
    Join<SwsSceneData>(SessionType::Sws, 30);
    const ObjectRef<PawnController> pawn = PawnOf(0);
    BodyOf(0).SetPosition({17, The<SwsWaterManager>().Height, 0});
    while (LocalPawn())
        RunFor(0.1);
    // The pawn is out, but no verdict has come yet. The component added next plays the server's
    // part, and only then may the closeup start.
    RunFor(5);
    Session->Ecs()->SyncSystem()->First<Ecs::LocalPlayerTag>()->Entity().AddComponent<Ecs::Eliminated>();
    Tick();
    const CameraManager& cameras = *World().CameraManager;
    // A closeup is running whenever the live camera is another than the base one.
    const auto isCloseup = [&] { return cameras.Camera->Owner().Find<CameraBrain>()->LiveCamera() != cameras.BaseCamera; };
    StepUntil(isCloseup);
    while (isCloseup()) {
        // Transparency 0 is fully visible and 1 is gone. The pawn must stay at 0 for the whole
        // closeup and be hidden only after it.
        ASSERT_EQ(pawn->VfxController->Transparency(), 0);
        RunFor(0.1);
    }
    RunFor(2);
    EXPECT_EQ(pawn->VfxController->Transparency(), 1);
}

TEST_P(Platforms, LetAWinnerInMidJumpComeToRestOnTheLiquid)
{
    Join<SwsSceneData>(SessionType::Sws, 30);
    const float water = The<SwsWaterManager>().Height;
    BodyOf(0).SetPosition({17, water + 3, 0});
    // Lets the fall begin, so that the win comes while the pawn is still in the air.
    TickFor(0.2);
    Session->Ecs()->SyncSystem()->First<Ecs::LocalPlayerTag>()->Entity().AddComponent<Ecs::Qualified>();
    Rules->GetComponent<Ecs::GameState>().Value = GameStateValue::EndGame;
    TickFor(2);
    // Half a unit under the surface, the same depth at which the drowned float.
    EXPECT_NEAR(BodyOf(0).Position().y, water - 0.5f, 0.05f);
}

TEST_P(Platforms, LeaveABotThatWantsToGetAnywhereElseOnTheDryOnes)
{
    Join<SwsSceneData>(SessionType::Sws, 0, 2);
    for (const ObjectRef<SwsPlatformController>& platform : All())
        platform->RisePlatform(0,
            platform == All()[11] || platform == All()[12] ? 1.f
                : platform == All()[14]                    ? 5.f
                                                           : -4.f,
            1, 1);
    BodyOf(1).SetPosition(All()[12]->Position());
    Tick();
    StepUntil([map = NavigationGraph::Active()] { // it is made on a worker thread, and shows the former heights until then
        map->Scan();
        return !map->IsScanning();
    });
    PawnOf(1)->Owner().Find<RunnerBotController>()->SetDumbLevel(1);
    World().GameStateManager->SetGameState(LocalGameState::Active);
    TickFor(12);
    ASSERT_TRUE(PawnOf(1)) << "drowned";
    // Above 0.9 rules out every platform at -4, wherever the bot has gone in the 12 s.
    EXPECT_GT(BodyOf(1).Position().y, 0.9f);
}

TEST_P(Platforms, AMonsterThrowsAPawnOnlyOnceItHasLandedAndGoesWhenTheServerSays)
{
    Join<SwsSceneData>(SessionType::Sws, 0);
    SwsMonsterManager& monsters = The<SwsMonsterManager>();
    const SwsSpawningMonsterStep drop({{}, Seed, 2}, 12, 3.5f);
    monsters.SpawnMonster(drop, {});
    const ObjectRef<SwsMonsterController> monster = monsters.MonsterControllers.at(0);
    // One unit from the monster, in the direction of the platform's middle, so that the pawn is
    // within its reach once it lands.
    const Vector3 place
        = monster->Owner().Position() + Normalised(All()[12]->Position() - monster->Owner().Position()) + Up * 0.05f;
    BodyOf(0).SetPosition(place);
    RunFor(2.9);
    ASSERT_TRUE(monster);
    // After 2.9 s the monster is there but has not thrown anyone. The upper bound on the later
    // throw makes sure that the pawn isn't flung far away.
    EXPECT_LT(Distance2d(BodyOf(0).Position(), place), 0.05f);
    RunFor(2);
    EXPECT_FALSE(monster);
    EXPECT_THAT(Distance2d(BodyOf(0).Position(), place), testing::AllOf(testing::Gt(2.5f), testing::Lt(6.f)));

    BodyOf(0).SetPosition(All()[6]->Position());
    monsters.SpawnMonster(drop, Time());
    Tick();
    ASSERT_EQ(monsters.MonsterControllers.size(), 1u);
    // The tick before has shown that the monster stays by itself. This component is the server's
    // word that it is over, and one tick must be enough to remove it.
    Rules->AddComponent<Ecs::SwsMonster>().Id = 1;
    Tick();
    EXPECT_TRUE(monsters.MonsterControllers.empty());
}

} // namespace

} // namespace Kwex::Valdor
