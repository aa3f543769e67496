#include "engine/navigation/Navigation.h"
#include "game/domain/player/PlayerStats.h"
#include "game/flow/MatchFlowController.h"
#include "game/flow/MatchStateMachine.h"
#include "game/match/GameStateManager.h"
#include "game/match/GameWorldEssentials.h"
#include "game/services/match/IMatchService.h"
#include "game/session/replay/IReplayService.h"
#include "tests/game/services/BootedGame.h"

#include <stop_token>

namespace Kwex::Valdor {

namespace {

/// Real matches against the backend, in real time, with short rounds.
class HomeToHome : public GameServicesTest {
protected:
    HomeToHome()
    {
        for (const char* const line : {"match-wait 1500", "round-intro 300", "round-pause 300", "round-field 4"})
            Backend.Control(line);
    }

    static void PlayTo(const std::string& screen)
    {
        std::stop_source there;
        UnattendedPlayer::Play(screen, there.get_token()).Forget();
        StepUntil([&] { return UnattendedPlayer::HasReached(screen); }, Pace::Real);
        there.request_stop();
    }

    /// Whatever screens lie between.
    static void PlayBackHome()
    {
        PlayTo("Home");
        EXPECT_EQ(GetPersistentObject<MatchFlowController>()->StateMachine()->Stack().size(), 1);
        EXPECT_EQ(Navigation().SceneDataStacks().front().size(), 1);
    }

    /// It has joined, and the intro is over: before that, a verdict could end the match without it.
    static bool IsInRound()
    {
        const ObjectRef<GameWorldEssentials> world = GameWorldEssentials::Essentials;
        return world && world->GameStateManager->GetCurrentState() == LocalGameState::Active;
    }
};

TEST_F(HomeToHome, ANewPlayerWhoseGameEndsInMatchmakingAndInMidRoundStillPlaysItToTheEnd)
{
    RunningGame::LoadStartScene();
    PlayTo("Matchmaking");
    Quit();
    RunningGame::LoadStartScene();
    PlayTo("Cpr");
    StepUntil(IsInRound, Pace::Real);
    Quit();
    RunningGame::LoadStartScene();
    PlayTo("Cpr");
    StepUntil(IsInRound, Pace::Real);

    Backend.Control("round-limit 1000");
    Backend.Control("round-end");
    Backend.Control("hub-drop");
    PlayBackHome();
    AwaitPush([] { return Player()->Stats->TotalMatches == 1; });
}

TEST_F(HomeToHome, AGameThatBeginsAnewAsItsMatchEndsShowsTheResultAndStaysHome)
{
    RunningGame::LoadStartScene();
    PlayTo("Home");
    Backend.Control("round-pause 600000"); // the party hears of the end only then
    Backend.Control("round last Cpr places 1");
    PlayTo("Cpr");
    StepUntil(IsInRound, Pace::Real);
    Backend.Control("round-end");
    Quit();
    RunningGame::LoadStartScene();
    PlayTo("MatchResult");
    PlayBackHome();
    StepFor(2);
    EXPECT_TRUE(GetPersistentObject<MatchFlowController>()->IsIdle());
}

TEST_F(HomeToHome, ARecordedMatchIsReportedAndPlaysAgainThroughTheScreensWithoutAServer)
{
    using testing::AllOf, testing::Contains, testing::HasSubstr, testing::StartsWith;

    RunningGame::LoadStartScene();
    PlayTo("Home");
    Service<IReplayService>()->Toggle();
    Backend.Control("round-pause 3000"); // for so long a busy machine may overlook the round's end
    Backend.Control("round last Cpr players 3 places 1");
    PlayTo("Cpr");
    StepUntil(IsInRound, Pace::Real);
    Backend.Control("qualify last");
    PlayTo("MatchResult");
    Service<IReplayService>()->Toggle();
    PlayBackHome();
    const std::vector<std::string> reports = TakeReports();
    EXPECT_THAT(reports,
        Contains(AllOf(StartsWith("round_open minigame_id=Cpr "), HasSubstr(" round_number=1 "), HasSubstr(" party_size=1 "),
                     HasSubstr(" spectating=False "), HasSubstr(R"("all_skills":[)")))
            .Times(1));
    EXPECT_THAT(reports, Contains(AllOf(StartsWith("round_complete "), HasSubstr(" round_classified=True "))).Times(1));
    EXPECT_THAT(reports, Contains(AllOf(StartsWith("gameplay_complete "), HasSubstr(" game_succeeded=True rounds_won=1 "))));

    Service<IReplayService>()->Play();
    for (const char* const screen : {"Cpr", "MatchPodium", "MatchResult"})
        StepUntil([&] { return UnattendedPlayer::HasReached(screen); });
    EXPECT_EQ(Backend.Control("rounds"), "[]");
    PlayBackHome();
    EXPECT_EQ(Player()->Stats->TotalMatches, 1);
}

} // namespace

} // namespace Kwex::Valdor
