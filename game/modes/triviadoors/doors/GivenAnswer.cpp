/*
 * Formats an answer as six labelled values, each in double quotes; the possessor mode is left out.
 */
#include "game/modes/triviadoors/doors/GivenAnswer.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

std::string GivenAnswer::ToString() const
{
    return fmt::format("ServerPlayerId: \"{}\".\nTriviaHint: \"{}\".\nTriviaIndex: \"{}\".\n"
                       "DoorHint: \"{}\".\nDoorIndex: \"{}\".\nIsCorrect: \"{}\".",
        ServerPlayerId, TriviaHint, TriviaIndex, DoorHint, DoorIndex, IsCorrect ? "True" : "False");
}

} // namespace Kwex::Valdor
