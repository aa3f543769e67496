/*
 * Checks the tag mode, in which pawns hold rock, paper or scissors, catch those that they beat and
 * send them to a cage until the next draw. One test lets bots play through all turns, while the
 * others script the session through its components. There Enter sets the turn's step, an added
 * JkpTagged stands for a catch, and ticks afterwards give the scene time to react. Where a pawn
 * has to leave the cage, the step must be Shuffle before it walks, because the door holds during
 * the chase.
 */
#include "engine/base/Lists.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/application/round/Autopilot.h"
#include "game/match/display/EndgameCountdownManager.h"
#include "game/match/display/followers/JokenpoDisplay.h"
#include "game/match/playfield/CageAreaController.h"
#include "game/modes/tag/JKpPlayerCollider.h"
#include "game/modes/tag/JkpGameManager.h"
#include "game/modes/tag/JkpScene.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "tests/game/match/ScriptedRound.h"

namespace Kwex::Valdor {
namespace {

JkpGameManager& TagManager()
{
    return *Scenes::Current().Find<JkpGameManager>();
}

bool IsInTheCage(const PawnController& pawn)
{
    return TagManager().CageAreaController->IsCaged(pawn.PawnPlayer.Index);
}

int ShownMarkers()
{
    // Only full opacity counts, so a marker that is still fading is not taken as shown.
    return Sum(Scenes::Current().FindAll<JokenpoDisplay>(),
        [](const ObjectRef<JokenpoDisplay>& marker) { return marker->Owner().Find<CanvasGroup>()->Alpha() == 1; });
}

class TagRounds : public RoundTest, public testing::WithParamInterface<int> {
protected:
    void PlayTo(JkpTurnStep step)
    {
        PlayUntil([step] { return TagManager().CurrentStep == step; });
    }

    static int CountCaged()
    {
        return Sum(World().PawnManager->GetPawns().Values(), [](const auto& pawn) { return IsInTheCage(*pawn); });
    }
};

TEST_P(TagRounds, BotsCatchEachOtherAndTheCaughtLeaveTheCage)
{
    Begin({.Round = "Jkp", .Seed = GetParam()}, RoundAlone::Player::Autopilot);
    const Ref<IOrbisSyncSystem> round = Round->Scene()->Round().GameSession->Ecs()->SyncSystem();
    int stayedIn = 0;
    for (int turn = 1; turn <= Ecs::JkpTurn::TotalTurns; turn++) {
        PlayTo(JkpTurnStep::Tag);
        // Whoever is caged as a chase begins did not get out during the shuffle before it.
        stayedIn += CountCaged();
        EXPECT_EQ(ShownMarkers(), 10 - CountCaged());
        // Without this wait the next pass would find the same chase still going on and count it
        // twice. No shuffle follows the last turn.
        if (turn < Ecs::JkpTurn::TotalTurns)
            PlayTo(JkpTurnStep::Shuffle);
    }
    Round->RunToEnd();

    const int catches = Sum(round->First<Ecs::GamePlayerScore>()->Score, std::identity());
    RecordProperty("figures", fmt::format("{} catches, {} stayed in", catches, stayedIn));
    EXPECT_GE(catches, 10);
    // Whole-number division: with 10 catches at most 2 may have stayed in.
    EXPECT_LE(stayedIn, catches / 4);
    EXPECT_EQ(round->ListComponents<Ecs::Qualified>().size(), 5u);
}

INSTANTIATE_TEST_SUITE_P(Seeds, TagRounds, testing::Values(1));

/// The local player is 0, and holds scissors. Nobody's brain is at work unless a test gives it one.
class TagCage : public ScriptedRound {
protected:
    // The way out of the cage leads from z = 20.5 down to the doorway at 15.6, the direction in
    // which Walk pushes.
    static constexpr Vector3 Doorway{0, 0, 15.6f}, CageMiddle{0, 0, 20.5f}, BesideABumper{5.45f, 0, 7};

    void SetUp() override
    {
        Open<JkpSceneData>(SessionType::Jkp);
        Rules->GetComponent<Ecs::GameState>().Value = GameStateValue::Ongoing;
        Local = Ref(&AddPlayer<Ecs::LocalPlayerTag>(0));
        Local->AddComponent<Ecs::Symbol>().Value = SymbolType::Scissors;
        Remote = Ref(&AddPlayer<Ecs::Bot>(1));
        // Rock beats the local player's scissors, so the remote pawn is the one that can catch.
        Remote->AddComponent<Ecs::Symbol>().Value = SymbolType::Rock;
        Put(*Remote, {-5, 0, 0});
        TickFor(0.5);
    }

    void Enter(JkpTurnStep step)
    {
        // Later calls change the same component, so a test can go back and forth between the steps
        // within turn 1.
        Ecs::JkpTurn& turn = Rules->GetOrAddComponent<Ecs::JkpTurn>();
        turn.TurnNumber = 1;
        turn.Step = step;
        Tick();
    }

