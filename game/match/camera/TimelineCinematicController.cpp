/*
 * Runs one timeline at a time, intro or outro, and hands the caller a task that completes when it
 * is over. Play stops the former timeline, completes its task and starts the new one; the
 * timeline's own signals call back into the public methods, of which TimelineEnding completes the
 * task. While the intro is being synchronised, each step sets its speed by how far it is behind
 * the clock.
 */
#include "game/match/camera/TimelineCinematicController.h"

#include "engine/timeline/Director.h"
#include "game/match/CanvasManager.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameStateManager.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/camera/TimelineCinematicView.h"
#include "game/match/display/GameInfoController.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

// These index Directors, so the order of that list matters.
static constexpr std::size_t IntroDirector = 0;
static constexpr std::size_t OutroDirector = 1;
static constexpr float IntroSpeed = 1.666f;
static constexpr float LeastIntroLag = 0.1f;
static constexpr float MostIntroLag = 9;
static constexpr float LeastSpeedChange = 0.05f;

void TimelineCinematicController::Describe(TypeBuilder<TimelineCinematicController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Cinematic.TimelineCinematicController");
    type.Base<BaseTimeSynchronizable>();
    type.Required("Directors", &TimelineCinematicController::Directors);
    type.Required("GameInfoController", &TimelineCinematicController::GameInfoController);
    type.Required("View", &TimelineCinematicController::View);
    type.Member("IntroDuration", &TimelineCinematicController::IntroDuration);
    type.Method("TimelineEnding", &TimelineCinematicController::TimelineEnding);
    type.Method("ForcePlayerCameraForward", &TimelineCinematicController::ForcePlayerCameraForward);
    type.Method("ShowOwnTeam", &TimelineCinematicController::ShowOwnTeam);
    type.Method("ShowGameStartPopup", &TimelineCinematicController::ShowGameStartPopup);
    type.Method("ShowRoundStartPopup", &TimelineCinematicController::ShowRoundStartPopup);
}
LIST_TYPE(TimelineCinematicController);

void TimelineCinematicController::Init(const GameModeConfig& gameModeConfig, const Ref<MiniGameMedal>& medalCriteria,
    const Ref<PartyUpdate>& partyUpdate, bool useMedals)
{
    CameraBehindPlayerAfterIntro = gameModeConfig.CameraBehindPlayer;
    GameInfoController->Init(gameModeConfig, medalCriteria, partyUpdate, useMedals, false);
    SyncIntro = false;
    View->Setup(*GameCanvasEssentials::Essentials->CanvasManager);
}

Task<> TimelineCinematicController::PlayIntro()
{
    return Play(IntroDirector);
}

Task<> TimelineCinematicController::PlayOutro()
{
    return Play(OutroDirector);
}

Task<> TimelineCinematicController::Play(std::size_t director)
{
    // An intro that played on would end the outro with its own last signal.
    if (CurrentDirector)
        CurrentDirector->Stop();
    // Whoever still waits for the former timeline is released here, before its source is replaced
    // below.
    TimelineEnding();

    CurrentDirector = Directors.at(director);
    SyncIntro = director == IntroDirector;
    // The source has to exist before the director plays, or an ending signalled at once would find
    // nothing to complete.
    const Task<> end = CinematicTcs.emplace(NewSource()).Task();
    CurrentDirector->Play();
    return end;
}

void TimelineCinematicController::TimelineEnding()
{
    SyncIntro = false;
    // The member is emptied before the task completes, so a second signal does nothing, and a
    // waiter that starts the next timeline right away keeps its new source.
    if (const std::optional<TaskSource<>> ended = std::exchange(CinematicTcs, std::nullopt))
        ended->TrySet();
}

void TimelineCinematicController::OnStep()
{
    // Play sets the director before it raises this flag, so CurrentDirector can be used below.
    if (!SyncIntro)
        return;
    // After a slow load even a hurried intro outlasts its time. Once the others run, what is left of it is only in the way.
    const bool hasPlayBegun = GameWorldEssentials::Essentials->GameStateManager->GetCurrentState() == LocalGameState::Active;
    // Two seconds behind gives 1.666 + 1.666 * 2 = 4.998. Once play has begun the lag counts as 9,
    // which gives 16.66, the highest speed.
    const float lag = hasPlayBegun ? MostIntroLag : std::min(Now() - CurrentDirector->Time(), MostIntroLag);
    // A lag below 0.1, or a negative one when the intro is ahead, leaves the base speed: the intro
    // is never slowed below it.
    const float speed = IntroSpeed + IntroSpeed * (lag < LeastIntroLag ? 0 : lag);
    // Small changes are passed over, so the director isn't given a new speed at every step; 0.05
    // is a change in lag of about 0.03 seconds.
    if (std::abs(speed - CurrentDirector->Speed) > LeastSpeedChange)
        CurrentDirector->Speed = speed;
}

void TimelineCinematicController::ForcePlayerCameraForward()
{
    if (CameraBehindPlayerAfterIntro)
        GameWorldEssentials::Essentials->CameraManager->ForcePlayerCameraForward();
}

void TimelineCinematicController::ShowOwnTeam()
{
    // Neutral is the default, so a round that sets no team shows none.
    if (OwnTeam != TeamDefinition::Neutral)
        View->ShowTeam(int(OwnTeam));
}

void TimelineCinematicController::ShowGameStartPopup()
{
    View->ShowGameStartPopup();
}

void TimelineCinematicController::ShowRoundStartPopup(const std::string& roundText)
{
    View->ShowRoundStartPopup(roundText);
}

} // namespace Kwex::Valdor
