/*
 * Adds looks to the belt, whose carrying stays with the base class. At the start it gathers the
 * objects below LogParent and each DecalParent into one list and varies their sizes; each frame it
 * rolls them and passes a number from the curve to the animators. Only that number needs the
 * clock.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/Curve.h"
#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"
#include "game/match/obstacles/KineTreadmill.h"

namespace Kwex::Valdor {

namespace {

/// A belt of rolling logs, no two alike.
class TreadmillLogs final : public KineTreadmill {
public:
    static void Describe(TypeBuilder<TreadmillLogs>& type)
    {
        type.Name("Kwex.Valdor.TreadmillLogs");
        type.Base<KineTreadmill>();
        type.Member("AnimationSpeedModifier", &TreadmillLogs::AnimationSpeedModifier);
        type.Member("SequenceCurve", &TreadmillLogs::SequenceCurve);
        type.Member("LogSizeRandomizer", &TreadmillLogs::LogSizeRandomizer);
        type.Required("LogParent", &TreadmillLogs::LogParent);
        type.Member("LogAnimator", &TreadmillLogs::LogAnimator);
        type.Member("DecalParent", &TreadmillLogs::DecalParent);
        type.Member("DecalAnimator", &TreadmillLogs::DecalAnimator);
        type.Member("Param", &TreadmillLogs::Param);
    }

private:
    void OnStarted() override
    {
        GatherLogs(*LogParent);
        // Entries may be empty. What lies below them joins the same list, so it is resized and
        // rolled like the logs.
        for (const ObjectRef<SceneObject>& parent : DecalParent)
            if (parent)
                GatherLogs(*parent);
        const auto anySize = [this] { return Random::Range(LogSizeRandomizer.x, LogSizeRandomizer.y); };
        for (const ObjectRef<SceneObject>& log : Logs) {
            const float mirror = Random::Range(0, 2) == 0 ? -1 : 1;
            // Each axis gets its own size, and a negative x mirrors the log. The factors multiply
            // the scale that was set; an object nested below another log also takes on that one's
            // factors.
            log->SetLocalScale(log->LocalScale() * Vector3{mirror * anySize(), anySize(), anySize()});
        }
    }

    void OnUpdate() override
    {
        // Comes before the check for a clock, so the logs roll even without one.
        RollLogs(AnimationSpeedModifier);
        if (!HasTimeProvider())
            return;
        // The cast drops the fraction towards zero: 1.9 becomes 1 and -0.5 becomes 0.
        const int direction = static_cast<int>(SequenceCurve.Evaluate(Now()));
        for (const ObjectRef<Animator>& decal : DecalAnimator)
            if (decal)
                decal->SetInt(AnimatorId(Param), direction);
        if (LogAnimator)
            LogAnimator->SetInt(AnimatorId(Param), direction);
    }

    float AnimationSpeedModifier = 0; // degrees for each metre that it carries
    Curve SequenceCurve;              // of the clock: the number that the animators are given
    Vector2 LogSizeRandomizer{1, 1};
    ObjectRef<SceneObject> LogParent;
    ObjectRef<Animator> LogAnimator;
    std::vector<ObjectRef<SceneObject>> DecalParent;
    std::vector<ObjectRef<Animator>> DecalAnimator;
    // Has to match the name of the integer parameter in all the animators above.
    std::string Param = "direction";
};

LIST_TYPE(TreadmillLogs);

} // namespace

} // namespace Kwex::Valdor
