/*
 * Opens the debug panel in running rounds and judges its tools by what they do to the game. The
 * fixture turns the developer tools on, begins a round with a fixed seed and works the panel by
 * taps and keys, letting the round play on during each gesture. Results are then read from the
 * pawns, from the entity components of the session or from the objects in the scenes. Many tests
 * take a usual value first and compare it with the value after a tool was used and after it was
 * switched off again.
 */
#include "engine/assets/Scenes.h"
#include "engine/assets/StoredSettings.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Quality.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Window.h"
#include "engine/program/Inspector.h"
#include "engine/text/Label.h"
#include "engine/text/WorldLabel.h"
#include "engine/widgets/TextField.h"
#include "framework/settings/DeveloperTools.h"
#include "game/debug/round/BenchmarkDrone.h"
#include "game/debug/round/DebugPawns.h"
#include "game/debug/round/DebugRoundPanel.h"
#include "game/debug/round/DebugRoundTools.h"
#include "game/debug/round/cheats/DebugTeleportPoint.h"
#include "game/debug/round/views/DebugStateVisualizer.h"
#include "game/flow/MatchFlowController.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/modes/triviadoors/tutorial/TrvMiniSceneData.h"
#include "game/pawns/Spawner.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/screens/debug/DebugGameInfoManager.h"
#include "game/screens/onboarding/OnboardingController.h"
#include "game/session/IGameSession.h"
#include "game/session/SessionEcs.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/debug/DebugSwitches.h"
#include "game/widgets/modes/GameModeConfig.h"
#include "game/widgets/modes/PawnGameplayConfig.h"
#include "tests/support/RoundTest.h"

#include <SDL2/SDL.h>
#include <gmock/gmock.h>

namespace Kwex::Valdor {
namespace {

using testing::HasSubstr;

class RoundTools : public RoundTest {
protected:
    void BeginWithPanelOpen(const std::string& round, int players = 4)
    {
        // The tools are turned on before the round begins; the panel is then awaited, as it need
        // not be there at once.
        DeveloperTools::TurnOn();
        Begin({.Round = round, .Seed = 1, .Players = players});
        PlayUntil([] { return bool(Scenes::Current().Find<DebugRoundPanel>()); });
        PlayFor(0.1);
        // The same key also folds the panel away, so a second press undoes this one.
        Do(Hand::Push(Control::F1));
    }

    // Plays the round until the gesture is done instead of awaiting it straight away, because the
    // gesture and the round must advance together. The reference may bind to a temporary, which
    // lives until this call returns. The last 0.1 s gives the game time to react.
    void Do(const Task<>& deed)
    {
        PlayUntil([&] { return deed.IsDone(); });
        Await(deed);
        PlayFor(0.1);
    }

    static SceneObject& Panel() { return Scenes::Current().Find<DebugRoundPanel>()->Owner().At("Canvas/Panel"); }
    // Paths start at the pages, and ".." climbs out of them: "../Views/Switches" means
    // "Content/Views/Switches" below the panel.
    static SceneObject& Part(const std::string& path) { return Panel().At("Content/Pages/" + path); }
    // Returns a reference into the label, so copy the text if it must outlast a change.
    static const std::string& TextAt(const std::string& path) { return Part(path).Find<Label>()->Text(); }

    void Open(const std::string& tab) { Do(Hand::Tap(Panel().At("Tabs/Buttons/" + tab))); }
    void Tap(const std::string& path) { Do(Hand::Tap(Part(path))); }

    // The tap puts the cursor in the field, the old text is emptied so that the new one is not
    // added to it, and the Enter key hands the value over.
    void Enter(const std::string& field, const std::string& text)
    {
        Tap(field + "/Input");
        Part(field + "/Input").Find<TextField>()->SetText("");
        Do(Hand::Type(text));
        Do(Hand::TypeKey(Control::Enter));
    }

