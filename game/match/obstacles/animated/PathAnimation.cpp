/*
 * Moves each target along its list of points, placed and turned by this object, and points it the
 * way it goes. Time advances by the frame's length times Speed, and a round trip through the list
 * takes Length. If asked to, OnCreated first replaces the points with denser ones, which SetValues
 * then reads in the same way.
 */
#include "game/match/obstacles/animated/PathAnimation.h"

#include "engine/base/Console.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "game/match/obstacles/animated/PathStep.h"
#include "game/pawns/VectorExtensions.h"

namespace Kwex::Valdor {

void PathAnimation::AnimationPath::Describe(TypeBuilder<AnimationPath>& type)
{
    type.Name("Kwex.Valdor.PathAnimation.AnimationPath");
    type.Required("Target", &AnimationPath::Target);
    type.Required("Path", &AnimationPath::Path);
}

void PathAnimation::Describe(TypeBuilder<PathAnimation>& type)
{
    type.Name("Kwex.Valdor.PathAnimation");
    type.Base<Component>();
    type.Required("AnimationPaths", &PathAnimation::AnimationPaths);
    type.Member("Length", &PathAnimation::Length);
    type.Member("Speed", &PathAnimation::Speed);
    type.Member("IsSmoothed", &PathAnimation::IsSmoothed);
}
LIST_TYPE(PathAnimation);

void PathAnimation::OnCreated()
{
    if (IsSmoothed)
        SmoothPath();
}

void PathAnimation::OnUpdate()
{
    SetValues(Time);
    Time += Clock::Current().FrameSeconds() * Speed;
}

void PathAnimation::SetValues(double time) const
{
    // A Length of 0 or less leaves the targets at their first point.
    const double share = Length > 0 ? std::fmod(time, Length) / Length : 0;
    const Quaternion rotation = Owner().Rotation();
    for (const auto& [target, points] : AnimationPaths) {
        // Also guards the subtraction below: size() - 1 is unsigned and would wrap round at 0.
        if (points.empty())
            continue;
        // Each piece gets equal time, however long it is. With 5 points and a Length of 2, time
        // 0.75 gives index 1.5, halfway from the second point to the third.
        const PathStep step = PathStep::At(share * double(points.size() - 1), points.size());
        const Vector3 from = rotation * points[step.From];
        // Not step.To, which equals From at a whole index and would leave no direction there. At
        // the last point the way is zero, and the target keeps its rotation.
        const Vector3 way = rotation * points[std::min(step.From + 1, points.size() - 1)] - from;
        target->SetPosition(Owner().Position() + from + way * step.Share);
        if (!IsZero(way))
            target->SetRotation(LookRotation(way));
    }
}

void PathAnimation::SmoothPath()
{
    constexpr int Samples = 10;
    if (AnimationPaths.empty())
        return Console::Error("No animation paths found");
    for (AnimationPath& path : AnimationPaths) {
        // Takes the old points out, since the new ones go into the same list. A second call would
        // smooth the smoothed path again.
        const std::vector<Vector3> points = std::exchange(path.Path, {});
        if (!points.empty())
            path.Path.push_back(points.front());
        // Five points become 41: the first one, and ten for each of the other four.
        for (std::size_t i = 1; i < points.size(); i++) {
            // The last point has none after it, so it stands in for its own successor.
            const Vector3 before = points[i - 1], from = points[i], to = points[std::min(i + 1, points.size() - 1)];
            for (int sample = 0; sample < Samples; sample++)
                path.Path.push_back(Hermite(from, to, (to - before) / 2.f, (to - from) / 2.f, float(sample) / Samples));
        }
    }
}

} // namespace Kwex::Valdor
