#include "game/wire/config/NotificationConfig.h"

#include "framework/phone/notifications/Notification.h"
#include "game/domain/ranking/RankingTheme.h"
#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void NotificationChannel::Describe(TypeBuilder<NotificationChannel>& type)
{
    type.Name("Kwex.Valdor.Wire.NotificationChannel");
    type.Member("Id", &NotificationChannel::Id);
    type.Member("Name", &NotificationChannel::Name);
    type.Member("Description", &NotificationChannel::Description);
}

Tamber::NotificationChannel NotificationChannel::ToDomain() const
{
    // The braces fill by position and all three values are strings, so a swapped pair would still
    // compile.
    return {Id, Name, Description};
}

void NotificationElement::Describe(TypeBuilder<NotificationElement>& type)
{
    type.Name("Kwex.Valdor.Wire.NotificationElement");
    type.Member("Data", &NotificationElement::Data);
    type.Member("Enabled", &NotificationElement::Enabled);
    type.Member("Trigger", &NotificationElement::Trigger);
    type.Member("Identificador", &NotificationElement::Identificador);
    type.Member("Channel", &NotificationElement::Channel);
    type.Member("Title", &NotificationElement::Title);
    type.Member("Body", &NotificationElement::Body);
}

Ref<Tamber::NotificationElement> NotificationElement::ToDomain(const NotificationChannels& channels) const
{
    // The lookup also checks the reference. With channels "daily" and "events", a Channel of
    // "daily" matches one entry, while "weekly" matches none and breaks the rule that exactly one
    // must match. The comparison is exact, so letter case counts.
    const auto& channel = Single(channels, [&](const auto& known) { return known.Id == Channel; });
    const std::string data = Tamber::NotificationData::CompactObject(Data);
    // Title and Body are optional on the wire, so both pass through Present, along with the
    // field's name, before they reach the constructor.
    return MakeRef<Tamber::NotificationElement>(
        Identificador, Enabled, channel.Id, data, Trigger, Present(Title, "title"), Present(Body, "body"));
}

void NotificationBuilder::Describe(TypeBuilder<NotificationBuilder>& type)
{
    type.Name("Kwex.Valdor.Wire.NotificationBuilder");
    // The inherited members are described once, in NotificationElement::Describe, and only
    // referred to here.
    type.Base<NotificationElement>();
    type.Member("TimeSpan", &NotificationBuilder::TimeSpan);
    type.Member("Ocorrencias", &NotificationBuilder::Ocorrencias);
}

Ref<Tamber::NotificationBuilder> NotificationBuilder::ToDomain(const NotificationChannels& channels) const
{
    return MakeRef<Tamber::NotificationBuilder>(*NotificationElement::ToDomain(channels), TimeSpan, Ocorrencias);
}

void ValdorTimeNotificationElement::Describe(TypeBuilder<ValdorTimeNotificationElement>& type)
{
    type.Name("Kwex.Valdor.Wire.ValdorTimeNotificationElement");
    type.Base<NotificationElement>();
    type.Member("TimeToTrigger", &ValdorTimeNotificationElement::TimeToTrigger);
}

Ref<Valdor::ValdorTimeNotificationElement> ValdorTimeNotificationElement::ToDomain(const NotificationChannels& channels) const
{
    return MakeRef<Valdor::ValdorTimeNotificationElement>(*NotificationElement::ToDomain(channels), TimeToTrigger);
}

void ValdorRankingNotificationElement::Describe(TypeBuilder<ValdorRankingNotificationElement>& type)
{
    type.Name("Kwex.Valdor.Wire.ValdorRankingNotificationElement");
    type.Base<NotificationElement>();
    type.Member("TitleMoon", &ValdorRankingNotificationElement::TitleMoon);
    type.Member("BodyMoon", &ValdorRankingNotificationElement::BodyMoon);
    type.Member("TitleCloud", &ValdorRankingNotificationElement::TitleCloud);
    type.Member("BodyCloud", &ValdorRankingNotificationElement::BodyCloud);
    type.Member("TitleDoughnut", &ValdorRankingNotificationElement::TitleDoughnut);
    type.Member("BodyDoughnut", &ValdorRankingNotificationElement::BodyDoughnut);
    type.Member("TitleDuck", &ValdorRankingNotificationElement::TitleDuck);
    type.Member("BodyDuck", &ValdorRankingNotificationElement::BodyDuck);
}

