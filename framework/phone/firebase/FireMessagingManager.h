#pragma once
#include "engine/objects/Event.h"
#include "framework/phone/firebase/FirebaseManager.h"
#include "framework/phone/notifications/Notification.h"

namespace Kwex::Tamber {

struct PushMessage;

/// Messages that the backend pushes to this device. They reach listeners in the shape of local notifications.
class IFireMessagingManager : public IPluginManager {
public:
    /// Empty where Firebase doesn't run, or the request fails. The task fails before Firebase has told its outcome.
    virtual Task<std::string> GetToken() = 0;

    virtual void AddMessageReceivedListener(const Ref<INotificationReceivedListener>& listener) = 0;

    /// With the last listener reception ends, and messages wait in the phone for the next application.
    virtual void RemoveMessageReceivedListener(const Ref<INotificationReceivedListener>& listener) = 0;
};

class FireMessagingManager final : public Shared, public IFireMessagingManager {
public:
    explicit FireMessagingManager(IFirebaseManager& firebase);

    bool Supported() const override { return true; }
    Task<std::string> GetToken() override;
    void AddMessageReceivedListener(const Ref<INotificationReceivedListener>& listener) override;
    void RemoveMessageReceivedListener(const Ref<INotificationReceivedListener>& listener) override;

private:
    void StartReceiving();
    void OnMessage(const PushMessage& message);
    std::optional<NotificationData> ReadPayload(const PushMessage& message) const;

    FirebaseStatus Status = FirebaseStatus::Unknown;
    std::string Token;
    std::vector<Ref<INotificationReceivedListener>> MessageReceivedListeners;
    Subscription TokenRefreshes;
    Subscription Messages;
};

} // namespace Kwex::Tamber
