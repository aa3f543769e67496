#pragma once
#include "framework/services/BaseService.h"

namespace Kwex::Tamber {

class NotificationBuilder;

/// For a game that lets its configuration name recurring reminders. It makes no call to the backend itself.
class IBackendNotificationService : public virtual IService {
public:
    /// In place of all former ones. Only builders of the triggers Timebomb and FixedTime count.
    virtual void RescheduleBackendNotifications(const std::vector<Ref<NotificationBuilder>>& notificationBuilders) = 0;
};

class BackendNotificationService final : public BaseService, public IBackendNotificationService {
public:
    explicit BackendNotificationService(const ServiceUtils& utils) : BaseService(utils) {}

    void RescheduleBackendNotifications(const std::vector<Ref<NotificationBuilder>>& notificationBuilders) override;
};

} // namespace Kwex::Tamber
