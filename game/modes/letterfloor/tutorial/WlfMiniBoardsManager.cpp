/*
 * Extends the shared banner with a line that fills in the answer as its cells are walked. Triggers
 * below the boards send the index of their letter, and the manager spells the word up to the
 * furthest one reached. CurrentAnswer and DynamicAnswerIndex hold that progress, and each new
 * question starts it again.
 */
#include "game/modes/letterfloor/tutorial/WlfMiniBoardsManager.h"

#include "engine/base/Text.h"
#include "engine/physics/Touch.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/match/PawnManager.h"
#include "game/modes/letterfloor/WlfBoard.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void WlfMiniCorrectLetterController::Describe(TypeBuilder<WlfMiniCorrectLetterController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.WlfMini.WlfMiniCorrectLetterController");
    type.Base<Component>();
    type.Required("LetterAnswerIndex", &WlfMiniCorrectLetterController::LetterAnswerIndex);
}
LIST_TYPE(WlfMiniCorrectLetterController);

void WlfMiniCorrectLetterController::OnTriggerEnter(const Touch& touch)
{
    const PossessorMode possessor = PawnManager::GetPossessorMode(touch.Other);
    // Pawns of any other kind pass without spelling anything.
    if (possessor == PossessorMode::LocalPlayer || possessor == PossessorMode::Npc)
        OnLetterEntered(LetterAnswerIndex);
}

void WlfMiniBoardsManager::Describe(TypeBuilder<WlfMiniBoardsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.WlfMini.WlfMiniBoardsManager");
    type.Base<WlfBoardsManager>();
    type.Required("TextDynamicAnswer", &WlfMiniBoardsManager::TextDynamicAnswer);
    type.Required("KinomatorDynamicAnswer", &WlfMiniBoardsManager::KinomatorDynamicAnswer);
    type.Required("AnswerLayoutChanger", &WlfMiniBoardsManager::AnswerLayoutChanger);
    type.Method("ClearFirstTriviaAnswer", &WlfMiniBoardsManager::ClearFirstTriviaAnswer);
}
LIST_TYPE(WlfMiniBoardsManager);

void WlfMiniBoardsManager::Init(const std::vector<WlfBoardSection>& sections)
{
    WlfBoardsManager::Init(sections);
    // The triggers are looked for below the boards, and their subscriptions are kept so that
    // OnDisabled can drop them together.
    for (const ObjectRef<WlfBoard>& board : Boards)
        for (const auto& letter : board->Owner().FindAllBelow<WlfMiniCorrectLetterController>())
            LetterEntries.push_back(letter->OnLetterEntered.Subscribe([this](int index) { OnLetterEntered(index); }));
}

void WlfMiniBoardsManager::WriteQuestion(const std::string& question, const std::string& answer)
{
    // Must come before SpellUpTo, which cuts its text and takes its length from CurrentAnswer.
    CurrentAnswer = ToUtf16(answer);
    SpellUpTo(NoLetter);
    WlfBoardsManager::WriteQuestion(question, answer);
}

void WlfMiniBoardsManager::AnimationWrong()
{
    WlfBoardsManager::AnimationWrong();
    KinomatorDynamicAnswer->PlayAnimation(KinomationPreset::ActionNegative);
}

void WlfMiniBoardsManager::ClearFirstTriviaAnswer()
{
    // With the index back at -1, the first letter counts as new again and the word can be spelled
    // a second time.
    SpellUpTo(NoLetter);
    AnswerLayoutChanger->ChangeTo("Unanswered");
}

void WlfMiniBoardsManager::OnLetterEntered(int index)
{
    // Going back over earlier cells neither shortens the word nor replays the animation. Jumping
    // ahead is accepted, and fills in the letters between.
    if (index <= DynamicAnswerIndex)
        return;
    SpellUpTo(index);
    KinomatorDynamicAnswer->PlayAnimation(KinomationPreset::ActionPositive);
}

void WlfMiniBoardsManager::SpellUpTo(int index)
{
    DynamicAnswerIndex = index;
    // For "CAT", index 1 takes two letters and pads them to "CA_". NoLetter gives a length of 0,
    // hence "___".
    std::u16string spelled = CurrentAnswer.substr(0, static_cast<std::size_t>(index + 1));
    spelled.resize(CurrentAnswer.size(), u'_');
    TextDynamicAnswer->SetText(FromUtf16(spelled));
}

} // namespace Kwex::Valdor
