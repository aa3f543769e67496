#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorSequencer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

namespace Ecs {
struct CtvTrivia;
}

class CtvFlagManager;
class TextController;

/// The panel with a fork's clue and its two countries, and then the verdict. It is the local player's alone.
class CtvHintController final : public Component {
public:
    static void Describe(TypeBuilder<CtvHintController>& type);

    void DebugSetFlagsOnHint(std::vector<std::string> isoCodes) { StartRoutine(ShowCountries(std::move(isoCodes))); }

private:
    void OnStarted() override;
    void ShowHint(const Ecs::CtvTrivia& trivia);
    Routine ShowCountries(std::vector<std::string> isoCodes);
    Routine ShowFeedback(bool isCorrect);

    ObjectRef<TextController> AffirmationText;
    ObjectRef<TextController> HintOptionsText;
    ObjectRef<TextController> CorrectLabel;
    std::vector<ObjectRef<Image>> ImageCountries;
    ObjectRef<DsLayoutChanger> LayoutChangerAnswers;
    ObjectRef<KinomatorSequencer> SequencerHint;
    ObjectRef<CtvFlagManager> FlagManager;
};

} // namespace Kwex::Valdor
