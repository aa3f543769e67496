#include "engine/cameras/CameraBrain.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Body.h"
#include "framework/analytics/LoggerSink.h"
#include "game/match/abilities/BananaKnockdown.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/display/QualificationBannerController.h"
#include "game/session/output/IServerOutputSystem.h"
#include "tests/support/RoundTest.h"

#include <gmock/gmock.h>

namespace Kwex::Valdor {

namespace {

struct SurvivalCase {
    const char* Round;
    int Places;
};

class SurvivalRound : public RoundTest, public testing::WithParamInterface<SurvivalCase> {};

TEST_P(SurvivalRound, IsDecidedByWhatTheWorldDoesToTheBots)
{
    Backend.Control("round-dumbness 70"); // so that it doesn't run into its limit
    Order({.Round = GetParam().Round, .Seed = 1}, RoundAlone::Player::Autopilot);
    Round->RunToEnd();

    SCOPED_TRACE(Round->Log().ToString());
    int qualified = 0;
    for (const auto& [index, player] : Round->Log().Players) {
        EXPECT_NE(player.Outcome, RoundLog::Verdict::None);
        qualified += player.Outcome == RoundLog::Verdict::Qualified;
    }
    EXPECT_GE(qualified, 1);
    EXPECT_LE(qualified, GetParam().Places);
    // Those on one pillar may all fall in the moment that ends the round, which then is sooner than any limit.
    const bool isSoonerThanAnyLimit = Round->Log().Phases.back().Began < TimeSpan::FromMinutes(2);
    EXPECT_TRUE(isSoonerThanAnyLimit
        || std::ranges::any_of(Round->Log().Players, [](const auto& each) { return each.second.WasDecidedInPlay; }));
    EXPECT_THAT(LoggerSink::Take(), testing::Contains(testing::HasSubstr("medal_received")));
}

INSTANTIATE_TEST_SUITE_P(Of, SurvivalRound,
    testing::Values(SurvivalCase{"Mvw", 5}, SurvivalCase{"Sws", 1}, SurvivalCase{"Mmd", 10}),
    [](const auto& test) { return test.param.Round; });

using LostRound = RoundTest;

TEST_F(LostRound, IsSeenFromWhereItWasPlayedAndNotFromTheDepths)
{
    Begin({.Round = "Mmd", .Seed = 1});
    LocalPawn()->Owner().Find<Body>()->SetPosition({0, 0, -5});
    const SceneObject& banner = Display().QualificationBannerController->Owner().At("Place/Ribbon/Eliminated");
    PlayUntil([&] { return banner.IsActive(); });
    PlayFor(1);
    const CameraManager& cameras = *World().CameraManager;
    EXPECT_TRUE(banner.IsActive());
    EXPECT_EQ(cameras.Camera->Owner().Find<CameraBrain>()->LiveCamera(), cameras.BaseCamera);
}

using FloodedRound = RoundTest;

TEST_F(FloodedRound, SwallowsAPeelButNotOneOnAPillar)
{
    Order({.Round = "Sws", .Seed = 1, .Players = 4});
    PlayUntil([this] { return !Round->PlayerId().empty(); });
    Switch("equip", "Banana");
    PlayUntil(IsInPlay);
    const auto peels = [] { return Scenes::Current().FindAll<BananaKnockdown>(); };
    const Vector3 dry{6.4f, 3, -9.4f}, sunk{12.8f, -1, 9.8f};
    const PawnController& owner = *LocalPawn();
    for (const Vector3 place : {dry, sunk})
        owner.ServerOutputSystem->SendCreateAbilityCommand(AbilityName::Banana, place, owner.PawnPlayer.ServerID);
    PlayUntil([&] { return peels().size() == 2; });
    PlayFor(2.5); // far less than a peel lasts
    ASSERT_EQ(peels().size(), 1);
    EXPECT_GT(peels().front()->Owner().Position().y, 2);
}

} // namespace

} // namespace Kwex::Valdor
