/*
 * Gives a survival step its name and length, and turns seconds into whole milliseconds.
 */
#include "game/modes/common/survival/NamedStep.h"

#include <cmath>

namespace Kwex::Valdor {

NamedStep::NamedStep(const char* fullName, StepOrigin origin, TimeSpan duration)
    : BaseStep(origin.StartTime, origin.ServerSeed, origin.TurnNumber), Name(fullName)
{
    Duration = duration;
}

std::string NamedStep::ToString() const
{
    constexpr std::size_t ModeLetters = 3;
    constexpr std::string_view Ending = "Step";
    std::string_view name = Name;
    // "Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwHidingTortoisesStep" becomes "HidingTortoises".
    // Without a dot, npos + 1 is 0 and the name counts from its start.
    name.remove_prefix(name.rfind('.') + 1 + ModeLetters);
    if (name.ends_with(Ending))
        name.remove_suffix(Ending.size());
    return std::string(name);
}

TimeSpan StepSpan(double seconds)
{
    // 0.0336 seconds become 34 milliseconds.
    return TimeSpan::FromMilliseconds(std::round(seconds * 1000));
}

} // namespace Kwex::Valdor
