#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnVfxController;

/// Sits beside a model's animator, whose events it passes on to the pawn.
class FootstepReceiver final : public Component {
public:
    static void Describe(TypeBuilder<FootstepReceiver>& type);

    void Init(PawnVfxController& vfxController);
    void Footstep(int foot);

private:
    ObjectRef<PawnVfxController> VfxController;
};

} // namespace Kwex::Valdor
