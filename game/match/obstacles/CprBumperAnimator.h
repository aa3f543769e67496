#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class MeshRenderer;
}

namespace Kwex::Valdor {

/// Lets a bumper wobble between its two blend shapes after a pawn has run into it.
class CprBumperAnimator final : public Component {
public:
    static void Describe(TypeBuilder<CprBumperAnimator>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;
    void OnLateUpdate() override;

    ObjectRef<MeshRenderer> BumperMeshRenderer;
    float AnimSpeed = 5;
    float TimeLeft = 0;
};

} // namespace Kwex::Valdor
