/*
 * Works out the angle from the real clock in each update instead of adding steps. Spinners of
 * equal speed therefore stand alike, and one that was switched off comes back in step.
 */
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "game/Valdor.h"

#include <cmath>

namespace Kwex::Valdor {

namespace {

/// Turns its object clockwise, also while game time stands still.
class Spinner final : public Component {
public:
    static void Describe(TypeBuilder<Spinner>& type)
    {
        type.Name("Kwex.Valdor.Engine.Spinner");
        type.Base<Component>();
        type.Member("DegreesPerSecond", &Spinner::DegreesPerSecond);
    }

private:
    void OnUpdate() override
    {
        // At 240 degrees a second, 2 seconds make 480, which leaves 120. Reduced as a double,
        // since a float would turn coarse after a long run.
        const double degrees = std::fmod(Clock::Current().RealTime().TotalSeconds() * DegreesPerSecond, 360);
        Owner().SetLocalAngles({0, 0, -static_cast<float>(degrees)});
    }

    float DegreesPerSecond = 240;
};

LIST_TYPE(Spinner);

} // namespace

} // namespace Kwex::Valdor
