#pragma once
#include "backend/match/rules/SurvivalRules.h"

namespace Kwex::Backend {

/// For games in which one blow takes several players. Each one's client shows it before the server hears of it, so a round that
/// isn't final runs one more second, in which the others can still report, as long as two stay.
class LastSecondRules : public SurvivalRules {
public:
    using SurvivalRules::SurvivalRules;

protected:
    bool IsOver(TimeSpan playTime) override;

private:
    std::optional<TimeSpan> EndsAt;
};

class SnakeRules final : public LastSecondRules {
public:
    using LastSecondRules::LastSecondRules;

    /// A bot chooses anew several times in each strike, and one dumb choice is its end. Still, none is so clever that a round
    /// waits for it without end.
    double DumbnessOf(const RoundPlayer& bot) const override { return (bot.Who.Dumbness + 0.4) * 0.3; }
};

} // namespace Kwex::Backend
