#pragma once
#include "game/services/GameService.h"
#include "game/services/notifications/INotificationService.h"

namespace Kwex::Valdor {

class NotificationService final : public GameService, public INotificationService {
public:
    using GameService::GameService;

    const std::string& PushId() const override { return SystemToken; }
    const std::string& FirebasePushId() const override { return MessagingToken; }
    Task<> InitAndGetPushId() override;
    void LoadNotifications() override {}
    void RescheduleDailyMedalBarNotifications() override {}

private:
    std::string SystemToken;
    std::string MessagingToken;
};

} // namespace Kwex::Valdor
