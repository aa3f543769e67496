#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnController;

/// A numbered volume that tells of every pawn but the runner's.
class PtrHintAreaController final : public Component {
public:
    static void Describe(TypeBuilder<PtrHintAreaController>& type);

    int Index = 0;
    Event<PawnController&, int> OnPlayerEnterArea;

private:
    void OnTriggerEnter(const Touch& touch) override;
};

/// Explains the rule once, in area 2, where the player is first left alone. Any other area closes that.
class PtrMiniTooltipManager final : public Component {
public:
    static void Describe(TypeBuilder<PtrMiniTooltipManager>& type);

private:
    void OnStarted() override;

    ObjectRef<SceneObject> AreasParent;
};

} // namespace Kwex::Valdor
