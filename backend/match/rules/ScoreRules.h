#pragma once

#include "backend/match/rules/Rules.h"

namespace Kwex::Backend {

/// The most points take the places, and everyone sees the table. A game adds the points, and calls `Round.Finish()`.
class ScoreRules : public Rules {
public:
    using Rules::Rules;

    void Tick(TimeSpan playTime) override;
    void WriteRound(EntityWriter& out, const RoundPlayer& receiver) const override;
};

} // namespace Kwex::Backend
