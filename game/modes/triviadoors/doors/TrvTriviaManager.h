#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/modes/triviadoors/doors/GivenAnswer.h"
#include "game/modes/triviadoors/doors/TrvTriviaSection.h"

namespace Kwex::Valdor {

class TriviaViewSetController;

/// Lays the questions out on the islands, and passes on the answers of all doors. The hint manager is on the same object.
class TrvTriviaManager final : public Component {
public:
    static void Describe(TypeBuilder<TrvTriviaManager>& type);

    /// Also hands the islands to the display's view manager. Too few questions are logged, and leave the last islands without one.
    void InitAllTrivias(const std::vector<TrvTriviaSection>& sections);

    std::vector<ObjectRef<TriviaViewSetController>> Trivias; ///< in course order
    Event<const GivenAnswer&> OnTriviaAnswered;

private:
    void OnEnabled() override;
    void OnDisabled() override { DoorAnswers.clear(); }

    std::vector<Subscription> DoorAnswers;
};

} // namespace Kwex::Valdor
