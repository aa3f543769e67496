#include "framework/phone/ports/PushMessaging.h"

namespace Kwex::Tamber {

Task<std::string> SimulatedPushMessaging::RequestAuthorization()
{
    Note("ask to send notifications");
    co_return SystemToken;
}

} // namespace Kwex::Tamber
