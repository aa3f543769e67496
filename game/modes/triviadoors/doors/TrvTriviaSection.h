#pragma once
#include <string>
#include <vector>

namespace Kwex::Valdor {

/// The question of one island.
struct TrvTriviaSection {
    std::string Hint;
    std::vector<std::string> Doors; ///< the answers, from A on
    int Correct = 0;                ///< from 1
};

} // namespace Kwex::Valdor
