/*
 * Ties one island's question to its doors, the hint manager and the pulse of the letters. Init has
 * to come first; Show and Hide then switch the question on and off, and OnStep repeats the pulse
 * while it shows.
 */
#include "game/modes/triviadoors/doors/TriviaViewSetController.h"

#include "engine/tasks/Clock.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/match/playfield/PlayerTriggerKinomator.h"
#include "game/modes/triviadoors/doors/DoorLabel.h"
#include "game/modes/triviadoors/doors/TriviaDoorController.h"
#include "game/modes/triviadoors/doors/TrvTriviaHintManager.h"

namespace Kwex::Valdor {

void TriviaViewSetController::Describe(TypeBuilder<TriviaViewSetController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TriviaViewSetController");
    type.Base<Component>();
    type.Required("Doors", &TriviaViewSetController::Doors);
    type.Required("KinomatorSequencer", &TriviaViewSetController::KinomatorSequencer);
    type.Member("DelayLetterHighlight", &TriviaViewSetController::DelayLetterHighlight);
    type.Required("HintReminder", &TriviaViewSetController::HintReminder);
}
LIST_TYPE(TriviaViewSetController);

void TriviaViewSetController::Init(TrvTriviaSection section, TrvTriviaHintManager& hintManager, int interval, int index)
{
    Index = index;
    HintManager = hintManager;
    Trivia = std::move(section);
    if (interval != 0)
        DelayLetterHighlight = float(interval);
    // With fewer answers than doors the spare doors are left as they are, and spare answers get no
    // door. Correct counts from 1: a value of 2 makes the door at index 1 the right one.
    for (std::size_t door = 0; door < std::min(Doors.size(), Trivia.Doors.size()); door++)
        Doors[door]->Init(
            Index, Trivia.Correct == int(door) + 1, Trivia.Hint, Trivia.Doors[door], DoorLabelText(door), int(door));
    HintReminder->Setup(*hintManager.KinomatorSequencer);
}

void TriviaViewSetController::Show(int, std::uint32_t playerServerId)
{
    if (!HintManager)
        return;
    Showing = true;
    HintManager->ShowHint(Trivia, Index, playerServerId);
}

void TriviaViewSetController::Hide(std::uint32_t)
{
    Showing = false;
    if (HintManager)
        HintManager->HideHint();
}

void TriviaViewSetController::OnStep()
{
    const TimeSpan now = Clock::Current().GameTime();
    // Showing is set only once HintManager is there, so the calls below need no check of it.
    // NextHighlight outlasts Hide: after a pulse at 10 seconds with a delay of 6, a question
    // hidden and shown again at 12 waits until 16.
    if (!Showing || now < NextHighlight)
        return;
    NextHighlight = now + TimeSpan::FromSeconds(DelayLetterHighlight);
    HintManager->LetterHighlight();
    KinomatorSequencer->PlayAnimation(KinomationPreset::Action);
}

} // namespace Kwex::Valdor
