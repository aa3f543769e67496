#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnController;

/// Mud, water or a fast lane. Keep them apart: who leaves one runs as usual, also inside another.
class KineSpeedModifier final : public Component {
public:
    static void Describe(TypeBuilder<KineSpeedModifier>& type);

    float SpeedModifier = 0.6f;
    Event<PawnController&> OnEnter;
    Event<PawnController&> OnExit;

private:
    void OnTriggerEnter(const Touch& touch) override;
    void OnTriggerExit(const Touch& touch) override;
};

} // namespace Kwex::Valdor
