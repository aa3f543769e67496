/*
 * Holds back the end of a survival round for up to a second.
 */
#include "backend/match/rules/survival/LastSecondRules.h"

namespace Kwex::Backend {

bool LastSecondRules::IsOver(TimeSpan playTime)
{
    constexpr int FewestToGoOn = 2;
    if (!SurvivalRules::IsOver(playTime))
        return false;
    // Set once, or each call would put the end off again.
    if (!EndsAt)
        EndsAt = playTime + TimeSpan::FromSeconds(1);
    return Round.Setup.IsFinal || Round.CountRunning() <= FewestToGoOn || playTime >= *EndsAt;
}

} // namespace Kwex::Backend
