/*
 * Plays rounds against a server that the tests steer with named switches, and checks what the
 * local player sees and can do from the intro to the end of the connection. Most tests start with
 * Order or Begin, move the round on with Switch, PlayUntil and PlayFor, and then read the display,
 * the input manager, the pawns or the connection. Rounds holds the look-ups they share, and its
 * parameterised children repeat a test for several join times, verdicts or kinds of round. The
 * last test leaves the game in one phase after another and compares what remains in the engine.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Body.h"
#include "engine/platform/Screen.h"
#include "game/match/CanvasManager.h"
#include "game/match/SpectatorManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/match/display/QualificationBannerController.h"
#include "game/match/display/followers/UiInfoDisplayManager.h"
#include "game/match/display/loading/LoadingOverlayController.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/session/IGameSession.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "tests/support/RoundTest.h"

namespace Kwex::Valdor {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

// Two places for four players leave room for either verdict. With four places nobody could go out,
// and such a round is refused.
RoundOptions SmallRace(int places = 2)
{
    return {.Round = "Cpr", .Seed = 1, .Players = 4, .Places = places};
}

class Rounds : public RoundTest {
protected:
    // Goes through the round's scene, so a test that has just called Order must first wait until
    // Round->Scene() is there.
    Ref<ISessionConnection> Connection() const { return Round->Scene()->Round().GameSession->Connection(); }
    static bool IsLoadingShown() { return Display().LoadingOverlay->Owner().IsActive(); }
    // Static, so that PlayUntil can take it by name as its condition.
    static bool IsSpectating() { return Display().SpectatorManager->Spectating; }
    double MatchSeconds() const { return Round->Log().Now.TotalSeconds(); }

    /// How far the pawn gets in a second of the forward key.
    float RunAhead()
    {
        // Progress is the difference in z, so a pawn that is pushed sideways or stands still gains
        // nothing. Callers ask for more than 4 units, which shows that the key reaches the pawn.
        const float from = LocalPawn()->Owner().Position().z;
        Engine::Get<Input>().Send(ControlChange{Control::W, {1, 0}});
        PlayFor(1);
        // The key goes up again before the result is read; otherwise the pawn would run on through
        // the rest of the test.
        Engine::Get<Input>().Send(ControlChange{Control::W, {0, 0}});
        return LocalPawn()->Owner().Position().z - from;
    }
};

TEST_F(Rounds, TheControlsComeAsTheIntroEndsAndTheLoadingOverlayStaysAway)
{
    Order(SmallRace());
    PlayUntil([] { return IsIn(LocalGameState::Intro); });
    EXPECT_FALSE(World().InputManager->IsReadingInput());

    PlayFor(0.2); // its white covers the first moment
    PlayUntil([] {
        // Stands inside the condition so that it is checked each time PlayUntil asks, not just
        // once when the controls have come.
        EXPECT_FALSE(IsLoadingShown());
        return World().InputManager->IsReadingInput();
    });
    // The round's clock, read at the moment the input opens, has to agree with the length of the
    // intro to within 0.15 s either way.
    EXPECT_NEAR(MatchSeconds(), World().TimelineCinematicController->IntroDuration, 0.15);
    EXPECT_GT(RunAhead(), 4);
}

class LateRounds : public Rounds, public testing::WithParamInterface<int> {};

TEST_P(LateRounds, OneWhoComesLateSeesTheDisplayAndCanRun)
{
    Order(SmallRace());
    // The scene is tested first because Connection() reaches through it; the short-circuit keeps
    // the early calls from using a scene that isn't there yet.
    PlayUntil([this] { return Round->Scene() && Connection()->State() == SessionConnectionState::Connected; });
    // The parameter is in seconds and the switch takes steps, 30 to a second: 7 becomes "210".
    Switch("round-step", std::to_string(GetParam() * 30));

    PlayUntil(IsInPlay);
    // Whichever is later counts: the time jumped to or the end of the intro. For 12 the first
    // bound is 13.5 s; for 4 it is 5.5 s, unless the intro with its 0.2 s of grace lasts longer.
    EXPECT_LT(MatchSeconds(), std::max(GetParam() + 1.5, World().TimelineCinematicController->IntroDuration + 0.2));
    PlayFor(3); // an intro that began late runs on for a moment
    EXPECT_FALSE(IsLoadingShown());
    EXPECT_EQ(Display().CanvasManager->BaseCanvasGroup->Alpha(), 1);
    EXPECT_GT(RunAhead(), 4);
}

INSTANTIATE_TEST_SUITE_P(BySeconds, LateRounds, testing::Values(4, 7, 12));

class DecidedRounds : public Rounds, public testing::WithParamInterface<const char*> {};

TEST_P(DecidedRounds, AfterTheCloseupThePlayerWatchesTheOthersToTheEnd)
{
    // The string_view makes this compare the text; two plain char pointers would be compared by
    // address.
    const bool qualifies = GetParam() == std::string_view("qualify");
    Begin(SmallRace());
    const std::uint32_t own = LocalPawn()->PawnPlayer.ServerID;
    Switch(GetParam());

    // The banner is awaited first, and spectating must not have begun by then. Waiting for
    // IsSpectating straight away would hide a close-up that is cut short.
    PlayUntil([] { return Display().QualificationBannerController->Completed().IsDone(); });
    EXPECT_FALSE(IsSpectating()) << "the close-up lasts longer than the banner";
    PlayUntil(IsSpectating);
    EXPECT_FALSE(World().InputManager->IsReadingInput());
    // The exit button belongs to the eliminated. Whoever has qualified still has a place in the
    // match and must not be offered the way out.
    EXPECT_EQ(RunningGame::OnTop("SafeArea/Hud/Spectator/Exit/Holder/ExitPartyButton").IsActive(), !qualifies);

    SpectatorManager& spectator = *Display().SpectatorManager;
    std::set<std::uint32_t> watched;
    // Four looks at three other players: one of them comes up twice and the set drops the repeat,
    // so its size is 3. A fourth id could only be the player's own, which the next check rules out
    // by name.
    for (int turn = 0; turn < 4; turn++, spectator.ChangeToNextPlayer())
        watched.insert(spectator.CurrentSpectatedPlayer.Id);
    EXPECT_EQ(watched.size(), 3u);
    EXPECT_FALSE(watched.contains(own));

    // Read after the loop, which has moved the view on with each turn.
    const std::uint32_t first = spectator.CurrentSpectatedPlayer.Id;
    // Putting out the player being watched must move the view to somebody else without a key being
    // pressed.
    Backend.Control("eliminate " + spectator.CurrentSpectatedPlayer.PlayerName);
    PlayUntil([&] { return spectator.CurrentSpectatedPlayer.Id != first; });

    Switch("round-end");
    PlayUntil([] { return IsIn(LocalGameState::EndGame); });
    Round->RunToEnd();
}

TEST_P(DecidedRounds, BackLeavesTheMatchForWhoIsOutAndForNobodyElse)
{
    Begin(SmallRace());
    int exits = 0;
    ButtonController& leave = *RunningGame::OnTop("SafeArea/Hud/Spectator/Exit/Holder/ExitPartyButton").Find<ButtonController>();
    // The button's own actions are replaced by a counter, so a press doesn't leave the match and
    // the test can go on counting.
    leave.ClearClicksActions();
    leave.SetClick([&] { exits++; });
    // Sends each key down and then up, with 0.2 s of play after both, so that a key counts as one
    // full press and is released before the next.
    const auto push = [this](std::initializer_list<Control> keys) {
        for (const Control key : keys)
            for (const float isDown : {1.f, 0.f}) {
                Engine::Get<Input>().Send(ControlChange{key, {isDown, 0}});
                PlayFor(0.2);
            }
    };
    // While the player is still running, neither key may leave.
    push({Control::Escape, Control::East});
    EXPECT_EQ(exits, 0);

    Switch(GetParam());
    PlayUntil(IsSpectating);
    PlayFor(2); // until the display is back
    // Keys that serve for moving or for switching between players must not set off the exit by
    // accident, whatever the verdict.
    push({Control::Space, Control::South, Control::W, Control::Left, Control::Q, Control::E});
    EXPECT_EQ(exits, 0);
    push({Control::Escape, Control::East});
    // Escape and East count one exit each, which makes 2 for the eliminated. For the qualified the
    // same two presses leave the counter at 0.
    EXPECT_EQ(exits, GetParam() == std::string_view("eliminate") ? 2 : 0);
}

INSTANTIATE_TEST_SUITE_P(Verdicts, DecidedRounds, testing::Values("qualify", "eliminate"));

struct RoundWithCard {
    const char* Round;
    // The path starts below SafeArea/Hud, as boundsOf expects it.
    const char* Card; // on the display
};

class CardRounds : public Rounds, public testing::WithParamInterface<RoundWithCard> {};

TEST_P(CardRounds, UprightTheCardLeavesThePlayersOwnTimeInView)
{
    // The upright size is set before the round begins, so the display is laid out for it from the
    // start.
    Engine::Get<Screen>().Resize(720, 1280);
    Begin({.Round = GetParam().Round, .Seed = 1, .Players = 4, .Places = 2});
    Switch("qualify");
    PlayUntil(IsSpectating);
    PlayFor(2);

    const auto boundsOf = [](std::string_view path) {
        const Rectangle& place = Rectangle::Require(RunningGame::OnTop("SafeArea/Hud").At(path));
        // Both corners are converted to the screen and the size is taken from their difference, so
        // scaling on the way up the tree is included. The rectangles then share one space and can
        // be tested for overlap.
        const Rect area = place.Area();
        const Vector2 corner = place.LocalToScreen(area.Corner());
        return Rect::At(corner, place.LocalToScreen(area.Corner() + area.Size()) - corner);
    };
    const Rect time = boundsOf("Spectator/Own/Performance/Plate");
    const Rect record = boundsOf("Spectator/Own/Performance/Plate/RecordBanner");
    // The card and the player selection are each held against the plate with the time and against
    // the record banner on it, since the banner may reach beyond its plate.
    for (const std::string_view other : {std::string_view(GetParam().Card), std::string_view("Spectator/Selection")}) {
        EXPECT_FALSE(boundsOf(other).Overlaps(time)) << other;
        EXPECT_FALSE(boundsOf(other).Overlaps(record)) << other;
    }
}

INSTANTIATE_TEST_SUITE_P(Of, CardRounds,
    testing::Values(
        RoundWithCard{"Trc", "Statement/Place"}, RoundWithCard{"Ptr", "Hint/Place"}, RoundWithCard{"Wlf", "Riddle/Place"}),
    [](const auto& test) { return test.param.Round; });

TEST_F(Rounds, WhoeverIsBeforeTheFaceInTheCloseupOrTouchesItIsNotDrawn)
{
    Begin(SmallRace());
    const ObjectRef<PawnController> own = LocalPawn();
    const Vector3 place = own->Owner().Position();
    // Offsets from the own pawn, handed out by index: the first stands 2 units before the face,
    // the second touches from the side, and the third is far enough away to stay drawn.
    const Vector3 fromOwn[] = {{0.2f, 0, 2}, {1.6f, 0, -0.4f}, {4, 0, -1}};
    std::vector<ObjectRef<PawnController>> others = World().PawnManager->GetPawns().Values();
    // Without this the own pawn would be among the others, and four pawns would be matched with
    // three offsets.
    std::erase(others, own);
    own->MovementController->SetPosition(place, NoRotation);
    for (std::size_t other = 0; other < others.size(); other++)
        others[other]->MovementController->SetPosition(place + fromOwn[other], NoRotation);
    World().CameraManager->CameraCloseup();
    PlayFor(0.1);
    // A reference, so the check after the close-up reads the camera's list as it is then and not a
    // copy from its start.
    const auto& leftOut = World().CameraManager->Camera->LeftOut;
    EXPECT_THAT(leftOut, testing::UnorderedElementsAre(&others[0]->Owner(), &others[1]->Owner()));
    // The close-up is over by now, and the pawns that were left out have to be drawn again.
    PlayFor(3.2);
    EXPECT_THAT(leftOut, testing::IsEmpty());
}

TEST_F(Rounds, AnInvulnerablePawnHasAShieldOnItsNameForAsLong)
{
    Begin(SmallRace());
    PawnController& pawn = *LocalPawn();
    // Finds the name by its text, since the display carries one for several players, and then
    // reads the shield beside it. The search runs anew on each call and throws if no text bears
    // the nickname.
    const auto shield = [&] {
        for (const auto& text : Display().UiInfoDisplayManager->Owner().FindAllBelow<TextController>())
            if (text->CurrentText() == pawn.PawnPlayer.NickName)
                return text->Owner().Parent()->At("Invulnerable").Find<CanvasGroup>()->Alpha();
        throw Error("The pawn has no name.");
    };
    EXPECT_EQ(shield(), 0);
    pawn.StartInvulnerableMode(0);
    // Leaves the shield time to reach its full value, since the check is for exactly 1; the wait
    // further down does the same for 0.
    PlayFor(0.5);
    EXPECT_EQ(shield(), 1);
    PlayUntil([&] { return !pawn.IsInvulnerable(); });
    PlayFor(0.5);
    EXPECT_EQ(shield(), 0);
}

TEST_F(Rounds, ASilentServerIsShownAndThePlayGoesOnWhenItIsBack)
{
    Begin(SmallRace());
    const SceneObject& sign = Display().UnstableConnectionOverlay->Owner();
    EXPECT_FALSE(sign.IsActive());

    Switch("udp-silence", "on");
    // Waiting for the sign both ways lets the test go without knowing how long a silence has to
    // last before it counts.
    PlayUntil([&] { return sign.IsActive(); });
    Switch("udp-silence", "off");
    PlayUntil([&] { return !sign.IsActive(); });
    // The four pawns are still there: a silence must not clear the field, or the player would come
    // back to an empty course.
    EXPECT_EQ(World().PawnManager->GetPawns().Count(), 4);
    EXPECT_GT(RunAhead(), 4);
}

TEST_F(Rounds, TwoBreaksOfSevenSecondsLeaveASurvivorStanding)
{
    Begin({.Round = "Mmd", .Seed = 1, .Players = 4, .Places = 2});
    for (int count = 0; count < 2; count++) {
        Switch("udp-silence", "on");
        PlayFor(7);
        // After 7 s the client has noticed the break and is trying again, but has not given up.
        // The second pass shows that a recovered connection can stand another break of full
        // length.
        EXPECT_EQ(Connection()->State(), SessionConnectionState::Connecting);
        Switch("udp-silence", "off");
        PlayUntil([this] { return Connection()->State() == SessionConnectionState::Connected; });
    }
    EXPECT_TRUE(LocalPawn());
}

TEST_F(Rounds, WhoIsBackAfterTheEndNoLongerRunsNorDoTheBots)
{
    Begin(SmallRace());
    // The key stays down to the end of the test, so a pawn that still obeyed it would show in its
    // velocity.
    Engine::Get<Input>().Send(ControlChange{Control::W, {1, 0}});
    Switch("udp-deny", "on");
    Switch("udp-forget");
    PlayUntil([this] { return Connection()->State() == SessionConnectionState::Closed; });
    // Gives pawns that were running when the connection closed a second to come to rest.
    PlayFor(1);
    for (const ObjectRef<PawnController>& pawn : World().PawnManager->GetPawns().Values())
        EXPECT_LT(glm::length(pawn->MovementController->Body->Velocity()), 0.1) << pawn->PawnPlayer.NickName;
}

TEST_F(Rounds, WhoComesForTheLastMomentGetsNoControlsAfterIt)
{
    Order(SmallRace());
    PlayUntil([this] { return Round->Scene() && Connection()->State() == SessionConnectionState::Connected; });
    // 360 steps are 12 s at 30 to a second, so the wait for more than 11 s leaves some room for a
    // clock that lags behind the server.
    Switch("round-step", "360");
    PlayUntil([this] { return MatchSeconds() > 11; });
    Switch("round-end"); // the loading overlay still stands
    PlayUntil([this] { return Connection()->State() == SessionConnectionState::Closed; });
    PlayFor(2);
    EXPECT_FALSE(World().InputManager->IsReadingInput());
}

TEST_F(Rounds, WhatCannotBePlayedGetsOnePlainSentence)
{
    // The first two are refused by Order itself, the third by Begin. There 4 players want 4
    // places: an equal number is refused too, as nobody could go out.
    EXPECT_THAT([&] { Order({.Round = "Chess"}); }, ThrowsMessage<ArgumentError>(HasSubstr("There is no round Chess")));
    EXPECT_THAT([&] { Order({.Round = "Cpr", .Players = 17}); }, ThrowsMessage<ArgumentError>(HasSubstr("room for 16")));
    EXPECT_THAT([&] { Begin(SmallRace(4)); }, ThrowsMessage<ArgumentError>(HasSubstr("more players than places")));
}

/// The game is left, as a reset leaves it, in one phase after the other.
TEST_F(Rounds, LeavingInAnyPhaseLeavesNothingBehind)
{
    // Each entry brings a freshly ordered round to its phase and returns there, leaving the
    // teardown to the loop below.
    const std::pair<const char*, std::function<void()>> phases[] = {
        {"outro", [&] { PlayUntil(IsInPlay), Switch("round-end"), PlayUntil([] { return IsIn(LocalGameState::EndGame); }); }},
        {"scenery loading", [&] { PlayUntil([] { return bool(GameWorldEssentials::Essentials); }); }},
        {"overlay ending", [&] { PlayUntil([&] { return !Round->Log().Phases.empty(); }); }},
        {"intro", [&] { PlayUntil([] { return IsIn(LocalGameState::Intro); }), PlayFor(1); }},
        {"close-up", [&] { PlayUntil(IsInPlay), Switch("qualify"), PlayFor(1); }},
        {"spectating", [&] { PlayUntil(IsInPlay), Switch("eliminate"), PlayUntil(IsSpectating); }},
        {"lost connection", [&] { PlayUntil(IsInPlay), Switch("udp-silence", "on"), PlayFor(6), Switch("udp-silence", "off"); }},
    };

    std::optional<Census> start; // after the first, which makes what the engine keeps for good
    for (const auto& [name, reach] : phases) {
        SCOPED_TRACE(name);
        Order(SmallRace());
        reach();
        // The order matters: the round goes first, then the scenes it ran in, then work outside
        // the engine and the time-outs. Assets are unloaded last, when those that held them are
        // gone.
        Round.reset();
        Scenes::Current().UnloadAll();
        StepUntil([] { return !OutsideWork::IsUnderWay(); });
        StepFor(30); // for time-outs, which nothing calls off
        Assets::Current().UnloadUnused();
        Step();

        EXPECT_FALSE(GameWorldEssentials::Essentials);
        EXPECT_FALSE(GameCanvasEssentials::Essentials);
        const Census left = Engine::Current().TakeCensus();
        // In the first pass there is no earlier census and left is compared with itself. Later
        // passes compare with the one before, so a phase that leaves something behind fails under
        // its own name and doesn't fail those after it.
        EXPECT_EQ(left, start.value_or(left));
        EXPECT_FALSE(left.contains("waiting tasks"));
        EXPECT_THAT(TakeErrors(), testing::IsEmpty());
        start = left;
    }
}

} // namespace
} // namespace Kwex::Valdor
