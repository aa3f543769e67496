#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/match/display/trivia/ITriviaView.h"
#include "game/modes/triviadoors/doors/TrvTriviaSection.h"

namespace Kwex::Tamber {
class KinomatorSequencer;
}

namespace Kwex::Valdor {

class PlayerTriggerKinomator;
class TriviaDoorController;
class TrvTriviaHintManager;

/// One island's question and its doors. While the question shows, the letters pulse on the doors and on the banner.
class TriviaViewSetController final : public Component, public ITriviaView {
public:
    static void Describe(TypeBuilder<TriviaViewSetController>& type);

    /// An interval of 0 leaves the pulse as the scene has it.
    void Init(TrvTriviaSection section, TrvTriviaHintManager& hintManager, int interval, int index);

    // These do nothing on an island that got no question.
    void Hide(std::uint32_t playerServerId) override;
    void Show(int section, std::uint32_t playerServerId) override;

    std::vector<ObjectRef<TriviaDoorController>> Doors;

private:
    void OnStep() override;

    ObjectRef<Tamber::KinomatorSequencer> KinomatorSequencer;
    float DelayLetterHighlight = 6;
    ObjectRef<PlayerTriggerKinomator> HintReminder;

    int Index = 0;
    TrvTriviaSection Trivia;
    ObjectRef<TrvTriviaHintManager> HintManager;
    TimeSpan NextHighlight;
    bool Showing = false;
};

} // namespace Kwex::Valdor
