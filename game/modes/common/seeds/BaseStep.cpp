#include "game/modes/common/seeds/BaseStep.h"

#include "framework/utilities/StableHash.h"

#include <algorithm>

namespace Kwex::Valdor {

float BaseStep::Progress(TimeSpan timeSinceStart) const
{
    if (Duration.Ticks == 0)
        return Finished(timeSinceStart) ? 1 : 0;
    const auto left = static_cast<float>(double((EndTime() - timeSinceStart).Ticks) / double(Duration.Ticks));
    return std::clamp(1 - left, 0.f, 1.f);
}

std::uint32_t BaseStep::CalculateSeed() const
{
    return static_cast<std::uint32_t>(TurnNumber) + ServerSeed + NameHash();
}

std::uint32_t BaseStep::NameHash() const
{
    return static_cast<std::uint32_t>(StableHash(FullName()));
}

} // namespace Kwex::Valdor
