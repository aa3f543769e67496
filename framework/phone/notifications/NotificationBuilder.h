#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Ref.h"
#include "engine/base/Shared.h"
#include "framework/Tamber.h"
#include "framework/phone/notifications/Notification.h"
#include "framework/storage/BaseRoot.h"

#include <string>
#include <vector>

namespace Kwex::Tamber {

enum class NotificationTrigger { Unknown, Manual, Timebomb, FixedTime };
void Describe(TypeBuilder<NotificationTrigger>& type);

struct NotificationChannel {
    static void Describe(TypeBuilder<NotificationChannel>& type);

    /// The channel that push messaging makes for itself.
    static constexpr std::string_view FcmFallbackChannelId = "fcm_fallback_notification_channel";

    NotificationChannel() = default;
    NotificationChannel(std::string id, std::string name, std::string description);

    void EditName(std::string name);

    std::string Id;
    std::string Name;
    std::string Description;
};

/// What any notification of the configuration says, whenever it is due.
class BaseNotificationElement : public BaseRoot {
public:
    static void Describe(TypeBuilder<BaseNotificationElement>& type);

    std::string Identificador; // its name in the configuration and in analytics
    bool Enabled = false;
    std::string Channel;
    std::string Data = "{}"; // the text of a JSON object
    NotificationTrigger Trigger = NotificationTrigger::Unknown;

protected:
    BaseNotificationElement();
    BaseNotificationElement(
        std::string identificador, bool enabled, std::string channel, std::string data, NotificationTrigger trigger);
};

class NotificationElement : public BaseNotificationElement {
public:
    static void Describe(TypeBuilder<NotificationElement>& type);

    NotificationElement() = default;
    NotificationElement(std::string identificador, bool enabled, std::string channel, std::string data,
        NotificationTrigger trigger, std::string title, std::string body);

    std::string Title;
    std::string Body;
};

/// An element with its times: it expands into notifications. Stored, so that a later run can cancel them.
class NotificationBuilder : public NotificationElement {
public:
    static void Describe(TypeBuilder<NotificationBuilder>& type);

    NotificationBuilder() = default;

    /// Says what the element says, under an identity of its own.
    NotificationBuilder(const NotificationElement& element, TimeSpan timespan, int ocorrencias);

    /// None while it is not enabled.
    std::vector<Notification> Build() const;

    /// Counts from 0.
    DateTime FireDate(int occurrence) const;

    TimeSpan Timespan; // between two notifications; with a fixed time, the local time of day
    int Ocorrencias = 0;
};

class BaseNotificationConfig : public Shared {
public:
    std::vector<NotificationChannel> Channels;
    std::vector<Ref<NotificationBuilder>> Timebombs;
    std::vector<Ref<NotificationBuilder>> FixedTime;
};

} // namespace Kwex::Tamber
