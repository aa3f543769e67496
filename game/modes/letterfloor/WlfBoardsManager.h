#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/session/modes/WlfComponents.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TextController;
class WlfBoard;

/// What one board is to show.
struct WlfBoardSection {
    int Order = 0; ///< along the course
    std::string Hint;
    std::string Word;
    Realtime::Grid<WlfBoardTile> Tiles; ///< the first index runs across the course, the second along it
};

/// Fills the boards of a course, and works the one banner that they share.
class WlfBoardsManager : public Component {
public:
    static void Describe(TypeBuilder<WlfBoardsManager>& type);

    /// A section for which the course has no board is a logged error.
    virtual void Init(const std::vector<WlfBoardSection>& sections);

    virtual void WriteQuestion(const std::string& question, const std::string& answer);
    void HideQuestion();
    void AnimationCorrect();
    virtual void AnimationWrong();
    void HintRemind();

    std::vector<ObjectRef<WlfBoard>> Boards; ///< in the order of the course

private:
    void LayOut(const WlfBoardSection& section);

    ObjectRef<TextController> TextQuestionAnswered;
    ObjectRef<TextController> TextQuestionUnanswered;
    ObjectRef<TextController> TextAnswer;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<KinomatorBase> KinomatorSequencer;
};

} // namespace Kwex::Valdor
