#pragma once
#include <cstdint>
#include <string>

namespace Kwex::Valdor {

/// Whose pawn it is.
struct PawnData {
    /// For scripted runners, who are nobody's.
    static PawnData Empty() { return {}; }

    std::uint32_t ServerID = 0;
    std::string NickName;
    std::uint8_t Index = 0; // in the round; also that of the spawn point
};

} // namespace Kwex::Valdor
