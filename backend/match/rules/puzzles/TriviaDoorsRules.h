#pragma once
#include "backend/match/rules/puzzles/PuzzleRules.h"

namespace Kwex::Backend {

/// A question with four doors on each island, each of another topic.
class TriviaDoorsRules final : public PuzzleRules {
public:
    using PuzzleRules::PuzzleRules;

private:
    void SetOut(const Course& course) override;
};

} // namespace Kwex::Backend
