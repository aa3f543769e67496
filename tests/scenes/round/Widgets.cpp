/*
 * Drives the widgets of a round by hand, calling their controllers with made-up values where a
 * session would supply real ones. Play goes through a race, its verdict, a round of turns and the
 * outro. Race and verdict share the first stage; the turns open a second one with other data, and
 * the outro runs on that. Open puts up a stage and names its fellows, and has to finish before the
 * display is touched.
 */
#include "engine/animation/Animator.h"
#include "engine/assets/Templates.h"
#include "engine/graphics/DebugLines.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/match/GameStateManager.h"
#include "game/match/camera/TimelineCinematicView.h"
#include "game/match/display/AnnouncementPanelController.h"
#include "game/match/display/MedalDisplayController.h"
#include "game/match/display/PerformanceDisplayController.h"
#include "game/match/display/QualificationBannerController.h"
#include "game/match/display/followers/UiInfoDisplayManager.h"
#include "game/match/display/followers/UiInfoDisplayPosition.h"
#include "game/match/display/trivia/TrcHintView.h"
#include "game/match/scene/UnstableConnectionOverlayController.h"
#include "game/widgets/TextController.h"
#include "tests/scenes/ApplicationSteps.h"
#include "tests/scenes/round/DisplayStage.h"

namespace Kwex::Valdor {

LIST_TYPE(DisplayStage);

namespace {

class RoundWidgetsSteps final : public ApplicationSteps {
public:
    static void Describe(TypeBuilder<RoundWidgetsSteps>& type)
    {
        type.Name("Tests.RoundWidgetsSteps");
        type.Base<ApplicationSteps>();
    }

private:
    static GameWorldEssentials& World() { return DisplayStage::World(); }
    static GameCanvasEssentials& Display() { return DisplayStage::Display(); }
    static SceneObject& Hud() { return RunningGame::OnTop("SafeArea/Hud"); }
    // The text that the controller holds at this moment, so the check has to follow the update.
    static const std::string& TextAt(std::string_view path) { return Hud().At(path).Find<TextController>()->CurrentText(); }
    UiInfoDisplayPosition& Fellow(const std::string& name) const
    {
        return *Stage->At("Fellows/" + name).Find<UiInfoDisplayPosition>();
    }

    // Replaces one stage by another of the same type, then names the fellows on it.
    Task<> Open(Ref<DisplayStageData> data)
    {
        Navigation().Replace(data);
        // Shown alone could answer with the old stage, which has the same type, so the wait is for
        // a different one. At the first call Stage is empty, and the wait ends as soon as any
        // stage shows.
        co_await WaitUntil([this] { return RunningGame::Showing<DisplayStage>() != Stage; }, "the stage is replaced");
        Stage = co_await Shown<DisplayStage>();
        // Only Pia gets true as the last argument; she is also the fellow on whom the stage sets
        // up its camera.
        for (const std::string name : {"Pia", "Tomás", "Mia", "Kai"})
            Display().UiInfoDisplayManager->ShowDisplayNickname(Fellow(name), name, TeamDefinition::Neutral, name == "Pia");
    }

    Task<> Arrange() override
    {
        co_await Open(MakeRef<DisplayStageData>());
        // Input works at once when the steps are not played. When they are, it stays off until
        // PlayRace enables it after the intro.
        World().InputManager->Enable(!ArePlayed);
    }

    Task<> Play() override
    {
        co_await Booted();
        co_await PlayRace();
        co_await PlayVerdict();
        co_await PlayTurns();
        co_await Step("Outro");
        co_await World().TimelineCinematicController->PlayOutro();
    }

    Task<> PlayRace()
    {
        co_await Step("Intro");
        // Set before the intro, so that the count is already right when the display comes into
        // view.
        Display().ClassificationController->UpdateValues(0, 8);
        co_await World().TimelineCinematicController->PlayIntro();
        World().GameStateManager->SetGameState(LocalGameState::Active);
        World().InputManager->Enable();

        co_await Step("An ability cools down; a shield");
        // Calls the input's handler directly, as if the ability had been used, so no pawn is
        // needed.
        World().InputManager->OnAbilityPerformed(1, 4);
        Display().UiInfoDisplayManager->ShowHideSkillInvulnerability(Fellow("Mia"), true);
        DebugLines::Sphere(Stage->At("Fellows/Mia").Position() + Up, 1.3f, Colour::FromHex(0xFF00FF), 2);

        co_await Step("One place is left, and the time runs out");
        // Seven of eight places are taken, which leaves the one that the step speaks of.
        Display().ClassificationController->UpdateValues(7, 8);
        Expect(TextAt("Top/Right/Classification/TextClassifiedPlayerCount") == "7/8", "the count reads 7 of 8");
        const TimeSpan total = TimeSpan::FromSeconds(3);
        // Counts down by the length of each game frame, with one update a frame. Frames of half a
        // second would give 3, 2.5 and so on down to 0.5, six updates in all; zero itself is not
        // passed on.
        for (TimeSpan left = total; left > TimeSpan(); left = left - Clock::Current().GameFrame()) {
            Display().EndgameCountdownManager->UpdateTimer(total, left);
            co_await NextFrame();
        }

        co_await Step("The connection falters");
        Display().UnstableConnectionOverlay->Show();
        co_await Seconds(1);
        Display().UnstableConnectionOverlay->Hide();
    }

