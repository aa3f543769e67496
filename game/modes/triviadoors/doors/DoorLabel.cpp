/*
 * Turns a door's index into its letter from the text service: 0 to 3 give the texts for a to d,
 * and 4 or more gives an empty string.
 */
#include "game/modes/triviadoors/doors/DoorLabel.h"

#include "framework/application/Lookups.h"
#include "game/Valdor.h"
#include "game/services/texts/ITextService.h"

#include <array>

namespace Kwex::Valdor {

std::string DoorLabelText(std::size_t doorIndex)
{
    constexpr std::array Keys{
        TextKey::trivia_run_door_a, TextKey::trivia_run_door_b, TextKey::trivia_run_door_c, TextKey::trivia_run_door_d};
    return doorIndex < Keys.size() ? GetService<ITextService>()->GetString(Keys[doorIndex]) : "";
}

} // namespace Kwex::Valdor
