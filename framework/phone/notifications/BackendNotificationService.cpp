#include "framework/phone/notifications/BackendNotificationService.h"

#include "engine/base/Lists.h"
#include "framework/phone/notifications/NotificationBuilderRepository.h"
#include "framework/phone/notifications/NotificationManager.h"
#include "framework/storage/DatabaseManager.h"

namespace Kwex::Tamber {

void BackendNotificationService::RescheduleBackendNotifications(const std::vector<Ref<NotificationBuilder>>& notificationBuilders)
{
    const Ref<INotificationManager> manager = GetPluginManager<INotificationManager>();
    const auto isRecurring = [](const Ref<NotificationBuilder>& builder) {
        return builder->Trigger == NotificationTrigger::Timebomb || builder->Trigger == NotificationTrigger::FixedTime;
    };

    const Session former = DatabaseManager->CreateSession();
    for (const Ref<NotificationBuilder>& builder : Where(NotificationBuilderRepository(former).List(), isRecurring)) {
        for (const Notification& notification : builder->Build())
            manager->CancelNotification(notification);
        former.Remove(builder);
    }
    former.CompleteLater();

    const Session fresh = DatabaseManager->CreateSession();
    for (const Ref<NotificationBuilder>& builder : Where(notificationBuilders, isRecurring)) {
        for (const Notification& notification : builder->Build())
            manager->ScheduleNotification(notification);
        fresh.Save(builder);
    }
    fresh.CompleteLater();
}

} // namespace Kwex::Tamber
