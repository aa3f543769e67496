#pragma once
#include "backend/match/rules/puzzles/PuzzleRules.h"

namespace Kwex::Backend {

/// A riddle for each board, whose answer spells the way across.
class LetterFloorRules final : public PuzzleRules {
public:
    using PuzzleRules::PuzzleRules;

private:
    void SetOut(const Course& course) override;
};

} // namespace Kwex::Backend
