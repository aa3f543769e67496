#include "game/modes/triviadoors/doors/TrvTriviaHintManager.h"

#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/modes/triviadoors/doors/DoorLabel.h"
#include "game/modes/triviadoors/doors/TrvTriviaAnswer.h"
#include "game/modes/triviadoors/doors/TrvTriviaManager.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void TrvTriviaHintManager::Describe(TypeBuilder<TrvTriviaHintManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TrvTriviaHintManager");
    type.Base<Component>();
    type.Required("KinomatorSequencer", &TrvTriviaHintManager::KinomatorSequencer);
    type.Required("TextTrivia", &TrvTriviaHintManager::TextTrivia);
    type.Required("TriviaAnswers", &TrvTriviaHintManager::TriviaAnswers);
    type.Method("OnboardingResetTrivias", &TrvTriviaHintManager::OnboardingResetTrivias);
}
LIST_TYPE(TrvTriviaHintManager);

void TrvTriviaHintManager::OnEnabled()
{
    Answers = Owner().Find<TrvTriviaManager>()->OnTriviaAnswered.Subscribe(
        std::bind_front(&TrvTriviaHintManager::OnTriviaAnswered, this));
}

void TrvTriviaHintManager::OnStarted()
{
    GameCanvasEssentials::Essentials->TriviaViewManager->OnCurrentPlayerChanged.Subscribe(*this, [this] {
        AnimatingAnswerFeedback = false;
        HideHint();
    });
}

void TrvTriviaHintManager::ShowHint(const TrvTriviaSection& trivia, int triviaIndex, std::uint32_t playerServerId)
{
    if (Showing)
        return;
    for (std::size_t row = 0; row < std::min(TriviaAnswers.size(), trivia.Doors.size()); row++)
        TriviaAnswers[row]->SetupTrivia(DoorLabelText(row), trivia.Doors[row]);
    OnboardingResetTrivias();
    for (const auto& [doorIndex, isCorrect] : PlayersAnswerHistory[playerServerId][triviaIndex])
        Mark(doorIndex, isCorrect);

    TextTrivia->SetText(trivia.Hint);
    Showing = true;
    KinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
}

void TrvTriviaHintManager::OnTriviaAnswered(const GivenAnswer& answer)
{
    const bool hadQuestion = !answer.TriviaHint.empty();
    if (answer.PossessorMode == PossessorMode::Npc || !hadQuestion)
        return;
    PlayersAnswerHistory[answer.ServerPlayerId][answer.TriviaIndex][answer.DoorIndex] = answer.IsCorrect;
    if (!Showing || answer.ServerPlayerId != GameCanvasEssentials::Essentials->TriviaViewManager->CurrentPlayer())
        return;
    Mark(answer.DoorIndex, answer.IsCorrect);
    AnimatingAnswerFeedback = true;
    KinomatorSequencer->PlayAnimation(answer.IsCorrect ? KinomationPreset::ActionPositive : KinomationPreset::ActionNegative,
        *this, [this] { AnimatingAnswerFeedback = false; });
}

void TrvTriviaHintManager::Mark(int doorIndex, bool isCorrect)
{
    TrvTriviaAnswer& row = *TriviaAnswers.at(std::size_t(doorIndex));
    isCorrect ? row.LayoutCorrect() : row.LayoutWrong();
}

void TrvTriviaHintManager::HideHint()
{
    if (AnimatingAnswerFeedback && !Hiding.IsRunning()) {
        Hiding = StartRoutine(HideAfterFeedback());
        return;
    }
    Hiding.Stop();
    Hide();
}

Routine TrvTriviaHintManager::HideAfterFeedback()
{
    co_await Until([this] { return !AnimatingAnswerFeedback; });
    Hide();
}

void TrvTriviaHintManager::Hide()
{
    Showing = AnimatingAnswerFeedback = false;
    KinomatorSequencer->PlayAnimation(KinomationPreset::Outro);
}

void TrvTriviaHintManager::LetterHighlight()
{
    KinomatorSequencer->PlayAnimation(KinomationPreset::Action);
}

void TrvTriviaHintManager::OnboardingResetTrivias()
{
    for (const ObjectRef<TrvTriviaAnswer>& row : TriviaAnswers)
        row->LayoutBase();
}

} // namespace Kwex::Valdor
