#pragma once
#include "engine/objects/Event.h"
#include "engine/tasks/Task.h"
#include "framework/phone/notifications/NotificationBuilder.h"
#include "framework/services/IService.h"

namespace Kwex::Tamber {

struct PlatformNotification;

enum class RequestAuthorizationStatus { Authorized = 1, Denied = 5, NotRequested = 10, Other = 15 };

/// Local notifications: their channels, their schedule, and who hears of them.
class INotificationManager : public IPluginManager {
public:
    /// Once, and before channels are registered or anything is scheduled.
    virtual void Initialize() = 0;
    virtual bool Initialized() const = 0;
    virtual void TakeDown() = 0;

    /// Gives the system's push token, where it has one of its own.
    virtual Task<std::string> RequestAuthorization() = 0;
    virtual RequestAuthorizationStatus GetAuthorizationStatus() const = 0;
    bool CheckRequestAuthorizationIsPending() const
    {
        return GetAuthorizationStatus() == RequestAuthorizationStatus::NotRequested;
    }
    virtual bool CheckNotificationEnabled(const std::vector<NotificationChannel>& channels) const = 0;
    virtual void OpenAppSettings() = 0;

    virtual void RegisterChannelsAndClearOldChannels(const std::vector<NotificationChannel>& channels) = 0;

    /// In place of one with the same id. False, and nothing happens, for one that is due in less than two seconds.
    virtual bool ScheduleNotification(const Notification& notification) = 0;
    virtual void CancelNotification(const Notification& notification) = 0;

    /// Each subscription tells all listeners again of the notification that opened the game.
    virtual void Subscribe(const Ref<INotificationReceivedListener>& listener) = 0;
    virtual void Unsubscribe(const Ref<INotificationReceivedListener>& listener) = 0;
    virtual void NotifyNotificationClicked() = 0;
};

class NotificationManager final : public Shared, public INotificationManager {
public:
    bool Supported() const override { return true; }
    void Initialize() override;
    bool Initialized() const override { return IsInitialized; }
    void TakeDown() override { Arrivals.End(); }
    Task<std::string> RequestAuthorization() override;
    RequestAuthorizationStatus GetAuthorizationStatus() const override;
    bool CheckNotificationEnabled(const std::vector<NotificationChannel>& channels) const override;
    void OpenAppSettings() override;
    void RegisterChannelsAndClearOldChannels(const std::vector<NotificationChannel>& channels) override;
    bool ScheduleNotification(const Notification& notification) override;
    void CancelNotification(const Notification& notification) override;
    void Subscribe(const Ref<INotificationReceivedListener>& listener) override;
    void Unsubscribe(const Ref<INotificationReceivedListener>& listener) override;
    void NotifyNotificationClicked() override;

private:
    void RequireInitialized() const;
    void OnReceived(const PlatformNotification& notification);
    void Deliver(const PlatformNotification& notification, bool isOpened) const;

    std::vector<Ref<INotificationReceivedListener>> Listeners;
    Subscription Arrivals;
    bool IsInitialized = false;
};

} // namespace Kwex::Tamber
