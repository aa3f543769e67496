#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

#include <map>

namespace Kwex::Tamber {
class KinomatorSequencer;
}

namespace Kwex::Valdor {

class TextController;
class TrvTriviaAnswer;
struct GivenAnswer;
struct TrvTriviaSection;

/// The one banner of all islands. It remembers the doors that each player has tried, and marks those of the one who is watched.
class TrvTriviaHintManager final : public Component {
public:
    static void Describe(TypeBuilder<TrvTriviaHintManager>& type);

    /// Does nothing while a question shows.
    void ShowHint(const TrvTriviaSection& trivia, int triviaIndex, std::uint32_t playerServerId);

    /// Lets the feedback of an answer end first, unless it is called again meanwhile.
    void HideHint();

    void LetterHighlight();

    /// Takes the marks off the rows, for a tutorial's script.
    void OnboardingResetTrivias();

    bool IsShowing() const { return Showing; }

    ObjectRef<Tamber::KinomatorSequencer> KinomatorSequencer;

private:
    using TriviaHistory = std::map<int, bool>;          // by door: whether it was right
    using PlayerHistory = std::map<int, TriviaHistory>; // by section

    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override { Answers = {}; }
    void OnTriviaAnswered(const GivenAnswer& answer);
    void Mark(int doorIndex, bool isCorrect);
    Routine HideAfterFeedback();
    void Hide();

    ObjectRef<TextController> TextTrivia;
    std::vector<ObjectRef<TrvTriviaAnswer>> TriviaAnswers;

    std::map<std::uint32_t, PlayerHistory> PlayersAnswerHistory;
    Subscription Answers;
    RoutineHandle Hiding;
    bool Showing = false;
    bool AnimatingAnswerFeedback = false;
};

} // namespace Kwex::Valdor