    Task<> PlayVerdict()
    {
        co_await Step("Qualified, with a record");
        Ecs::TimeRecord record;
        // 58.214 seconds.
        record.Value = TimeSpan::FromMilliseconds(58214);
        record.RecordType = RecordType::AllTime;
        // There may be several of these displays, and each needs the record before it is asked to
        // show itself.
        for (const ObjectRef<PerformanceDisplayController>& display : Display().PerformanceDisplayControllerList) {
            display->Init(record, PerformanceInfo::For(PerformanceType::Time, GameType::Run));
            display->TryShowDisplay();
        }
        Ecs::Medal medal;
        medal.ResultType = MedalType::Silver;
        medal.Label = "Top 4";
        Display().MedalDisplayController->SetMedal(medal);
        World().CameraManager->CameraCloseup();
        Display().QualificationBannerController->PlayQualifiedBanner();
        // Holds the steps until the banner has finished, so that the spectator's display does not
        // come up beneath it.
        co_await Display().QualificationBannerController->Completed();

        co_await Step("A spectator's display");
        World().InputManager->Disable(true);
        Display().LiveTimerController->Hide();
        // The layout changes before the parts under "Spectator" are animated and filled.
        Hud().Find<DsLayoutChanger>()->ChangeTo("Spectator");
        Hud().At("Spectator/Selection").Find<KinomatorBase>()->PlayAnimation(KinomationPreset::Intro);
        Hud().At("Spectator/Selection/Name/TextPlayerName").Find<TextController>()->SetText("Tomás");
        // Leaves time for the intro animation before the button is tested.
        co_await Seconds(1.5);
        Expect(Hand::CanTap(Hud().At("Spectator/Selection/ButtonNextPlayer")), "the next player can be asked for");

        // A scene has one verdict, so the other two go past the controller.
        for (const char* const verdict : {"winner", "eliminated"}) {
            co_await Step(std::string("The banner \"") + verdict + '"');
            // The words in the list are the names of the animator's triggers, so they cannot be
            // reworded freely.
            RunningGame::OnTop("QualificationBanner").Find<Animator>()->SetTrigger(verdict);
            co_await Seconds(2.5);
        }
    }

    Task<> PlayTurns()
    {
        co_await Step("A round of turns with the dash, for the left hand");
        // Starts from the defaults of a race and changes only what differs; slots and camera stay
        // as they were. All of it has to be set before Open, because the stage reads its data
        // while loading.
        const auto data = MakeRef<DisplayStageData>();
        data->Mode->InputType = GameInputType::Dash;
        data->Mode->GameType = GameType::FixedTurn;
        data->Mode->General.GameModeTextGoal = TextKey::minigames_points_short_description;
        data->LeftHanded = true;
        co_await Open(data);
        // The new stage has had no intro to enable its input after, and what PlayRace enabled
        // belonged to the old one.
        World().InputManager->Enable();
        World().InputManager->OnDashPerformed(3);
        Display().TurnWindowController->UpdateTurn(2, 5);
        Display().GamePlayerScoreController->UpdateRanking(3, 10, true, true);
        Display().AnnouncementPanelController->Write(AnnouncementType::JkpTagHint, TextKey::jkp_tooltip_tag, 2);
        // Taken after Open, so that it is the new stage's manager; a reference from before would
        // be to the old one.
        UiInfoDisplayManager& floating = *Display().UiInfoDisplayManager;
        floating.ShowCounter(Fellow("Pia"), 3, true, SessionType::Jkp);
        floating.ShowCounter(Fellow("Tomás"), 1, false, SessionType::Sup);
        // Pia's two symbols are the same and Tomás's differ, so that both cases can be seen side
        // by side.
        floating.UpdateJokenpoDisplay(Fellow("Pia"), SymbolType::Rock, SymbolType::Rock, true);
        floating.UpdateJokenpoDisplay(Fellow("Tomás"), SymbolType::Paper, SymbolType::Rock, false);
        // Open has named Mia as neutral; she is named again with a team before her answer is
        // marked.
        floating.ShowDisplayNickname(Fellow("Mia"), "Mia", TeamDefinition::TeamB, false);
        floating.SetCtfAnswerState(Fellow("Mia"), CtfAnswerState::Correct);
        co_await Seconds(2.2);

        co_await Step("A new turn, the team, a statement");
        World().TimelineCinematicController->ShowRoundStartPopup("Turn 3");
        World().TimelineCinematicController->View->ShowTeam(2);
        floating.JokenpoDisplaySorting(Fellow("Pia"), SymbolType::Scissors);
        // Built beneath the new stage's Hud, so it goes when that stage does.
        const ObjectRef<TrcHintView> statement
            = Instantiate("templates/match/display/Statement.json", &Hud()).Find<TrcHintView>();
        // The statement gets a frame between being made and being shown.
        co_await NextFrame();
        statement->Show();
        // The statement can be read for a second before the feedback covers it.
        co_await Seconds(1);
        statement->ShowFeedback(true);
    }

    // The stage that Open put up last. Open compares against it to recognise a new one, and Fellow
    // looks up its names there, so it is empty until the first Open is done.
    Ref<DisplayStage> Stage;
};
LIST_TYPE(RoundWidgetsSteps);

} // namespace
} // namespace Kwex::Valdor