    static void Place(Vector3 position) { PawnOf(0)->Owner().SetPosition(position); }

    /// How far it gets towards the table in half a second.
    float Walk(int index = 0)
    {
        const Vector3 from = PawnOf(index)->Owner().Position();
        for (double left = 0.5; left > 0; left -= HeadlessFrameSeconds) {
            // The input is given anew before each tick and cancelled at the end, so that the pawn
            // doesn't go on walking after the measurement.
            PawnOf(index)->InputListener()->OnMovePerformed(-Forward);
            Tick();
        }
        PawnOf(index)->InputListener()->OnMoveCanceled();
        return glm::distance(from, PawnOf(index)->Owner().Position());
    }

    static bool IsWhole(int index)
    {
        // Whole means that it can be touched, is fully visible and has not sunk through the floor.
        // A catch upsets this for a while.
        const PawnController& pawn = *PawnOf(index);
        return pawn.CharacterCollider->IsEnabled() && pawn.VfxController->Transparency() == 0
            && pawn.Owner().Position().y > -0.2f;
    }

    Ref<Entity> Local;
    Ref<Entity> Remote;
};

TEST_F(TagCage, TheDrawHidesTheLastTurnsSymbolAndEndsInTheNewOne)
{
    PawnOf(0)->ShowDisplayCounter(0, false, SessionType::Jkp);
    Local->GetComponent<Ecs::Symbol>().Value = SymbolType::Rock;
    Enter(JkpTurnStep::Tag);
    const std::vector<ObjectRef<JokenpoDisplay>> own = Where(Scenes::Current().FindAll<JokenpoDisplay>(), [](const auto& marker) {
        // Only the local player's marker has the layout "Self". The keyword template is needed
        // because the type of marker is deduced.
        return marker->Owner().At("Background").template Find<DsLayoutChanger>()->GetCurrentLayoutName() == "Self";
    });
    ASSERT_EQ(own.size(), 1);
    SceneObject& picture = own[0]->Owner().At("Picture");
    EXPECT_TRUE(picture.IsActive());

    Local->GetComponent<Ecs::Symbol>().Value = SymbolType::Scissors;
    Enter(JkpTurnStep::Shuffle);
    constexpr double usualFrame = 1.0 / 30;
    // The picture must still be hidden after 5.1 s and be back by 5.4 s, already with the symbol
    // that was set before the draw.
    TickFor(5.1, usualFrame);
    EXPECT_FALSE(picture.IsActive());
    TickFor(0.3, usualFrame);
    EXPECT_TRUE(picture.IsActive());
    EXPECT_EQ(picture.Find<DsLayoutChanger>()->GetCurrentLayoutName(), "Scissors");
}

TEST_F(TagCage, HoweverAPawnIsCaughtItEndsUpCagedAndAbleToMove)
{
    // Each entry brings the pawn into one situation just before the catch. They run one after
    // another in the same scene, so each pass first enters Shuffle to open the cage.
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"in mid-dash",
            [&] {
                Place({0, 0, -6});
                Enter(JkpTurnStep::Tag);
                PawnOf(0)->InputListener()->OnDashPerformed();
            }},
        {"on a bumper",
            [&] {
                Enter(JkpTurnStep::Tag);
                Place(BesideABumper);
            }},
        {"in the doorway as it shuts",
            [&] {
                Place(Doorway);
                // Lets the pawn settle in the doorway before the chase begins and the door shuts.
                TickFor(0.1);
                Enter(JkpTurnStep::Tag);
            }},
    };
    for (const auto& [name, arrange] : cases) {
        SCOPED_TRACE(name);
        Enter(JkpTurnStep::Shuffle);
        arrange();
        // Short enough that the dash or the bump is still going on when the catch comes.
        TickFor(0.07);
        Local->AddComponent<Ecs::JkpTagged>();
        TickFor(0.3);
        // Right after the catch the pawn must not respond to input. The 2 s that follow are for
        // its way into the cage.
        EXPECT_LT(Walk(), 0.05);
        TickFor(2);
        EXPECT_TRUE(IsInTheCage(*PawnOf(0)));
        EXPECT_TRUE(IsWhole(0));
        EXPECT_TRUE(Display().EndgameCountdownManager->DisplayedTimer());
        // The one marker left is that of the remote pawn, since a caged one shows none.
        EXPECT_EQ(ShownMarkers(), 1);

        Place(CageMiddle);
        EXPECT_GT(Walk(), 2);
        // Two more walks press the pawn against the door. It thus stands right behind it when the
        // next step opens it, and a single walk is enough to get out.
        Walk(), Walk();
        EXPECT_TRUE(IsInTheCage(*PawnOf(0))) << "the door holds";
        Enter(JkpTurnStep::Shuffle);
        Walk();
        EXPECT_FALSE(IsInTheCage(*PawnOf(0)));
        EXPECT_FALSE(Display().EndgameCountdownManager->DisplayedTimer());
    }
}

