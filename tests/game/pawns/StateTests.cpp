#include "engine/base/Checked.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Material.h"
#include "engine/toys/Figure.h"
#include "game/pawns/abilities/SnowmanConfig.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/looks/ShadowBlob.h"
#include "game/session/components/TeamDefinition.h"
#include "tests/game/pawns/PawnTest.h"

namespace Kwex::Valdor {
namespace {

class PawnStates : public PawnTest {
protected:
    using Happening = std::function<void(PawnController&)>;

    /// All that can happen to a pawn without ending its round.
    std::map<std::string, Happening> Happenings() const
    {
        return {
            {"move", [](auto& pawn) { pawn.InputListener()->OnMovePerformed(Right); }},
            {"stop", [](auto& pawn) { pawn.InputListener()->OnMoveCanceled(); }},
            {"jump", [](auto& pawn) { pawn.InputListener()->OnJumpStarted(); }},
            {"release", [](auto& pawn) { pawn.InputListener()->OnJumpCanceled(); }},
            {"dash", [](auto& pawn) { pawn.InputListener()->OnDashPerformed(); }},
            {"ability", [](auto& pawn) { pawn.InputListener()->OnAbilityPerformed(1); }},
            {"banana", [](auto& pawn) { pawn.BananaTriggered(7, 1); }},
            {"ice", [](auto& pawn) { pawn.SnowmanEffect({2, 1, 0.5f}, 0.5f); }},
            {"shove", [](auto& pawn) { pawn.ObstacleHit(); }},
            {"shock", [](auto& pawn) { pawn.ShockTrigger(); }},
            {"drown", [](auto& pawn) { pawn.FallIntoWater(true); }},
            {"fall", [](auto& pawn) { pawn.FallOffMap(true); }},
            {"stun", [](auto& pawn) { pawn.Stun(1); }},
            {"boost", [](auto& pawn) { pawn.SpeedUp(1); }},
            {"teleport", [](auto& pawn) { pawn.Teleport(1.5f); }},
            {"tag", [](auto& pawn) { pawn.Tagged(); }},
            {"cage", [](auto& pawn) { pawn.EnterCage(); }},
            {"grab", [this](auto& pawn) { pawn.GrabFlag(Add("{}"), TeamDefinition::TeamA); }},
            {"lose", [](auto& pawn) { pawn.LoseFlag(); }},
            {"answer", [](auto& pawn) { pawn.EnterAnswerZone(TeamDefinition::TeamA); }},
            {"answered", [](auto& pawn) { pawn.StopAnswering(); }},
        };
    }

    void Happen(PawnController& pawn, const std::vector<std::string>& names) const
    {
        for (const std::string& name : names) {
            Happenings().at(name)(pawn);
            Play(0.1);
        }
    }

