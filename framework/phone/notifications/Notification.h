#pragma once
#include "engine/base/DateTime.h"
#include "framework/Tamber.h"

#include <string>

namespace Kwex::Tamber {

/// What a notification hands to the game when it is opened.
struct NotificationResponse {
    std::string Identificador;
    std::string Record; // the text of a JSON object, or empty
};

struct NotificationData {
    /// The form in which it rides with a notification: the response as JSON text, inside the JSON of this.
    std::string ToPayload() const;

    /// Throws where the text is no payload.
    static NotificationData FromPayload(std::string_view payload);

    /// The JSON object in the form that Record needs. Throws for any other text.
    static std::string CompactObject(std::string_view json);

    NotificationResponse Response;
};

/// One notification that is due at one moment.
struct Notification {
    static constexpr std::string_view SmallIcon = "kwex_notification_small";

    Notification(std::string id, std::string title, std::string body, std::string channel, NotificationData data,
        DateTime fireDate, std::string identificador);

    /// The platform's number for it. The same in every run, so that what an earlier one scheduled can be cancelled.
    std::int32_t AndroidId() const;

    std::string Id;
    std::string Title;
    std::string Body;
    std::string Channel;
    NotificationData Data;
    DateTime FireDate;
    std::string Identificador;
};

struct ReceivedNotification {
    std::string Id;
    NotificationData Data;
    bool NotificationOpened = false; // the user opened the game through it
};

class INotificationReceivedListener {
public:
    virtual ~INotificationReceivedListener() = default;
    virtual void OnNotificationReceived(const ReceivedNotification& receivedNotification) = 0;
};

} // namespace Kwex::Tamber
