/*
 * Builds a sample picture's address from the settings' base URL and a fixed list of names, so that
 * 1 gives an address ending in "/pictures/avatar-lia.png".
 */
#include "game/services/debug/SampleAvatars.h"

#include "framework/application/BaseApplication.h"
#include "framework/settings/Settings.h"

#include <array>

namespace Kwex::Valdor {

std::string SampleAvatarUrl(int number)
{
    static constexpr std::array<const char*, SampleAvatarCount> Names{"party", "lia", "tom", "mia", "kai"};
    // The lookup with at() throws std::out_of_range for a number outside 0 to 4, also for a
    // negative one.
    return Tamber::BaseApplication::Instance()->GetTamberSettings()->BaseUrl + "/pictures/avatar-" + Names.at(number) + ".png";
}

} // namespace Kwex::Valdor
