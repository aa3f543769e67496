#include "engine/base/Random.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

namespace {

/// Lets its object swing to and fro about its place in its parent, each axis at a pace and from a start of its own.
class SinMove final : public Component {
public:
    static void Describe(TypeBuilder<SinMove>& type)
    {
        type.Name("Kwex.Valdor.SinMove");
        type.Base<Component>();
        type.Member("Amplitude", &SinMove::Amplitude);
        type.Member("Speed", &SinMove::Speed);
    }

private:
    static float AnyAngle() { return Random::Range(0.f, glm::two_pi<float>()); }

    /// Only the step is added, so a layout may give the object another place meanwhile.
    void OnUpdate() override
    {
        Phase += Speed * Clock::Current().FrameSeconds();
        const Vector3 offset = Amplitude * glm::sin(Phase);
        Owner().SetLocalPosition(Owner().LocalPosition() + offset - std::exchange(Offset, offset));
    }

    Vector3 Amplitude{0};
    Vector3 Speed{1}; // radians a second
    Vector3 Phase{AnyAngle(), AnyAngle(), AnyAngle()};
    Vector3 Offset{0};
};

LIST_TYPE(SinMove);

} // namespace

} // namespace Kwex::Valdor
