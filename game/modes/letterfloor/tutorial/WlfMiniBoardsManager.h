#pragma once
#include "engine/objects/Event.h"
#include "game/modes/letterfloor/WlfBoardsManager.h"

namespace Kwex::Valdor {

/// A volume on one cell of an answer. It tells of the player and of the runner.
class WlfMiniCorrectLetterController final : public Component {
public:
    static void Describe(TypeBuilder<WlfMiniCorrectLetterController>& type);

    int LetterAnswerIndex = 0; ///< from 0
    Event<int> OnLetterEntered;

private:
    void OnTriggerEnter(const Touch& touch) override;
};

/// Its banner also spells the answer, as far as someone has walked it.
class WlfMiniBoardsManager final : public WlfBoardsManager {
public:
    static void Describe(TypeBuilder<WlfMiniBoardsManager>& type);

    void Init(const std::vector<WlfBoardSection>& sections) override;
    void WriteQuestion(const std::string& question, const std::string& answer) override;
    void AnimationWrong() override;

    /// For the scene's script, when the runner has shown the way.
    void ClearFirstTriviaAnswer();

private:
    static constexpr int NoLetter = -1;

    void OnDisabled() override { LetterEntries.clear(); }
    void OnLetterEntered(int index);
    void SpellUpTo(int index);

    ObjectRef<TextController> TextDynamicAnswer;
    ObjectRef<KinomatorBase> KinomatorDynamicAnswer;
    ObjectRef<DsLayoutChanger> AnswerLayoutChanger;

    std::u16string CurrentAnswer;
    int DynamicAnswerIndex = NoLetter; // the last that is spelled
    std::vector<Subscription> LetterEntries;
};

} // namespace Kwex::Valdor