    /// From the start, on level ground.
    float MetresInASecond()
    {
        // Each measurement starts from the same point, after half a second to come to rest, so
        // that two results can be compared.
        DebugTeleportPoint::WithKey(1)->Teleport(PossessorMode::LocalPlayer);
        PlayFor(0.5);
        const Vector3 start = LocalPawn()->Owner().Position();
        Engine::Get<Input>().Press(Control::W);
        PlayFor(1);
        Engine::Get<Input>().Release(Control::W);
        // The straight distance includes the time taken to get up to speed, so use it for ratios
        // rather than as the exact speed.
        const float metres = glm::distance(start, LocalPawn()->Owner().Position());
        // Lets the pawn come to a stop before the caller goes on.
        PlayFor(0.5);
        return metres;
    }

    static Ref<IOrbisSyncSystem> Entities()
    {
        return Scenes::Current().Find<BaseMultiplayerGameScene>()->Round().GameSession->Ecs()->SyncSystem();
    }

    // Verdict is named by the caller, while the tag is passed as a value merely so that its type
    // can be deduced, as in PlayUntilAll<Ecs::Qualified>(Ecs::LocalPlayerTag()).
    template <class Verdict>
    void PlayUntilAll(auto tag)
    {
        PlayUntil([] {
            const auto tags = Entities()->ListComponents<decltype(tag)>();
            // all_of is true for an empty list, so without this check the wait would end before
            // the entities have arrived.
            return !tags.empty()
                && std::ranges::all_of(tags, [](const auto& one) { return one->template HasComponent<Verdict>(); });
        });
    }
};

TEST_F(RoundTools, WithoutTheToolsARoundHasNoneOfThemWhateverIsStored)
{
    // Both switches are stored as on, and the panel's key is pressed too, so leftovers from an
    // earlier session are not enough to bring the tools back.
    StoredSettings::Current().SetText(DebugScreenManager::ScreenDebugKey, "True");
    StoredSettings::Current().SetText(DebugPawnStateManager::PawnDebugKey, "True");
    Begin({.Round = "Mvw", .Seed = 1, .Players = 4});
    Do(Hand::Push(Control::F1));

    for (const Ref<Scene>& scene : Scenes::Current().Searched())
        for (const ObjectRef<SceneObject>& top : scene->RootObjects())
            for (const ObjectRef<Component>& part : top->FindAllBelow<Component>())
                if (top->IsActive()) {
                    // Looks at the type of the component as well as the name of its object, since
                    // a debug object may carry ordinary components and the other way round.
                    EXPECT_FALSE(part->Description().Name.starts_with("Kwex.Valdor.Debug.")) << part->Owner().Path();
                    EXPECT_FALSE(part->OwnerName().starts_with("Debug")) << part->Owner().Path();
                }
}

TEST_F(RoundTools, ATunedSpeedIsFeltUntilTheToggleIsOffAndLeavesTheAssetAlone)
{
    BeginWithPanelOpen("Cpr");
    // Frozen first, so that the bots stay where the next tap puts them and do not block the
    // measured run.
    Tap("Cheats/Bots/Freeze");
    Tap("Cheats/BotsPad/Points/POS-2"); // out of the way
    PlayFor(1);
    const float usual = MetresInASecond();
    const PawnGameplayConfig& asset = *World().CurrentGameModeConfig->LocalPlayerGameplayConfig;
    // The speed is copied while the asset is held by reference, so a tool that wrote into the
    // asset would be noticed below.
    const float speed = asset.RunningSpeed;

    Open("Player");
    // Until the toggle is on, the slider must not take a tap.
    EXPECT_FALSE(Hand::CanTap(Part("Player/RunningSpeed/Track")));
    Tap("Player/Top/Enable");
    Enter("Player/RunningSpeed/Field", fmt::to_string(2 * speed));
    // None of these may replace the doubled speed. "1,5" begins like a number, and "nan" is one to
    // many parsers, so both need to be refused expressly.
    for (const char* const wrong : {"fast", "1,5", "nan"})
        Enter("Player/RunningSpeed/Field", wrong);
    // The margin is wide because getting up to speed takes a different share of the second at
    // twice the speed.
    EXPECT_NEAR(MetresInASecond() / usual, 2, 0.25);
    EXPECT_EQ(asset.RunningSpeed, speed);

    Tap("Player/Top/Enable");
    EXPECT_NEAR(MetresInASecond() / usual, 1, 0.1);

    Tap("Player/Top/Enable");
    Tap("Player/RunningSpeed/Track"); // in the middle of 0 to 25
    EXPECT_NEAR(LocalPawn()->MovementController->RunningSpeed, 12.5, 0.2);
    // Reset brings back the asset's speed while the toggle stays on.
    Tap("Player/Top/Reset");
    EXPECT_EQ(LocalPawn()->MovementController->RunningSpeed, speed);
}

TEST_F(RoundTools, TypingInAFieldMovesNoPawn)
{
    BeginWithPanelOpen("Cpr");
    // Sends key events through the window instead of pressing the key on Input, so they take the
    // way on which a text field can claim them. The key is down for half a second, then up for
    // another half.
    const auto metresWithTheKeyHeld = [this] {
        const Vector3 start = LocalPawn()->Owner().Position();
        for (const Uint32 type : {SDL_KEYDOWN, SDL_KEYUP}) {
            Engine::Get<Window>().EventArrived({.key = {.type = type, .keysym = {.scancode = SDL_SCANCODE_W, .sym = SDLK_w}}});
            PlayFor(0.5);
        }
        return glm::distance(start, LocalPawn()->Owner().Position());
    };
    Open("Player");
    Tap("Player/Top/Enable");
    PlayFor(2); // until the bots have run off
    Tap("Player/RunningSpeed/Field/Input");
    EXPECT_LT(metresWithTheKeyHeld(), 0.05);
    // Ends the typing. The same events must now move the pawn, which proves that the earlier
    // standstill was not just a key that failed to arrive.
    Do(Hand::TypeKey(Control::Enter));
    EXPECT_GT(metresWithTheKeyHeld(), 1);
}

TEST_F(RoundTools, ATutorialHasThePanelWithoutWhatNeedsAServer)
{
    DeveloperTools::TurnOn();
    LaunchAndBoot();
    // The tutorial is started from the home screen, so the ordinary start has to be over first. No
    // round was begun by the fixture here, hence StepUntil and StepFor in place of PlayUntil and
    // PlayFor.
    StepUntil([] { return RunningGame::Showing() && UnattendedPlayer::HasReached("Home"); });
    GetPersistentObject<MatchFlowController>()->DebugSetLoadingOnboardingGameState(MakeRef<TrvMiniSceneData>(false),
        OnboardingFlowType::SecondMiniGame, {SessionType::Wlf, SessionType::Trv, SessionType::Ptr});
    StepUntil([] { return bool(Scenes::Current().Find<DebugRoundPanel>()); });
    StepFor(0.1);
    Await(Hand::Push(Control::F1));
    StepFor(0.1);
    EXPECT_TRUE(Hand::CanTap(Part("Cheats/PlayerPad/Goal/POS-0")));
    // Eliminating and the entities page are the parts that must be hidden here, while the goal
    // button above still works.
    EXPECT_FALSE(Part("Cheats/Eliminate").IsActive());
    EXPECT_FALSE(Panel().At("Tabs/Buttons/Entities").IsActive());
}

TEST_F(RoundTools, TheBotsPageTunesOnlyBots)
{
    BeginWithPanelOpen("Cpr");
    Open("Bots");
    Tap("Bots/Top/Enable");
    Enter("Bots/RunningSpeed/Field", "2.5");
    const auto bots = DebugPawns::DrivenBy(PossessorMode::BotPlayer);
    // Four players less the local one.
    ASSERT_EQ(bots.size(), 3);
    // 2.5 has an exact binary form, so comparing for equality holds.
    for (const ObjectRef<PawnController>& bot : bots)
        EXPECT_EQ(bot->GameplayConfig->RunningSpeed, 2.5f);
    EXPECT_GT(LocalPawn()->GameplayConfig->RunningSpeed, 2.5f);
}

TEST_F(RoundTools, AbilitiesAreTunedInACopyThatTheToggleTakesBack)
{
    BeginWithPanelOpen("Cpr");
    // Looks the ability up again at each call, so it sees a configuration that was exchanged for a
    // copy in the meantime.
    const auto stun = [] {
        return LocalPawn()
            ->AbilityConfigManager->GetActiveAbility(AbilityName::Banana)
            ->GetInitialAttributeValue(ModifierType::Stun);
    };
    const PawnMovementController& movement = *LocalPawn()->MovementController;
    // The usual values are copied, but the movement is held by reference and its GameplayConfig is
    // read afresh each time; a stored pointer to the configuration could miss the tuned copy.
    const float usualStun = stun(), usualSpeed = movement.RunningSpeed,
                usualReach = movement.GameplayConfig->ForwardMovingModifier;

    Open("Abilities");
    Tap("Abilities/Enable");
    // Switching to the copy alone must not change a value.
    EXPECT_EQ(stun(), usualStun);
    Enter("Abilities/Menu/Orbital", "3");
    EXPECT_EQ(movement.GameplayConfig->ForwardMovingModifier, 3);

    Tap("Abilities/Menu/Active/Banana");
    Enter("Abilities/Chosen/Fields/Stun", "9");
    Tap("Abilities/Chosen/Buttons/Reset");
    EXPECT_EQ(stun(), usualStun);
    // Tuned once more after the reset, so that the toggle has something to take back at the end.
    Enter("Abilities/Chosen/Fields/Stun", "5");
    EXPECT_EQ(stun(), 5);

    Tap("Abilities/Chosen/Buttons/Back");
    Tap("Abilities/Menu/Moving/MaxVelocity");
    Enter("Abilities/Chosen/Fields/Speed", "0.5");
    // The field is a share added to the usual speed: 0.5 gives 1 + 0.5 = 1.5 times as much.
    EXPECT_FLOAT_EQ(movement.RunningSpeed, usualSpeed * 1.5f);

    // One tap must undo the ability, the speed and the reach together, though they were tuned in
    // different places.
    Tap("Abilities/Enable");
    EXPECT_EQ(stun(), usualStun);
    EXPECT_EQ(movement.RunningSpeed, usualSpeed);
    EXPECT_EQ(movement.GameplayConfig->ForwardMovingModifier, usualReach);
}

TEST_F(RoundTools, TheServerQualifiesWhoIsTeleportedIntoTheGoal)
{
    BeginWithPanelOpen("Cpr");
    Tap("Cheats/PlayerPad/Goal/POS-0");
    PlayUntilAll<Ecs::Qualified>(Ecs::LocalPlayerTag());
    // Taken before the tap, so the limit covers the tap itself and the server's answer.
    const TimeSpan asked = Clock::Current().RealTime();
    Tap("Cheats/BotsPad/Goal/Qualify local bots");
    // The local player is already qualified, so a second entry has to be a bot. The time limit
    // below matters because a bot could also reach the goal by running there.
    PlayUntil([] { return Entities()->ListComponents<Ecs::Qualified>().size() > 1; });
    EXPECT_LT((Clock::Current().RealTime() - asked).TotalSeconds(), 3);
}

TEST_F(RoundTools, AKeySendsTheBotsBackToTheStart)
{
    BeginWithPanelOpen("Cpr");
    Tap("Cheats/Bots/Freeze");
    const auto bots = DebugPawns::DrivenBy(PossessorMode::BotPlayer);
    const std::vector<ObjectRef<SpawnPoint>> points = Scenes::Current().FindAll<SpawnPoint>();
    // Measures each bot against the spawn point with its own index, which relies on FindAll giving
    // the points in index order. An index beyond the list throws instead of reading past the end.
    const auto metresFromStart = [&](const PawnController& bot) {
        const auto index = static_cast<std::size_t>(bot.Owner().Find<RunnerBotController>()->GetIndex());
        return glm::distance(bot.Owner().Position(), points.at(index)->Position());
    };
    Tap("Cheats/BotsPad/Points/POS-2");
    // Shows that the bots really were moved away; otherwise the check after the key would pass
    // without the key doing anything.
    for (const ObjectRef<PawnController>& bot : bots)
        EXPECT_GT(metresFromStart(*bot), 5);
    Do(Hand::Push(Control::F1)); // folds the panel away
    Do(Hand::Push(Control::R));
    for (const ObjectRef<PawnController>& bot : bots)
        EXPECT_LT(metresFromStart(*bot), 1);
}

TEST_F(RoundTools, TheGoalBesideTheStartCountsOnlyWhileTheScreensSwitchIsOn)
{
    BeginWithPanelOpen("Cpr");
    GetPersistentObject<DebugScreenManager>()->SetScreenDebugEnabled(false);
    // The panel lies at "Canvas/Panel" below its owner, so "../.." is that owner and the goal is
    // found beside the canvas.
    DebugPawns::Move(*LocalPawn(), Panel().At("../../Playfield/Cheat").Position());
    PlayFor(1);
    EXPECT_FALSE(Entities()->Any<Ecs::Qualified>());
    // The pawn is not moved again: turning the switch on must count a pawn that already stands in
    // the goal.
    GetPersistentObject<DebugScreenManager>()->SetScreenDebugEnabled(true);
    PlayFor(1);
    EXPECT_TRUE(Entities()->Any<Ecs::Qualified>());
}

TEST_F(RoundTools, EliminatingEndsInTheOrdinaryResult)
{
    BeginWithPanelOpen("Mmd");
    Tap("Cheats/Eliminate/Player");
    PlayFor(0.5);
    EXPECT_TRUE(Entities()->First<Ecs::LocalPlayerTag>()->HasComponent<Ecs::Eliminated>());
    Tap("Cheats/Eliminate/Bots");
    const TimeSpan asked = Clock::Current().RealTime();
    // The round must end through its usual result, and within 20 s of the tap, so that simply
    // playing on to a late end does not pass.
    Round->RunToEnd();
    EXPECT_LT((Clock::Current().RealTime() - asked).TotalSeconds(), 20);
}

TEST_F(RoundTools, AScoreButtonCountsOnlyWithTheServersSwitch)
{
    BeginWithPanelOpen("Ctf2");
    // Adds up the points of all teams, so it shows how many were won but not by whom.
    const auto points = [] {
        int sum = 0;
        for (const Ref<Ecs::GameTeamScore>& score : Entities()->ListComponents<Ecs::GameTeamScore>())
            for (const auto& [team, teamPoints] : score->Scores)
                sum += teamPoints;
        return sum;
    };
    // With the server's switch still off, the tap reaches the button but must not score.
    Tap("Cheats/Teams/Score/Own");
    PlayFor(0.3);
    EXPECT_EQ(points(), 0);
    Switch("flag-free-score", "on");
    Tap("Cheats/Teams/Score/Own");
    Tap("Cheats/Teams/Score/Other");
    PlayFor(0.3);
    // One point from each of the two buttons; the tap made before the switch was on must not be
    // made good later.
    EXPECT_EQ(points(), 2);
}

// Pairs a round with the path of its button below "Cheats/".
class RoundToolsOfTurns : public RoundTools, public testing::WithParamInterface<std::pair<const char*, const char*>> {};

TEST_P(RoundToolsOfTurns, APointCostsATap)
{
    const auto& [round, button] = GetParam();
    BeginWithPanelOpen(round);
    Tap("Cheats/Bots/Freeze");
    const auto points = [] { return Sum(Entities()->First<Ecs::GamePlayerScore>()->Score, std::identity()); };
    int won = 0;
    // A tap may win nothing, so it is tried up to 60 times, a second apart, until the score rises.
    for (int tries = 0; tries < 60 && won == 0; tries++) {
        PlayFor(1);
        // Read just before the tap, so points that came in during the second of play are not
        // credited to the button.
        const int before = points();
        Tap(std::string("Cheats/") + button);
        won = points() - before;
    }
    EXPECT_GT(won, 0);
}

// Names each case after its round, which keeps the test names readable and suits the letters and
// digits that GoogleTest allows there.
INSTANTIATE_TEST_SUITE_P(, RoundToolsOfTurns, testing::Values(std::pair{"Jkp", "Tag/Catch"}, std::pair{"Sup", "Coins/Collect"}),
    [](const auto& info) { return std::string(info.param.first); });

TEST_F(RoundTools, TheViewsTellOfPawnsEntitiesAndFrames)
{
    Engine::Get<Quality>().Force(QualityLevel::High); // as the command line does
    BeginWithPanelOpen("Cpr");
    EXPECT_THAT(GetPersistentObject<DebugGameInfoManager>()->Text->Text(),
        AllOf(HasSubstr("Quality: High;"), HasSubstr("Socket: Connected; Ping: ")));

    // The label exists before its view is switched on; it just does not run yet.
    const WorldLabel& state = *LocalPawn()->Owner().At("DebugViews/State").Find<WorldLabel>();
    EXPECT_FALSE(state.IsRunning());
    Open("Views");
    Tap("../Views/Switches/Pawns");
    EXPECT_TRUE(state.IsRunning());
    EXPECT_EQ(state.Text(), "Idle");
    LocalPawn()->Stun(2);
    // Nothing is played between the stun and this line, so the text must already be up to date
    // when it is read.
    EXPECT_NE(state.Text(), "Idle");

    const SceneObject& mirror = Panel().At("../../Entities");
    // The mirror stays empty until its page is opened, so the entries found below come from
    // opening it.
    EXPECT_EQ(mirror.ChildCount(), 0);
    Open("Entities");
    EXPECT_THAT(Inspect(mirror), HasSubstr(fmt::format("Player_{}", LocalPawn()->PawnPlayer.ServerID)));
    EXPECT_THAT(Inspect(mirror), HasSubstr(fmt::format(R"(Key: "Nickname", Value: "{}")", LocalPawn()->PawnPlayer.NickName)));

    Open("Graph");
    // With the clock scaled to 0, a frame rate worked out from scaled time would divide by zero.
    // The pattern wants digits with one decimal, as in "FPS: 60.0", and so refuses "inf" and
    // "nan".
    Clock::Current().Scale = 0;
    PlayFor(0.1);
    Clock::Current().Scale = 1;
    PlayFor(0.1);
    EXPECT_THAT(TextAt("Graph/Rate"), testing::MatchesRegex("FPS: [0-9]+\\.[0-9]"));
}

TEST_F(RoundTools, ANumberKeyTakesThePlayerToItsPoint)
{
    BeginWithPanelOpen("Cpr");
    // Folds the panel away before the number key is pressed.
    Do(Hand::Push(Control::F1));
    Do(Hand::Push(Control::Digit3));
    EXPECT_LT(glm::distance(LocalPawn()->Owner().Position(), DebugTeleportPoint::WithKey(3)->Owner().Position()), 2);
}

TEST_F(RoundTools, TheDronesWayShowsInPlaceOfTheGameUntilItsEnd)
{
    BeginWithPanelOpen("Cpr");
    const auto cameras = [] { return std::ssize(Scenes::Current().FindAll<Camera>()); };
    const auto before = cameras();
    Open("Drone");
    Tap("Drone/Watch");
    // Watching adds a camera, and the count must fall back both when stopped by hand and when the
    // flight runs out.
    EXPECT_EQ(cameras(), before + 1);
    Tap("Drone/Stop");
    EXPECT_EQ(cameras(), before);
    Tap("Drone/Watch");
    PlayFor(8.5); // a second for each waypoint
    EXPECT_EQ(cameras(), before);
}

/// After a run that has waited for it, nothing is left to finish.
TEST_F(RoundTools, TheDroneStopsItsClockOnlyWhenItsPicturesAreFinished)
{
    Engine::Get<Window>().OpenUnseen();
    BeginWithPanelOpen("Jkp");
    BenchmarkDrone& drone = *Scenes::Current().Find<BenchmarkDrone>();
    drone.Increment = 0;
    drone.Cycle = false;
    // Takes away the third child again and again until two are left. This ends only because a
    // destroyed child leaves the count at once.
    while (drone.Owner().ChildCount() > 2)
        drone.Owner().Child(2).Destroy();
    // A first run, so that the cost of building does not lengthen the flight measured next.
    drone.RenderCameras(); // builds meshes and shaders

    const double flight = drone.RenderCameras();
    const auto after = std::chrono::steady_clock::now();
    // Work still queued when the drone stopped its clock would have to be waited for here. The
    // rest may take less than a tenth of the flight: under 5 ms for one of 50 ms.
    Engine::Get<Window>().WaitForDevice();
    const std::chrono::duration<double, std::milli> rest = std::chrono::steady_clock::now() - after;
    EXPECT_EQ(drone.RenderedFrames(), 2);
    EXPECT_LT(rest.count(), flight / 10);
}

// Parts holds the names of the objects rather than their paths, so "PlayerPad/Goal/POS-0" is
// listed as "POS-0".
struct ModeTools {
    const char* Round;
    std::set<std::string> Parts;
};

class RoundToolsInEachMode : public RoundTools, public testing::WithParamInterface<ModeTools> {};

TEST_P(RoundToolsInEachMode, EveryPageOpensAndOnlyWhatTheModeHasShows)
{
    BeginWithPanelOpen(GetParam().Round);
    std::set<std::string> shown;
    for (const char* const part : {"PlayerPad/Goal/POS-0", "Zone", "Snakes", "Teams", "Countries", "Tag", "Coins", "Steps"})
        if (Part(std::string("Cheats/") + part).IsActive())
            shown.insert(Part(std::string("Cheats/") + part).Name);
    // Compares whole sets, so a part too many fails just as a missing one does.
    EXPECT_EQ(shown, GetParam().Parts);
    if (shown.contains("Countries"))
        Tap("Cheats/Countries/Apply"); // an unknown fork or country would log an error

    const auto points = Scenes::Current().FindAll<DebugTeleportPoint>();
    EXPECT_GE(points.size(), 4);
    // Each point needs ground within 2 m below it, or within 7 m for key 0, measured with the mask
    // the player's own movement uses. Otherwise a teleported pawn could fall.
    for (const ObjectRef<DebugTeleportPoint>& point : points)
        EXPECT_TRUE(Physics::RayCast(
            point->Owner().Position(), -Up, point->Key == 0 ? 7 : 2, LocalPawn()->MovementController->GroundMask))
            << "No ground below point " << point->Key;

    for (const ObjectRef<SceneObject>& tab : Panel().At("Tabs/Buttons").Children())
        Open(tab->Name);
    // Comes after the tabs have been opened, because opening the entities page is what fills the
    // mirror. An entry reading "not described" means that a component of this mode cannot be
    // shown.
    EXPECT_THAT(Inspect(Panel().At("../../Entities")), testing::Not(HasSubstr("not described")));
}

// An empty set, as for "Sws", demands that none of the optional parts show. A new mode needs its
// own entry here to be covered.
INSTANTIATE_TEST_SUITE_P(, RoundToolsInEachMode,
    testing::ValuesIn(std::vector<ModeTools>{{"Cpr", {"POS-0"}}, {"Trv", {"POS-0"}}, {"Trvs", {"POS-0"}}, {"Trc", {"POS-0"}},
        {"Ctv", {"POS-0", "Countries"}}, {"Wlf", {"POS-0"}}, {"Wlfn", {"POS-0"}}, {"Ptr", {"POS-0"}}, {"Ptrc", {"POS-0"}},
        {"Ctf2", {"Teams"}}, {"Ctfs", {"Teams"}}, {"Jkp", {"Tag"}}, {"Sup", {"Coins"}}, {"Sws", {}}, {"Mvw", {"Snakes"}},
        {"Mmd", {"Zone", "Steps"}}}),
    [](const auto& info) { return std::string(info.param.Round); });

} // namespace
} // namespace Kwex::Valdor
