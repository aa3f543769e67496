#include "game/services/notifications/NotificationService.h"

#include "framework/phone/ports/PushMessaging.h"

namespace Kwex::Valdor {

Task<> NotificationService::InitAndGetPushId()
{
    const auto messaging = Tamber::GetPort<Tamber::IPushMessaging>();
    MessagingToken = co_await messaging->GetToken();
}

} // namespace Kwex::Valdor
