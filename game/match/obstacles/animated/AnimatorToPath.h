#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/match/playfield/Movers.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

/// Records at load where a clip takes some objects, and then plays that back in the animator's place.
class AnimatorToPath final : public Component, public IMover {
public:
    struct AnimationPath {
        ObjectRef<SceneObject> Target;
        std::vector<Vector3> Path; // in the world
        std::vector<Quaternion> Rotations;
    };

    static void Describe(TypeBuilder<AnimatorToPath>& type);

    void Sync(double loops) { Time = Length * loops; }
    void SetValues(double time) const;
    double NormalizedTime() const { return Length > 0 ? Time / Length : 0; }

    /// Takes the state that the animator is in.
    void GetClipFromAnimator();
    void CreatePathFromAnimation();
    void ResetPositions() const;

    ObjectRef<Orbis::Animator> Animator; // that of its own object, unless given
    std::string Clip;
    float FPS = 15;
    float LerpLimit = 5; // samples that lie further apart are a cut
    std::vector<ObjectRef<SceneObject>> Targets;
    std::vector<AnimationPath> AnimationPaths;
    float Length = 0;
    double Speed = 0;

private:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;

    double Time = 0;
};

} // namespace Kwex::Valdor
