#include "engine/physics/Collider.h"
#include "game/pawns/abilities/PawnAbilityPositionController.h"
#include "game/pawns/looks/ShadowBlob.h"
#include "tests/game/pawns/PawnTest.h"

namespace Kwex::Valdor {
namespace {

using PawnMovement = PawnTestAtBothSteps;

TEST_P(PawnMovement, APawnStandsOnASlopeAndSlidesOffASteepOne)
{
    for (const auto [degrees, holds] : {std::pair{30, true}, std::pair{60, false}}) {
        const float x = holds ? -20 : 20;
        Add(fmt::format(R"({{"layer": "Ground", "position": [{}, 12, 0], "rotation": [{}, 0, 0],
            "components": [{{"_t": "BoxCollider", "Size": [6, 0.2, 20]}}]}})",
            x, degrees));
        PawnController& pawn = Spawn(PossessorMode::LocalPlayer, {x, holds ? 12.3f : 12.8f, 0});
        Play(0.3);
        const Vector3 start = PlaceOf(pawn);
        EXPECT_EQ(pawn.MovementController->IsGrounded, holds);
        Play(2);
        EXPECT_EQ(glm::distance(PlaceOf(pawn), start) < 0.03f, holds) << glm::distance(PlaceOf(pawn), start);
    }
}

TEST_P(PawnMovement, RunningIntoAWallAtAnAngleSlidesAlongIt)
{
    Add(R"({"layer": "Wall", "position": [0, 1, 2], "components": [{"_t": "BoxCollider", "Size": [60, 2, 1]}]})");
    PawnController& pawn = Spawn();
    Steer(pawn, glm::normalize(Vector3(1, 0, 1)), 1.5);
    EXPECT_LT(PlaceOf(pawn).z, 1.1);
    EXPECT_NEAR(BodyOf(pawn).Velocity().x, 7 / std::sqrt(2), 0.3);
}

TEST_P(PawnMovement, AFallFromTheEdgeEndsWellAwayFromItAndOnTopOfTheFloor)
{
    PawnController& pawn = Spawn(PossessorMode::BotPlayer, {0, 0.05f, 25});
    int deaths = 0;
    pawn.MovementController->OnDie.Subscribe(pawn, [&](DeathType, Vector3) { deaths++; });
    SecondsUntil([&] {
        pawn.InputListener()->OnMovePerformed(Forward);
        return deaths > 0;
    });
    pawn.InputListener()->OnMoveCanceled();
    EXPECT_TRUE(pawn.IsInvulnerable());

    // It comes back at the speed of its fall.
    Play(1, [&] { ASSERT_GT(PlaceOf(pawn).y, -0.1); });
    EXPECT_EQ(deaths, 1);
    EXPECT_THAT(pawn.MovementController->LastStablePosition.z, testing::AllOf(testing::Gt(35), testing::Lt(39.1)));
    EXPECT_TRUE(pawn.MovementController->IsGrounded);
}

TEST_P(PawnMovement, NoPlaceBesideAnObstacleCountsAsSafe)
{
    Add(R"({"layer": "Obstacle", "position": [1.4, 0.5, 15], "components": [{"_t": "BoxCollider", "Size": [1, 1, 20]}]})");
    PawnController& pawn = Spawn();
    Steer(pawn, Forward, 3);
    ASSERT_GT(PlaceOf(pawn).z, 15);
    EXPECT_THAT(pawn.MovementController->LastStablePosition.z, testing::AllOf(testing::Gt(1.9), testing::Lt(5)));
}

TEST_P(PawnMovement, PassiveAbilitiesMakeItFasterAndGiveBackPartOfASlowing)
{
    const auto owned = [](AbilityName name) { return MakeRef<PlayerAbility>(name, 3, 0, 10, false); };
    PawnController& pawn = Spawn(PossessorMode::LocalPlayer, {0, 0.05f, -30},
        {owned(AbilityName::MaxVelocity), owned(AbilityName::NegativeEffectResistance)});
    Steer(pawn, Forward, 1.5);
    const float full = SpeedOf(pawn);
    EXPECT_GT(full, 7.15);
    EXPECT_LT(pawn.GetDizzyDuration(1), 0.9);

    pawn.MovementController->SetSpeedModifier(0.5f);
    Steer(pawn, Forward, 1.5);
    EXPECT_THAT(SpeedOf(pawn) / full, testing::AllOf(testing::Gt(0.52), testing::Lt(0.7)));
}

TEST_P(PawnMovement, NothingThrowsItFasterThanTheWireCanTell)
{
    PawnController& pawn = Spawn();
    pawn.ObstacleHit();
    BodyOf(pawn).SetVelocity({90, 90, 0});
    Play(0.1);
    EXPECT_LE(BodyOf(pawn).Velocity().y, 18);
    EXPECT_LE(glm::length(BodyOf(pawn).Velocity()), 35);
}

TEST_P(PawnMovement, ItsShadowShowsWhereItWillLand)
{
    PawnController& pawn = Spawn();
    SceneObject& shadow = *pawn.ShadowBlob->ThisShadow;
    const float near = shadow.LocalScale().x;
    pawn.MovementController->SetPosition({3, 8, 4}, NoRotation);
    Frame();
    EXPECT_LT(glm::distance(shadow.Position(), Vector3(3, 0.05f, 4)), 0.02);
    EXPECT_LT(shadow.LocalScale().x, 0.6f * near);
    pawn.MovementController->SetPosition({0, 8, 50}, NoRotation);
    Frame();
    EXPECT_FALSE(shadow.IsActive());
}

AT_BOTH_STEPS(PawnMovement);

using AbilityPlaces = PawnTest;

TEST_F(AbilityPlaces, LieOnTheGroundOnThisSideOfAWall)
{
    PawnController& pawn = Spawn();
    const PawnAbilityPositionController& places = *pawn.AbilityPositionController;
    const auto expectAhead = [&](Vector3 place, float metres, float height = 0) {
        EXPECT_NEAR(place.z - pawn.Owner().Position().z, metres, 0.02);
        EXPECT_NEAR(place.y, height, 0.05);
    };
    expectAhead(places.GetForwardPosition(), 6);
    expectAhead(places.GetBackwardPosition(), -1.5f);

    SceneObject& wall
        = Add(R"({"layer": "Wall", "position": [0, 1, 3.5], "components": [{"_t": "BoxCollider", "Size": [4, 2, 1]}]})");
    expectAhead(places.GetForwardPosition(), 2.5f);
    wall.DestroyNow();

    Steer(pawn, Forward, 0.5);
    expectAhead(places.GetForwardPosition(), 9);
    pawn.MovementController->SetPosition({0, 0.03f, 38}, NoRotation);
    expectAhead(places.GetForwardPosition(), 9, -5.97f);
}

} // namespace
} // namespace Kwex::Valdor
