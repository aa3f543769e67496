#pragma once
#include "engine/animation/Curve.h"
#include "game/match/obstacles/KineTreadmill.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

/// A belt of rolling logs, no two alike.
class TreadmillLogs final : public KineTreadmill {
public:
    static void Describe(TypeBuilder<TreadmillLogs>& type);

private:
    void OnStarted() override;
    void OnUpdate() override;

    float AnimationSpeedModifier = 0; // degrees for each metre that it carries
    Curve SequenceCurve;              // of the clock: the number that the animators are given
    Vector2 LogSizeRandomizer{1, 1};
    ObjectRef<SceneObject> LogParent;
    ObjectRef<Animator> LogAnimator;
    std::vector<ObjectRef<SceneObject>> DecalParent;
    std::vector<ObjectRef<Animator>> DecalAnimator;
    std::string Param = "direction";
};

} // namespace Kwex::Valdor
