#include "game/widgets/Spinner.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"

#include <cmath>

namespace Kwex::Valdor {

void Spinner::Describe(TypeBuilder<Spinner>& type)
{
    type.Name("Kwex.Valdor.Engine.Spinner");
    type.Base<Component>();
    type.Member("DegreesPerSecond", &Spinner::DegreesPerSecond);
}
LIST_TYPE(Spinner);

void Spinner::OnUpdate()
{
    const double degrees = std::fmod(Clock::Current().RealTime().TotalSeconds() * DegreesPerSecond, 360);
    Owner().SetLocalAngles({0, 0, -static_cast<float>(degrees)});
}

} // namespace Kwex::Valdor
