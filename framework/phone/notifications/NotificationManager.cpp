/*
 * Connects the game to the platform's local notifications, in both directions. Outwards it
 * replaces channels, schedules and cancels, with the notification's Android id as the key that
 * ties a schedule to its cancellation. Inwards, a notification that arrives and one that opened
 * the game both end in Deliver, which parses the data once and hands the result to the listeners.
 * Registering channels and scheduling throw until Initialize has run.
 */
#include "framework/phone/notifications/NotificationManager.h"

#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "framework/logging/Log.h"
#include "framework/phone/ports/LocalNotifications.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

void NotificationManager::Initialize()
{
    if (IsInitialized)
        throw InvalidOperationError("already initialized");
    Arrivals = GetPort<ILocalNotifications>()->Received.Subscribe([this](const PlatformNotification& each) { OnReceived(each); });
    // Set last, so a subscription that throws leaves the manager uninitialized.
    IsInitialized = true;
}

void NotificationManager::RequireInitialized() const
{
    if (!IsInitialized)
        throw InvalidOperationError("NotificationManager not initialized");
}

// The player's answer is not part of the result; read it from GetAuthorizationStatus once this is
// done.
Task<std::string> NotificationManager::RequestAuthorization()
{
    co_await GetPort<ILocalNotifications>()->RequestPermission();
    co_return "";
}

RequestAuthorizationStatus NotificationManager::GetAuthorizationStatus() const
{
    switch (GetPort<ILocalNotifications>()->Permission()) {
    case NotificationPermission::NotRequested:
        return RequestAuthorizationStatus::NotRequested;
    case NotificationPermission::Allowed:
        return RequestAuthorizationStatus::Authorized;
    case NotificationPermission::Denied:
        return RequestAuthorizationStatus::Denied;
    default:
        return RequestAuthorizationStatus::Other;
    }
}

bool NotificationManager::CheckNotificationEnabled(const std::vector<NotificationChannel>& channels) const
{
    const std::vector<PlatformChannel> known = GetPort<ILocalNotifications>()->Channels();
    // A channel that the platform doesn't know counts as disabled, just like one with importance
    // None.
    const auto isEnabled = [&](const NotificationChannel& channel) {
        const PlatformChannel* const found = FindBy(known, &PlatformChannel::Id, channel.Id);
        return found && found->Importance != NotificationImportance::None;
    };
    // With an empty list the permission alone decides.
    return GetAuthorizationStatus() == RequestAuthorizationStatus::Authorized && std::ranges::all_of(channels, isEnabled);
}

void NotificationManager::OpenAppSettings()
{
    Guard([] { GetPort<ILocalNotifications>()->OpenSettings(); });
}

void NotificationManager::RegisterChannelsAndClearOldChannels(const std::vector<NotificationChannel>& channels)
{
    RequireInitialized();
    const Ref<ILocalNotifications> platform = GetPort<ILocalNotifications>();
    // With a, b and the fallback channel on the platform and b and c given, a is deleted, the
    // fallback stays, and b and c are registered.
    for (const PlatformChannel& old : platform->Channels())
        if (old.Id != NotificationChannel::FcmFallbackChannelId && !FindBy(channels, &NotificationChannel::Id, old.Id))
            platform->DeleteChannel(old.Id);
    for (const NotificationChannel& channel : channels)
        platform->RegisterChannel({channel.Id, channel.Name, channel.Description});
}

bool NotificationManager::ScheduleNotification(const Notification& notification)
{
    constexpr TimeSpan ShortestNotice = TimeSpan::FromSeconds(2);
    // Counted in UTF-16 units: a body of 48 is sent as plain text, one of 49 as big text.
    constexpr std::size_t LongestPlainText = 48;
    RequireInitialized();
    // A time in the past gives a negative difference and is refused here too; exactly two seconds
    // is accepted. This comes before the cancellation, so a refused notification leaves an earlier
    // one with its id in place.
    if (notification.FireDate - Clock::UtcNow() < ShortestNotice) {
        Log::I(this, fmt::format("Notification '{}' is scheduled in the past. Ignoring.", notification.Id));
        return false;
    }
    CancelNotification(notification);
    GetPort<ILocalNotifications>()->Send({.Id = notification.AndroidId(),
        .Channel = notification.Channel,
        .Title = notification.Title,
        .Text = notification.Body,
        .FireTime = notification.FireDate,
        .SmallIcon = std::string(Notification::SmallIcon),
        .HasBigText = Utf16Length(notification.Body) > LongestPlainText,
        .Data = notification.Data.ToPayload()});
    return true;
}

void NotificationManager::CancelNotification(const Notification& notification)
{
    GetPort<ILocalNotifications>()->Cancel(notification.AndroidId());
}

void NotificationManager::Subscribe(const Ref<INotificationReceivedListener>& listener)
{
    // A listener added before Initialize hears nothing yet. Initialize doesn't catch up on it; a
    // later subscription or NotifyNotificationClicked does.
    Listeners.push_back(listener);
    if (IsInitialized)
        NotifyNotificationClicked();
}

void NotificationManager::Unsubscribe(const Ref<INotificationReceivedListener>& listener)
{
    // Takes out one entry, so a listener that subscribed twice must unsubscribe twice. An unknown
    // listener is ignored.
    if (const auto found = std::ranges::find(Listeners, listener); found != Listeners.end())
        Listeners.erase(found);
}

void NotificationManager::NotifyNotificationClicked()
{
    if (const std::optional<PlatformNotification> opened = GetPort<ILocalNotifications>()->LastOpened())
        Deliver(*opened, true);
}

void NotificationManager::OnReceived(const PlatformNotification& notification)
{
    Log::I(this,
        fmt::format("Received Android Notification ({}) with the title: {} and data: {}", notification.Id, notification.Title,
            notification.Data));
    const Ref<ILocalNotifications> platform = GetPort<ILocalNotifications>();
    const std::optional<PlatformNotification> opened = platform->LastOpened();
    platform->RemoveFromTray(notification.Id);
    // Counts as opened when the platform's last opened notification has the same id.
    Deliver(notification, opened && opened->Id == notification.Id);
}

void NotificationManager::Deliver(const PlatformNotification& notification, bool isOpened) const
{
    ReceivedNotification received{.Id = std::to_string(notification.Id), .NotificationOpened = isOpened};
    try {
        received.Data = NotificationData::FromPayload(notification.Data);
    } catch (const Error&) {
        // Data that can't be parsed ends the delivery: both lines are logged and no listener is
        // called.
        Log::I(this, fmt::format("Data '{}' da notificao nao eh um json", notification.Data));
        return Log::E(this, std::current_exception());
    }
    // Walks a copy, because a listener may subscribe or unsubscribe while it is being told, which
    // would invalidate iterators into Listeners. One removed during the round may still be called
    // in it.
    for (const Ref<INotificationReceivedListener>& listener : std::vector(Listeners))
        listener->OnNotificationReceived(received);
}

} // namespace Kwex::Tamber
