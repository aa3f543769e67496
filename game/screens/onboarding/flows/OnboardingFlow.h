#pragma once
#include "engine/objects/ObjectRef.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

#include <functional>
#include <optional>
#include <vector>

namespace Orbis {
class SceneObject;
} // namespace Orbis

namespace Kwex::Valdor {

enum class DialogBoxType { Hint, Speech };

struct OnboardingDialogData {
    Valdor::TextKey TextKey{};
    DialogBoxType BoxType{};
    Valdor::TextKey HeaderKey{}; // of a speech
};

struct HighlightObject {
    ObjectRef<SceneObject> Object;
    int SortingOrderModifier = 0;
};

struct OnboardingSceneData {
    std::vector<HighlightObject> ObjectsToHighlight; // lifted above the overlay
    std::vector<ObjectRef<SceneObject>> ObjectsToHide;
};

struct OnboardingFlowStep {
    std::optional<OnboardingDialogData> DialogData; // it comes with the button that ends the step
    OnboardingSceneData SceneData;
    bool OverlayEnabled = false; // the screen is dimmed
    bool RaycastsBlocked = false;
    std::function<void()> OnStart;
    std::function<void()> OnCompleted;
};

/// A tutorial in the menus: steps, one after another.
class OnboardingFlow {
public:
    /// Throws without steps.
    explicit OnboardingFlow(std::vector<OnboardingFlowStep> steps);

    /// Null past the end.
    const OnboardingFlowStep* CurrentStep() const { return CurrentStepIndex < Steps.size() ? &Steps[CurrentStepIndex] : nullptr; }

    void StartOnboarding();

    /// False at the end. Otherwise `updateView` comes between the old step's end and the new one's start.
    bool AdvanceStep(const std::function<void()>& updateView);

private:
    std::vector<OnboardingFlowStep> Steps;
    std::size_t CurrentStepIndex = 0;
    bool Started = false;
};

} // namespace Kwex::Valdor
