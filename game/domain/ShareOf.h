#pragma once

namespace Kwex::Valdor {

/// How much of a goal is reached; not clamped. Of a goal of 0, anything is all and nothing is none.
inline float ShareOf(int reached, int goal)
{
    if (goal == 0)
        return reached > 0 ? 1 : 0;
    return static_cast<float>(reached) / static_cast<float>(goal);
}

} // namespace Kwex::Valdor
