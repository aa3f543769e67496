#pragma once
#include "engine/animation/Curve.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <array>

namespace Orbis {

/// The way of its object through a Director's time, in the parent's space. It flows through its keys and never overshoots one.
/// It lies on the object, so that a scene can give a template's timeline another way and leave the rest alone.
///
///     {"_t": "MotionTrack", "Keys": [{"At": 0, "Position": [0, 9, 80], "Rotation": [20, 180, 0]}, {"At": 4, ...}]}
///
/// Angles are taken as they are written: from 170 to 190 is a short turn, from 170 to -170 a long one.
class MotionTrack final : public Component {
public:
    struct Key {
        static void Describe(TypeBuilder<Key>& type);

        float At = 0;
        Vector3 Position{0};
        Vector3 Rotation{0};
    };

    static void Describe(TypeBuilder<MotionTrack>& type);

    /// Does nothing without keys.
    void Show(float time);

private:
    void OnMembersChanged() override;

    std::vector<Key> Keys;
    std::array<Curve, 3> Positions;
    std::array<Curve, 3> Angles;
};

} // namespace Orbis
