#include "game/modes/flags/words/PindoCategory.h"

namespace Kwex::Valdor {

std::string PindoCategory::ToString() const
{
    return fmt::format("{}; {}; {}; {}", Index, Name, Answer, Answered);
}

} // namespace Kwex::Valdor
