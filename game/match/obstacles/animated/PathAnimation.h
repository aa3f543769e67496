#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Leads objects along points, nose first, by this client's own time: for what touches nobody.
class PathAnimation final : public Component {
public:
    struct AnimationPath {
        static void Describe(TypeBuilder<AnimationPath>& type);

        ObjectRef<SceneObject> Target;
        std::vector<Vector3> Path; // from this object, turned with it
    };

    static void Describe(TypeBuilder<PathAnimation>& type);

    void SetValues(double time) const;

    /// Puts a curve of ten points in the place of each straight piece. The curves begin at the second point.
    void SmoothPath();
    void ResetPositions() const { SetValues(0); }

    std::vector<AnimationPath> AnimationPaths;
    float Length = 2; // seconds
    float Speed = 1;
    bool IsSmoothed = false; // at load

private:
    void OnCreated() override;
    void OnUpdate() override;

    double Time = 0;
};

} // namespace Kwex::Valdor
