#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Animator;
} // namespace Orbis

namespace Kwex::Valdor {

/// Keeps the animator of a character's props in the state, at the time and with the parameters of the character's own.
class AnimationFsmSync final : public Component {
public:
    static void Describe(TypeBuilder<AnimationFsmSync>& type);

    void SetGuideAnimator(ObjectRef<Animator> guide) { AnimatorGuide = guide; }
    void TriggerAnim();

private:
    void OnLateUpdate() override;
    void CopyParameters();

    ObjectRef<Animator> AnimatorGuide;
    ObjectRef<Animator> AnimatorFollower;
};

} // namespace Kwex::Valdor
