#pragma once

#include "backend/match/rules/Rules.h"

namespace Kwex::Backend {

/// The last to stand share the first place.
class SurvivalRules : public Rules {
public:
    using Rules::Rules;

    void Tick(TimeSpan playTime) override;
    void Finish() override;
    std::optional<int> ResultOf(const RoundPlayer& player) const override;

protected:
    /// Asked after each verdict, so that somebody always stands: whether no more stand than there are places.
    virtual bool IsOver(TimeSpan playTime);
};

} // namespace Kwex::Backend
