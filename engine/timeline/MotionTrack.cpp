/*
 * Turns keys into six smooth curves, one for each axis of position and angles, and places its
 * object by them at a given time. Showing a time reads only the curves, so they have to be rebuilt
 * whenever the keys change.
 */
#include "engine/timeline/MotionTrack.h"

#include "engine/objects/SceneObject.h"

#include <algorithm>

namespace Orbis {

void MotionTrack::Key::Describe(TypeBuilder<Key>& type)
{
    type.Name("Orbis.MotionKey");
    type.Required("At", &Key::At);
    type.Required("Position", &Key::Position);
    type.Member("Rotation", &Key::Rotation);
}

void MotionTrack::Describe(TypeBuilder<MotionTrack>& type)
{
    type.Name("Orbis.MotionTrack");
    type.Base<Component>();
    type.Member("Keys", &MotionTrack::Keys);
}
LIST_TYPE(MotionTrack);

void MotionTrack::OnMembersChanged()
{
    // Keys may be written in any order; the curves get them by rising time.
    std::ranges::sort(Keys, {}, &Key::At);
    const auto through = [this](Vector3 Key::* value, int axis) {
        Curve curve{.Join = CurveJoin::Smooth};
        for (const Key& key : Keys)
            curve.Keys.push_back({key.At, (key.*value)[axis]});
        return curve;
    };
    for (int axis = 0; axis < 3; axis++) {
        Positions[std::size_t(axis)] = through(&Key::Position, axis);
        Angles[std::size_t(axis)] = through(&Key::Rotation, axis);
    }
}

void MotionTrack::Show(float time)
{
    // An object without keys stays where it stands, rather than being placed by empty curves.
    if (Keys.empty())
        return;
    const auto now = [time](const std::array<Curve, 3>& curves) {
        return Vector3(curves[0].Evaluate(time), curves[1].Evaluate(time), curves[2].Evaluate(time));
    };
    Owner().SetLocalPosition(now(Positions));
    Owner().SetLocalAngles(now(Angles));
}

} // namespace Orbis
