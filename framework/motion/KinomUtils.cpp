/*
 * Puts an action off by one frame through a component added to the object, whose routine waits,
 * removes the component and runs the action.
 */
#include "framework/motion/KinomUtils.h"

namespace Kwex::Tamber {

namespace {

/// Carries one routine, and goes with it.
class KinomCoroutineObj final : public Component {
public:
    static void Describe(TypeBuilder<KinomCoroutineObj>& type)
    {
        type.Name("Kwex.Tamber.Kelto.Kinom.KinomCoroutineObj");
        type.Base<Component>();
    }

    Routine RunNextFrame(std::function<void()> action)
    {
        co_await NextFrame();
        // Comes before the action, so that one that throws leaves no carrier behind.
        Destroy();
        action();
    }
};

} // namespace

void KinomUtils::PlayOnNextFrame(SceneObject& object, std::function<void()> action)
{
    if (!action)
        return;
    auto& carrier = object.Add<KinomCoroutineObj>();
    carrier.StartRoutine(carrier.RunNextFrame(std::move(action)));
}

} // namespace Kwex::Tamber
