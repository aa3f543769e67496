#include "game/services/social/ValdorFacebookService.h"

#include "engine/base/Guid.h"
#include "framework/phone/social/FacebookService.h"

namespace Kwex::Valdor {

Task<> ValdorFacebookService::Init()
{
    const auto facebook = GetService<Tamber::IFacebookService>();
    if (!facebook->Initialized())
        co_await facebook->Initialize(Guid::New().ToString(), {}, false);
}

} // namespace Kwex::Valdor
