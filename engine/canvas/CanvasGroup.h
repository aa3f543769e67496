#pragma once
#include "engine/canvas/CanvasPart.h"

namespace Orbis {

/// Fades and locks its object and all below. Groups above count too, unless it ignores them.
class CanvasGroup final : public CanvasPart {
public:
    static void Describe(TypeBuilder<CanvasGroup>& type);

    /// Whether no group here or above forbids it. `CanvasSystem::GroupsChanged` tells when to ask again.
    static bool AllowsInteraction(const SceneObject& object);

    /// From 0 to 1. What is invisible still takes touches.
    float Alpha() const { return Opacity; }
    void SetAlpha(float alpha);

    /// Widgets below are disabled without it.
    bool IsInteractable() const { return Interactable; }
    void SetInteractable(bool isInteractable);

    /// Without it, touches go through all below.
    bool BlocksRaycasts() const { return Blocks; }
    void SetBlocksRaycasts(bool blocks) { Blocks = blocks; }

    bool IgnoresParentGroups() const { return StandsAlone; }
    void SetIgnoreParentGroups(bool ignores);

protected:
    void OnMembersChanged() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Announce();

    float Opacity = 1;
    bool Interactable = true;
    bool Blocks = true;
    bool StandsAlone = false;
};

} // namespace Orbis