    static void ExpectSteerable(PawnController& pawn)
    {
        pawn.MovementController->SetPosition({0, 0.05f, 0}, NoRotation);
        Steer(pawn, Forward, 1);
        EXPECT_NEAR(SpeedOf(pawn), 7, 0.1) << StateOf(pawn);
        EXPECT_EQ(MoveOf(pawn), "Run");
        EXPECT_EQ(pawn.VfxController->Transparency(), 0);
        EXPECT_TRUE(pawn.ShadowBlob->ThisShadow->IsActive());
        pawn.InputListener()->OnMoveCanceled();
    }
};

TEST_F(PawnStates, EachEventMeetsTheStateOnTopAndAllOfThemEnd)
{
    struct Case {
        std::vector<std::string> Events;
        std::string State;
        std::string Move;
    };
    const std::vector<Case> cases{
        {{"jump", "release"}, "JumpFall", "Jump"},
        {{"jump", "release", "jump"}, "Dive", "Dive"},
        {{"jump", "dash"}, "Jump", "Jump"},
        {{"dash", "jump"}, "Dash", "Dash"},
        {{"dash", "ability"}, "Dash", "Dash"},
        {{"jump", "banana"}, "Knockdown", "Knockdown"},
        {{"banana", "stun"}, "Knockdown", "Knockdown"},
        {{"shove", "shove"}, "Shove", "Tumble"},
        {{"stun", "stun"}, "Dizzy", "Dizzy"},
        {{"drown", "shove"}, "Drown", "Idle"},
        {{"shock", "teleport"}, "Teleport", "Idle"},
        {{"teleport", "stun"}, "Dizzy", "Dizzy"},
        {{"grab", "jump", "lose"}, "Dizzy", "Jump"},
        {{"answer", "answered"}, "Idle", "Idle"},
        {{"answer", "shove", "answered"}, "Shove", "Tumble"},
        {{"shove", "tag", "cage"}, "Idle", "Tumble"},
        {{"tag", "teleport", "cage"}, "Teleport", "Idle"},
    };
    PawnController& pawn = Spawn();
    for (const Case& one : cases) {
        SCOPED_TRACE(testing::PrintToString(one.Events));
        Happen(pawn, one.Events);
        EXPECT_EQ(StateOf(pawn), one.State);
        EXPECT_EQ(MoveOf(pawn), one.Move);
        Play(3.5);
        EXPECT_EQ(StateOf(pawn), "Idle");
        ExpectSteerable(pawn);
        Play(0.5);
    }
}

TEST_F(PawnStates, ATeleportedPawnKeepsItsHeight)
{
    PawnController& pawn = Spawn();
    const float height = PlaceOf(pawn).y;
    pawn.Teleport(2);
    Play(2.2, [&] { ASSERT_NEAR(PlaceOf(pawn).y, height, 0.05); });
}

TEST_F(PawnStates, AfterAnyStormOfEventsThePawnCanBeSteered)
{
    auto happenings = Happenings();
    happenings["new machine"] = [](PawnController& pawn) { pawn.CreateStateMachine(); };
    for (unsigned seed = 1; seed <= 60; seed++) {
        Random::Restart(seed);
        PawnController& pawn = Spawn();
        std::string story;
        for (int event = 0; event < 25; event++) {
            const auto& [name, happen] = *std::next(happenings.begin(), Random::Range(0, int(happenings.size())));
            story += name + ", ";
            happen(pawn);
            Play(Random::Range(0, 3) * Random::Range(0.f, 0.3f));
        }
        SCOPED_TRACE(story);
        Happen(pawn, {"cage", "answered"}); // as the modes end what they have begun
        Play(4);
        Happen(pawn, {"lose"});
        Play(2);
        ExpectSteerable(pawn);
        pawn.ShockTrigger(); // it goes with routines under way
        pawn.Owner().Destroy();
    }
}

TEST_F(PawnStates, AnAbilityIsAskedOfTheServerOnceAndAFailedOneLeavesThePawnFree)
{
    PawnController& pawn = Spawn();
    Happen(pawn, {"ability"});
    EXPECT_EQ(MoveOf(pawn, 2), "Throw");
    EXPECT_NEAR(Yard->Output->LastPlace.z, -1.5, 0.05);

    EXPECT_THROW(pawn.InputListener()->OnAbilityPerformed(3), InvalidOperationError);
    pawn.AbilityConfigManager->GetActiveAbility(AbilityName::Tornado)->ExhibitionType = ExhibitionType::None;
    EXPECT_THROW(pawn.InputListener()->OnAbilityPerformed(2), InvalidOperationError);
    EXPECT_THAT(Yard->Output->Asked, testing::ElementsAre("100 creates Banana"));
    ExpectSteerable(pawn);
}

TEST_F(PawnStates, SlippingLastsTwiceTheDebuffAndTheFirstInvulnerabilityEndsAll)
{
    PawnController& pawn = Spawn();
    pawn.SnowmanEffect({2, 1, 0.5f}, 1);
    EXPECT_EQ(pawn.MovementController->RunningSpeed, 3.5f);
    EXPECT_NEAR(SecondsUntil([&] { return pawn.MovementController->RunningSpeed == 7; }), 2, 0.11);
    EXPECT_FALSE(pawn.VfxController->IsPlaying(VfxType::IceSlip));

    pawn.StartInvulnerableMode(0);
    Play(1);
    pawn.StartInvulnerableMode(5);
    EXPECT_FALSE(pawn.BananaTriggered(7, 1));
    EXPECT_NEAR(SecondsUntil([&] { return !pawn.IsInvulnerable(); }), 1, 0.07);
}

TEST_F(PawnStates, HazardsPassOverRunnersAndOtherClientsPawns)
{
    for (const auto& [driver, state] :
        {std::pair{PossessorMode::Npc, "Idle"}, std::pair{PossessorMode::NetworkPlayer, "Network"}}) {
        PawnController& pawn = Spawn(PossessorMode::LocalPlayer, {5 * float(driver), 0.05f, 0});
        pawn.SetPossessorMode(driver);
        pawn.CreateStateMachine();
        Happen(pawn, {"banana", "ice", "shove", "shock", "drown", "fall"});
        EXPECT_EQ(StateOf(pawn), state);
        EXPECT_EQ(pawn.VfxController->GetFlags(), EcsVfxType{});
    }
}

TEST_F(PawnStates, APawnThatQualifiesInTheAirFreezesWhereItLands)
{
    PawnController& pawn = Spawn();
    Happen(pawn, {"jump"});
    pawn.Qualify();
    Steer(pawn, Forward, 1.5);
    Happen(pawn, {"shove", "drown", "ability"});
    EXPECT_LT(glm::length(PlaceOf(pawn)), 0.3);
    EXPECT_EQ(StateOf(pawn), "QualifiedOrEliminated");
    EXPECT_EQ(MoveOf(pawn), "Victory");
    EXPECT_THAT(Yard->Output->Asked, testing::IsEmpty());
}

TEST_F(PawnStates, AWinnerIsDizzyAndPonderingNoMore)
{
    PawnController& pawn = Spawn();
    pawn.EnterAnswerZone({});
    pawn.Stun(5);
    EXPECT_TRUE(pawn.VfxController->IsPlaying(VfxType::Answering));
    pawn.Qualify();
    for (const VfxType former : {VfxType::Answering, VfxType::Stun})
        EXPECT_FALSE(pawn.VfxController->IsPlaying(former)) << NameOf(former);
}

TEST_F(PawnStates, WhoIsOutWhileTheyThinkOfAWordLeavesNoBubbleBeforeTheFacesInTheCloseup)
{
    PawnController& pawn = Spawn();
    const auto particles = [&] { return Sum(pawn.VfxController->Owner().FindAllBelow<Particles>(), &Particles::Count); };
    pawn.EnterAnswerZone({});
    StepFor(3);
    EXPECT_GT(particles(), 0);
    pawn.Eliminate();
    StepFor(0.1);
    EXPECT_EQ(particles(), 0);
}

TEST_F(PawnStates, WhoDrownsAndWinsInOneMomentCheersAndStaysToBeSeen)
{
    for (const PossessorMode driver : {PossessorMode::LocalPlayer, PossessorMode::NetworkPlayer}) {
        PawnController& pawn = Spawn(driver);
        const auto drown = [&] {
            pawn.FallIntoWater(false);
            if (driver == PossessorMode::NetworkPlayer)
                pawn.VfxController->SetFlags(EcsVfxType::DeathAcid);
        };
        drown();
        pawn.Eliminate();
        Play(0.3);
        pawn.Qualify();
        drown(); // its client tells of it a little longer
        Play(5);
        EXPECT_EQ(pawn.VfxController->Transparency(), 0);
        EXPECT_EQ(MoveOf(pawn), "Victory");
        pawn.Owner().Destroy();
    }
}

TEST_F(PawnStates, ThePictureOfTheEndShowsAlsoWhoWasJustAway)
{
    PawnController& pawn = Spawn();
    for (const auto* const way : {"drown", "shock"}) {
        Happen(pawn, {way});
        EXPECT_FALSE(pawn.ShadowBlob->ThisShadow->IsActive());
        pawn.Eliminate();
        Play(0.4);
        EXPECT_TRUE(pawn.ShadowBlob->ThisShadow->IsActive()) << way;
        EXPECT_EQ(pawn.VfxController->Transparency(), 0) << way;
        pawn.CreateStateMachine();
        pawn.MovementController->UnFreeze();
    }
}

TEST_F(PawnStates, WhoseRoundEndsOverWaterIsBackOnTheGroundWhenItFallsIn)
{
    PawnController& pawn = Spawn();
    Play(0.5);
    const Vector3 ground = PlaceOf(pawn);
    pawn.MovementController->SetPosition({4, 6, 0}, NoRotation);
    Play(0.1);
    pawn.Eliminate();
    pawn.MovementController->OnDie.Subscribe(pawn, [](DeathType, Vector3) { ADD_FAILURE() << "its round was over"; });
    pawn.FallIntoWater(true);
    Play(0.5);
    EXPECT_LT(glm::distance(PlaceOf(pawn), ground), 0.1f);
}

TEST_F(PawnStates, WhoWinsWhileFallingOffTheMapIsBackAndABotThatIsOutFallsForGood)
{
    const Happening fall = [](PawnController& pawn) { pawn.FallOffMap(false); };
    const Happening win = [](PawnController& pawn) { pawn.Qualify(); };
    const Happening lose = [](PawnController& pawn) { pawn.Eliminate(); };
    const struct Case {
        std::vector<Happening> Events;
        PossessorMode Driver;
        bool IsBack;
    } cases[]{
        {{fall, win}, PossessorMode::LocalPlayer, true},
        {{fall, lose, win}, PossessorMode::LocalPlayer, true}, // it wins by the server's word
        {{win, fall}, PossessorMode::LocalPlayer, true},
        {{lose, fall}, PossessorMode::LocalPlayer, true},
        {{fall, lose}, PossessorMode::LocalPlayer, false},
        {{lose, fall}, PossessorMode::BotPlayer, false},
    };
    for (const Case& each : cases) {
        PawnController& pawn = Spawn(each.Driver);
        const Vector3 ground = PlaceOf(pawn);
        pawn.MovementController->SetPosition({0, -5, -30}, NoRotation);
        for (const Happening& happen : each.Events) {
            Play(0.1);
            happen(pawn);
        }
        Play(0.5);
        SCOPED_TRACE(&each - cases);
        EXPECT_EQ(pawn.VfxController->Transparency(), each.IsBack ? 0 : 1);
        EXPECT_EQ(pawn.IsGoneForGood, !each.IsBack);
        EXPECT_EQ(glm::distance(PlaceOf(pawn), ground) < 0.1f, each.IsBack);
        pawn.Owner().Destroy();
    }
}

TEST_F(PawnStates, WhoseRoundEndsOnTheWayArrivesAtOnce)
{
    PawnController& pawn = Spawn();
    int arrivals = 0;
    for (const bool isOnTheWay : {true, false}) {
        pawn.Teleport(2, [&] { arrivals++; });
        Play(isOnTheWay ? 1 : 2.5);
        pawn.Eliminate();
        EXPECT_TRUE(BodyOf(pawn).UsesGravity);
        EXPECT_EQ(arrivals, 1);
        pawn.CreateStateMachine();
        pawn.MovementController->UnFreeze();
    }
}

TEST_F(PawnStates, WhatAPawnIsToldBeforeItHasAModelShowsOnceItHasOne)
{
    PawnController& pawn = Yard->Spawn(PossessorMode::NetworkPlayer, {0, 0.05f, 0});
    ASSERT_FALSE(pawn.Loaded);
    SceneObject& flag = Add("{}");
    pawn.GrabFlag(flag, TeamDefinition::TeamB);
    pawn.Eliminate();
    StepUntil([&] { return pawn.Loaded; });
    Play(0.3);
    EXPECT_EQ(flag.Parent()->Name, "MainHand");
    EXPECT_EQ(MoveOf(pawn), "Defeat");
    EXPECT_EQ(MoveOf(pawn, 1), "Carry");
}

TEST_F(PawnStates, OnlyWhoLeavesTheCrowdMakesNoWay)
{
    PawnController& pawn = Spawn();
    const Drawable& figure = *pawn.Owner().FindAllBelow<Drawable>().at(0);
    const Ref<Material> crowd = figure.SharedMaterial();
    pawn.VfxController->LeaveCrowd(true);
    EXPECT_FALSE(figure.SharedMaterial()->HasKeyword("_CROWD"));
    EXPECT_TRUE(crowd->HasKeyword("_CROWD"));
    pawn.VfxController->LeaveCrowd(false);
    EXPECT_EQ(figure.SharedMaterial(), crowd);
}

TEST_F(PawnStates, EveryEffectPlaysOnceMadeAndAnInvulnerablePawnGetsItsSharedMaterialBack)
{
    PawnController& pawn = Spawn();
    PawnVfxController& effects = *pawn.VfxController;
    const Figure& figure = *pawn.Owner().FindBelow<Figure>();
    const Ref<Material> usual = figure.SharedMaterial();
    const int before = effects.Owner().ChildCount();
    for (int number = 1; number <= VfxTypeCount; number++) {
        const auto type = VfxType(number);
        SCOPED_TRACE(NameOf(type));
        effects.PlayVfx(type);
        effects.PlayVfx(type);
        EXPECT_TRUE(HasFlag(effects.GetFlags(), PawnVfxController::GetEcsVfxType(type)));
        Play(0.4);
        EXPECT_EQ(effects.IsPlaying(type),
            Contains(std::array{VfxType::Answering, VfxType::InWater, VfxType::InMud, VfxType::SpeedBoost, VfxType::TeleportFast,
                         VfxType::Stun, VfxType::Knockdown, VfxType::IceSlip, VfxType::SkillInvulnerable},
                type));
        effects.StopVfx(type);
        EXPECT_FALSE(effects.IsPlaying(type));
    }
    EXPECT_EQ(effects.Owner().ChildCount(), before + VfxTypeCount);

    pawn.FallOffMap(true);
    Play(1);
    EXPECT_NE(figure.SharedMaterial(), usual);
    Play(1.5);
    EXPECT_EQ(figure.SharedMaterial(), usual);
}

} // namespace
} // namespace Kwex::Valdor
