#include "game/services/debug/SampleAvatars.h"

#include "framework/application/BaseApplication.h"
#include "framework/settings/Settings.h"

#include <array>

namespace Kwex::Valdor {

std::string SampleAvatarUrl(int number)
{
    static constexpr std::array<const char*, SampleAvatarCount> Names{"party", "lia", "tom", "mia", "kai"};
    std::string base = BaseApplication::Instance()->GetTamberSettings()->BaseUrl;
    if (!base.ends_with('/'))
        base += '/';
    return base + "pictures/avatar-" + Names.at(number) + ".png";
}

} // namespace Kwex::Valdor
