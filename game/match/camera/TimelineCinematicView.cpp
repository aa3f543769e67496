/*
 * Turns short calls into popup animations, fades of the match canvas and a camera blend time.
 * Describe registers those calls by name together with the widgets they play on. Setup has to run
 * before HideUi, ShowUi and SetCameraBlendTime, because they go through Hud and Brain, which
 * nothing else here fills. The three text popups share one kinomator and differ only in the preset
 * they play.
 */
#include "game/match/camera/TimelineCinematicView.h"

#include "engine/assets/Scenes.h"
#include "engine/cameras/CameraBrain.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/match/CanvasManager.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void TimelineCinematicView::Describe(TypeBuilder<TimelineCinematicView>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Cinematic.TimelineCinematicView");
    type.Base<Component>();
    type.Required("KinomatorText", &TimelineCinematicView::KinomatorText);
    type.Required("RoundText", &TimelineCinematicView::RoundText);
    type.Required("KinomatorTeam", &TimelineCinematicView::KinomatorTeam);
    type.Required("LayoutTeam", &TimelineCinematicView::LayoutTeam);
    type.Method("ShowGameStartPopup", &TimelineCinematicView::ShowGameStartPopup);
    type.Method("ShowRoundStartPopup", &TimelineCinematicView::ShowRoundStartPopup);
    type.Method("ShowGameEndPopup", &TimelineCinematicView::ShowGameEndPopup);
    type.Method("ShowTeam", &TimelineCinematicView::ShowTeam);
    type.Method("HideUi", &TimelineCinematicView::HideUi);
    type.Method("ShowUi", &TimelineCinematicView::ShowUi);
    type.Method("SetCameraBlendTime", &TimelineCinematicView::SetCameraBlendTime);
}
LIST_TYPE(TimelineCinematicView);

void TimelineCinematicView::Setup(CanvasManager& hud)
{
    Hud = hud;
    // Looked up once, in the scene that is current at this moment; a brain that appears later is
    // not picked up until Setup runs again.
    Brain = Scenes::Current().Find<CameraBrain>();
}

void TimelineCinematicView::ShowGameStartPopup()
{
    KinomatorText->PlayAnimation(KinomationPreset::Action);
}

void TimelineCinematicView::ShowRoundStartPopup(const std::string& roundText)
{
    // The text goes in before the animation starts, so the popup doesn't open with the previous
    // round's words.
    RoundText->SetText(roundText);
    KinomatorText->PlayAnimation(KinomationPreset::ActionPositive);
}

void TimelineCinematicView::ShowGameEndPopup()
{
    KinomatorText->PlayAnimation(KinomationPreset::ActionNegative);
}

void TimelineCinematicView::ShowTeam(int teamIndex)
{
    // Only index 1 gives Team1; every other value, 0 included, gives Team2.
    LayoutTeam->ChangeTo(teamIndex == 1 ? "Team1" : "Team2");
    KinomatorTeam->PlayAnimation(KinomationPreset::Action);
}

void TimelineCinematicView::HideUi(float time)
{
    Hud->Fade(0, time);
}

void TimelineCinematicView::ShowUi(float time)
{
    Hud->Fade(1, time);
}

void TimelineCinematicView::SetCameraBlendTime(float time)
{
    // Stays in force until the next call, as nothing here puts the former value back.
    Brain->DefaultBlendTime = time;
}

} // namespace Kwex::Valdor
