#pragma once
#include "engine/graphics/SortingLayer.h"
#include "game/screens/onboarding/flows/OnboardingFlow.h"

#include <span>

namespace Kwex::Valdor {

/// Lifts things above a tutorial's overlay and hides others, and puts them back as they were.
class ObjectsVisibilityController {
public:
    /// `overlay` is how the overlay's canvas is sorted.
    explicit ObjectsVisibilityController(Sorting overlay) : Above{overlay.Layer, overlay.Order + 1} {}

    /// In place of those that are lifted; one that stays keeps its state.
    void HighlightObjects(std::span<const HighlightObject> objects);
    void ClearHighlightedObjects() { HighlightObjects({}); }

    void HideObjects(std::span<const ObjectRef<SceneObject>> objects);
    void ShowHiddenObjects();

private:
    struct Highlight {
        ObjectRef<SceneObject> Object;
        std::function<void()> Undo;
    };

    std::function<void()> LiftOnScreen(SceneObject& object, int modifier) const;
    std::function<void()> LiftInWorld(SceneObject& object, int modifier) const;

    Sorting Above;
    std::vector<Highlight> Highlights;
    std::vector<ObjectRef<SceneObject>> HiddenObjects;
};

} // namespace Kwex::Valdor
