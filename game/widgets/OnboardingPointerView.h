#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

/// The hand that shows a new player what to tap.
class OnboardingPointerView final : public Component {
public:
    static void Describe(TypeBuilder<OnboardingPointerView>& type);

    void MovePointer(Vector3 worldPosition);
    void PlayTap(bool loop);
    void Off();

private:
    ObjectRef<Orbis::Animator> Animator;
};

} // namespace Kwex::Valdor