TEST_F(TagCage, WhoIsCaughtInTheLastMomentIsFreeForTheNextChase)
{
    Enter(JkpTurnStep::Tag);
    Local->AddComponent<Ecs::JkpTagged>();
    Remote->AddComponent<Ecs::JkpTagged>(); // whose host never hears of it
    Tick();
    Enter(JkpTurnStep::Shuffle);
    TickFor(2.5);
    Place(CageMiddle);
    // The catch came a tick before the shuffle, so the pawn has to get through it and still find
    // the door open. Three walks lead from the middle of the cage to the outside.
    Walk(), Walk(), Walk();
    Enter(JkpTurnStep::Tag);
    TickFor(0.5);
    EXPECT_FALSE(IsInTheCage(*PawnOf(0)));
    EXPECT_TRUE(IsWhole(0));
    EXPECT_TRUE(IsWhole(1));
    EXPECT_EQ(ShownMarkers(), 2);
}

TEST_F(TagCage, WhoIsCaughtAsTheRoundEndsIsSeenInItsPicture)
{
    Enter(JkpTurnStep::Tag);
    Local->AddComponent<Ecs::JkpTagged>();
    TickFor(1);
    // One second after the catch the pawn is still on its way to the cage. The end of the round
    // must stop that, make it visible again and leave it where it is.
    EXPECT_FALSE(IsWhole(0));
    const Vector3 place = PawnOf(0)->Owner().Position();
    Rules->GetComponent<Ecs::GameState>().Value = GameStateValue::EndGame;
    Local->AddComponent<Ecs::Eliminated>();
    TickFor(0.5);
    EXPECT_EQ(PawnOf(0)->VfxController->Transparency(), 0);
    TickFor(2);
    EXPECT_LT(glm::distance(PawnOf(0)->Owner().Position(), place), 0.1f);
}

TEST_F(TagCage, OneWhoJoinsLateSeesThoseWhoAreCagedAlready)
{
    Put(*Remote, CageMiddle);
    // Puts the remote pawn into the cage before it is marked as caught, as a newcomer would find
    // it.
    TickFor(0.3);
    Remote->AddComponent<Ecs::JkpTagged>();
    Enter(JkpTurnStep::Tag);
    TickFor(2.6);
    EXPECT_TRUE(IsWhole(1));
    EXPECT_EQ(ShownMarkers(), 1);
}

TEST_F(TagCage, ABotThatChangesHandsInMidCatchIsCagedByItsNewHost)
{
    Enter(JkpTurnStep::Tag);
    Remote->AddComponent<Ecs::JkpTagged>();
    TickFor(2.5);
    // Until now another client was in charge of the bot. With this tag the present one takes over
    // in the middle of the catch and has to finish it.
    Remote->AddComponent<Ecs::LocalBotTag>();
    TickFor(2.6);
    EXPECT_TRUE(IsInTheCage(*PawnOf(1)));
    EXPECT_TRUE(IsWhole(1));
}

TEST_F(TagCage, ToASpectatorFromAnEarlierRoundAllHaveMarkersAndNobodyIsPrey)
{
    Local->RemoveComponent<Ecs::Symbol>();
    Local->AddComponent<Ecs::Spectator>();
    Enter(JkpTurnStep::Shuffle);
    Enter(JkpTurnStep::Tag);
    // The only other pawn keeps its marker, though the viewer holds no symbol to compare it with.
    EXPECT_EQ(ShownMarkers(), 1);
    // With a symbol missing on one side neither pawn is the loser, so no catch can follow.
    EXPECT_FALSE(TagManager().GetLoserPlayer(*PawnOf(0), *PawnOf(1)));

    TagManager().Owner().Add<Autopilot>();
    TickFor(3);
    EXPECT_FALSE(PawnOf(0)->Owner().Find<RunnerBotController>()) << "nor is there anything to steer";
}

TEST_F(TagCage, ABotGoesForTheNearestThatItBeats)
{
    Remote->GetComponent<Ecs::Bot>().Dumbness = 0;
    Remote->AddComponent<Ecs::LocalBotTag>();
    // Players 2, 3 and 4 stand at z = 2.4, 3.6 and 4.8, in line with the bot at 0, which holds
    // rock. Paper is nearest but beats it, and rock is a draw, so the first prey in the row is
    // player 4. Player 0 has scissors too, which leaves the choice between them to distance.
    for (int index = 2; const SymbolType symbol : {SymbolType::Paper, SymbolType::Rock, SymbolType::Scissors}) {
        Entity& other = AddPlayer<>(index);
        other.AddComponent<Ecs::Symbol>().Value = symbol;
        Put(other, {-5, 0, index++ * 1.2f});
    }
    TickFor(0.5);
    Enter(JkpTurnStep::Tag);
    EXPECT_EQ(PawnOf(1)->Owner().Find<RunnerBotController>()->GetTarget().Get(), &PawnOf(4)->Owner());
}

} // namespace
} // namespace Kwex::Valdor
