#include "framework/phone/notifications/NotificationBuilder.h"

#include "engine/base/LocalTime.h"
#include "engine/base/Require.h"
#include "engine/base/Text.h"
#include "engine/base/Type.h"
#include "engine/tasks/Clock.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

void Describe(TypeBuilder<NotificationTrigger>& type)
{
    type.Name("Kwex.Tamber.NotificationTrigger");
    type.Value<NotificationTrigger::Unknown>();
    type.Value<NotificationTrigger::Manual>();
    type.Value<NotificationTrigger::Timebomb>();
    type.Value<NotificationTrigger::FixedTime>();
}

void NotificationChannel::Describe(TypeBuilder<NotificationChannel>& type)
{
    type.Name("Kwex.Tamber.Plugins.Notification.Domain.NotificationChannel");
    type.Member("Id", &NotificationChannel::Id);
    type.Member("Name", &NotificationChannel::Name);
    type.Member("Description", &NotificationChannel::Description);
}

NotificationChannel::NotificationChannel(std::string id, std::string name, std::string description)
    : Id(std::move(id)), Description(std::move(description))
{
    if (IsBlank(Id))
        throw InvalidOperationError("Invalid id: " + Id);
    EditName(std::move(name));
    if (IsBlank(Description) && Id != FcmFallbackChannelId) {
        Description.clear();
        Log::I(this, fmt::format("Invalid description:  name: {} ID: {}", Name, Id));
    }
}

void NotificationChannel::EditName(std::string name)
{
    if (IsBlank(name))
        throw InvalidOperationError("Invalid name " + name);
    Name = std::move(name);
}

void BaseNotificationElement::Describe(TypeBuilder<BaseNotificationElement>& type)
{
    type.Name("Kwex.Tamber.Plugins.Notification.Domain.BaseNotificationElement");
    type.Base<IRoot>();
    type.Member("Id", &BaseNotificationElement::Id);
    type.Member("Identificador", &BaseNotificationElement::Identificador);
    type.Member("Enabled", &BaseNotificationElement::Enabled);
    type.Member("Channel", &BaseNotificationElement::Channel);
    type.Member("Data", &BaseNotificationElement::Data);
    type.Member("Trigger", &BaseNotificationElement::Trigger);
}

BaseNotificationElement::BaseNotificationElement() : BaseRoot(Guid::New()) {}

BaseNotificationElement::BaseNotificationElement(
    std::string identificador, bool enabled, std::string channel, std::string data, NotificationTrigger trigger)
    : BaseRoot(Guid::New()), Identificador(Require::NotBlank(std::move(identificador), "identificador")), Enabled(enabled),
      Channel(std::move(channel)), Data(std::move(data)), Trigger(trigger)
{
    if (trigger == NotificationTrigger::Unknown)
        Require::ThrowMissing("trigger");
}

void NotificationElement::Describe(TypeBuilder<NotificationElement>& type)
{
    type.Name("Kwex.Tamber.Plugins.Notification.Domain.NotificationElement");
    type.Base<BaseNotificationElement>();
    type.Member("Title", &NotificationElement::Title);
    type.Member("Body", &NotificationElement::Body);
}

NotificationElement::NotificationElement(std::string identificador, bool enabled, std::string channel, std::string data,
    NotificationTrigger trigger, std::string title, std::string body)
    : BaseNotificationElement(std::move(identificador), enabled, std::move(channel), std::move(data), trigger),
      Title(std::move(title)), Body(std::move(body))
{
}

void NotificationBuilder::Describe(TypeBuilder<NotificationBuilder>& type)
{
    type.Name("Kwex.Tamber.Plugins.Notification.Domain.NotificationBuilder");
    type.Base<NotificationElement>();
    type.Member("Timespan", &NotificationBuilder::Timespan);
    type.Member("Ocorrencias", &NotificationBuilder::Ocorrencias);
}
LIST_TYPE(NotificationBuilder);

NotificationBuilder::NotificationBuilder(const NotificationElement& element, TimeSpan timespan, int ocorrencias)
    : NotificationElement(element), Timespan(timespan), Ocorrencias(Require::Positive(ocorrencias, "ocorrencias"))
{
    Require::NotNegative(timespan.Ticks, "timespan");
    Id = Guid::New();
}

std::vector<Notification> NotificationBuilder::Build() const
{
    std::vector<Notification> notifications;
    const NotificationData data{{Identificador, Data}};
    for (int n = 0; Enabled && n < Ocorrencias; n++)
        notifications.emplace_back(
            fmt::format("{}_{}", Id.ToString(), n), Title, Body, Channel, data, FireDate(n), Identificador);
    return notifications;
}

DateTime NotificationBuilder::FireDate(int occurrence) const
{
    if (occurrence >= Ocorrencias)
        throw InvalidOperationError("invalid ocorrencias");
    const DateTime now = Clock::UtcNow();
    switch (Trigger) {
    case NotificationTrigger::Manual:
    case NotificationTrigger::Timebomb:
        return now + TimeSpan::FromSeconds(Timespan.TotalSeconds() * (occurrence + 1));
    case NotificationTrigger::FixedTime: {
        const DateTime localNow = ToLocalTime(now);
        const DateTime today = localNow.Date() + Timespan;
        return FromLocalTime(today + TimeSpan::FromDays(occurrence + (today <= localNow)));
    }
    default:
        throw InvalidOperationError("unknown trigger");
    }
}

} // namespace Kwex::Tamber
