#pragma once
#include "backend/match/rules/puzzles/PuzzleRules.h"

namespace Kwex::Backend {

/// A clue and two countries' flags at each fork. No country comes twice.
class FlagTrailRules final : public PuzzleRules {
public:
    using PuzzleRules::PuzzleRules;

private:
    void SetOut(const Course& course) override;
};

} // namespace Kwex::Backend
