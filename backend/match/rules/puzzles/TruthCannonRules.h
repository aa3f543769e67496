#pragma once
#include "backend/match/rules/puzzles/PuzzleRules.h"

namespace Kwex::Backend {

/// A statement before each pair of cannons.
class TruthCannonRules final : public PuzzleRules {
public:
    using PuzzleRules::PuzzleRules;

private:
    void SetOut(const Course& course) override;
};

} // namespace Kwex::Backend
