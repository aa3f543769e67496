/*
 * Turns the state of an answer into a bubble. UpdateState maps each state to a layout name, and
 * Show plays the intro and switches to that layout. None sends the bubble away, and Unknown leaves
 * it untouched.
 */
#include "game/match/display/followers/CtfAnsweringDisplayObj.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

void CtfAnsweringDisplayObj::Describe(TypeBuilder<CtfAnsweringDisplayObj>& type)
{
    type.Name("Kwex.Valdor.Controller.UiInfoDisplay.CtfAnsweringDisplayObj");
    type.Base<DisplayObjBase>();
    type.Required("LayoutChanger", &CtfAnsweringDisplayObj::LayoutChanger);
    type.Required("HolderKinomator", &CtfAnsweringDisplayObj::HolderKinomator);
}
LIST_TYPE(CtfAnsweringDisplayObj);

void CtfAnsweringDisplayObj::UpdateState(CtfAnswerState ctfAnswerState)
{
    switch (ctfAnswerState) {
    case CtfAnswerState::Unknown:
        return;
    case CtfAnswerState::None:
        // The layout is not changed, so the bubble keeps its last content while the outro plays.
        return HolderKinomator->PlayAnimation(KinomationPreset::Outro);
    case CtfAnswerState::Answering:
        return Show("Answering");
    case CtfAnswerState::Discarded:
        return Show("Discarded");
    case CtfAnswerState::Correct:
        return Show("AnswerCorrect");
    case CtfAnswerState::Wrong:
        return Show("AnswerWrong");
    }
    // Every case returns, so a new state without a case of its own ends up here.
    throw ArgumentError("ctfAnswerState is out of range.");
}

void CtfAnsweringDisplayObj::Show(std::string_view layout)
{
    // Plays for each state shown, so going from Answering to Correct starts the intro again.
    HolderKinomator->PlayAnimation(KinomationPreset::Intro);
    LayoutChanger->ChangeTo(layout);
}

} // namespace Kwex::Valdor