Ref<Valdor::ValdorRankingNotificationElement> ValdorRankingNotificationElement::ToDomain(
    const NotificationChannels& channels, TimeSpan timeToTrigger) const
{
    using enum RankingTheme;
    const auto element
        = MakeRef<Valdor::ValdorRankingNotificationElement>(*NotificationElement::ToDomain(channels), timeToTrigger);
    // Star reads back the title of the element just built, so this has to come after MakeRef. The
    // other four come straight from the wire strings. The domain spells the wire's Doughnut as
    // Donut.
    element->ThemeTitle
        = {{Star, element->Title}, {Moon, TitleMoon}, {Cloud, TitleCloud}, {Donut, TitleDoughnut}, {Duck, TitleDuck}};
    // Covers the same five themes as ThemeTitle; a new theme needs an entry in both tables.
    element->ThemeBody = {{Star, element->Body}, {Moon, BodyMoon}, {Cloud, BodyCloud}, {Donut, BodyDoughnut}, {Duck, BodyDuck}};
    return element;
}

void ValdorRankingTimeNotificationElement::Describe(TypeBuilder<ValdorRankingTimeNotificationElement>& type)
{
    type.Name("Kwex.Valdor.Wire.ValdorRankingTimeNotificationElement");
    type.Base<ValdorRankingNotificationElement>();
    type.Member("TimeToTrigger", &ValdorRankingTimeNotificationElement::TimeToTrigger);
}

Ref<Valdor::ValdorRankingNotificationElement> ValdorRankingTimeNotificationElement::ToDomain(
    const NotificationChannels& channels) const
{
    return ValdorRankingNotificationElement::ToDomain(channels, TimeToTrigger);
}

void NotificationConfig::Describe(TypeBuilder<NotificationConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.NotificationConfig");
    type.Member("Channels", &NotificationConfig::Channels);
    type.Member("Timebombs", &NotificationConfig::Timebombs);
    type.Member("FixedTime", &NotificationConfig::FixedTime);
    type.Member("DailySpin", &NotificationConfig::DailySpin);
    type.Member("ChurnD2", &NotificationConfig::ChurnD2);
    type.Member("ChurnD3", &NotificationConfig::ChurnD3);
    type.Member("GameMode", &NotificationConfig::GameMode);
    type.Member("RankingBegin", &NotificationConfig::RankingBegin);
    type.Member("RankingRemind", &NotificationConfig::RankingRemind);
    type.Member("RankingEnd", &NotificationConfig::RankingEnd);
    type.Member("IncompleteMedalBar", &NotificationConfig::IncompleteMedalBar);
    type.Member("CompleteMedalBar", &NotificationConfig::CompleteMedalBar);
}

Ref<Valdor::NotificationConfig> NotificationConfig::ToDomain() const
{
    // Has to come first, since each notification below is converted against this list.
    const NotificationChannels channels = Mapped(Channels);
    const auto config = MakeRef<Valdor::NotificationConfig>();
    config->Channels = channels;
    config->Timebombs = Mapped(Timebombs, channels);
    config->FixedTime = Mapped(FixedTime, channels);
    config->DailySpin = Mapped(DailySpin, channels);
    config->ChurnD2 = Mapped(ChurnD2, channels);
    config->ChurnD3 = Mapped(ChurnD3, channels);
    config->GameMode = Mapped(GameMode, channels);
    // RankingBegin and RankingEnd have no trigger time of their own and take the default one; only
    // RankingRemind brings its own.
    config->RankingBegin = Mapped(RankingBegin, channels);
    config->RankingRemind = Mapped(RankingRemind, channels);
    config->RankingEnd = Mapped(RankingEnd, channels);
    config->IncompleteMedalBar = Mapped(IncompleteMedalBar, channels);
    config->CompleteMedalBar = Mapped(CompleteMedalBar, channels);
    return config;
}

} // namespace Kwex::Valdor::Wire
