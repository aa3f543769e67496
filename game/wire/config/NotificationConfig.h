#pragma once
#include "framework/phone/notifications/NotificationBuilder.h"
#include "game/domain/config/NotificationConfig.h"
#include "game/wire/Shape.h"

#include <optional>

namespace Kwex::Valdor::Wire {

using NotificationChannels = std::vector<Tamber::NotificationChannel>;

struct NotificationChannel {
    static void Describe(TypeBuilder<NotificationChannel>& type);

    Tamber::NotificationChannel ToDomain() const;

    std::string Id;
    std::string Name;
    std::string Description;
};

struct NotificationElement {
    static void Describe(TypeBuilder<NotificationElement>& type);

    /// Exactly one of the channels must be the one that it names.
    Ref<Tamber::NotificationElement> ToDomain(const NotificationChannels& channels) const;

    std::string Data; // the text of a JSON object
    bool Enabled = false;
    Tamber::NotificationTrigger Trigger = Tamber::NotificationTrigger::Unknown;
    std::string Identificador;
    // Holds the Id of a channel, not its Name.
    std::string Channel;
    std::optional<std::string> Title;
    std::optional<std::string> Body;
};

struct NotificationBuilder : NotificationElement {
    static void Describe(TypeBuilder<NotificationBuilder>& type);

    Ref<Tamber::NotificationBuilder> ToDomain(const NotificationChannels& channels) const;

    // Written with its namespace because the member has the same name as the type, and within one
    // class the plain name can't stand for both.
    Orbis::TimeSpan TimeSpan;
    int Ocorrencias = 0;
};

struct ValdorTimeNotificationElement : NotificationElement {
    static void Describe(TypeBuilder<ValdorTimeNotificationElement>& type);

    Ref<Valdor::ValdorTimeNotificationElement> ToDomain(const NotificationChannels& channels) const;

    TimeSpan TimeToTrigger;
};

/// The plain title and body are those of the star theme.
struct ValdorRankingNotificationElement : NotificationElement {
    static void Describe(TypeBuilder<ValdorRankingNotificationElement>& type);

    // The default argument lets a ranking notification without a time be converted from the
    // channels alone, like the other elements.
    Ref<Valdor::ValdorRankingNotificationElement> ToDomain(
        const NotificationChannels& channels, TimeSpan timeToTrigger = {}) const;

    std::string TitleMoon;
    std::string BodyMoon;
    std::string TitleCloud;
    std::string BodyCloud;
    std::string TitleDoughnut;
    std::string BodyDoughnut;
    std::string TitleDuck;
    std::string BodyDuck;
};

// Adds only the time. The domain type is the same as for its base, so code that gets the result
// handles both alike.
struct ValdorRankingTimeNotificationElement : ValdorRankingNotificationElement {
    static void Describe(TypeBuilder<ValdorRankingTimeNotificationElement>& type);

    Ref<Valdor::ValdorRankingNotificationElement> ToDomain(const NotificationChannels& channels) const;

    TimeSpan TimeToTrigger;
};

struct NotificationConfig {
    static void Describe(TypeBuilder<NotificationConfig>& type);

    Ref<Valdor::NotificationConfig> ToDomain() const;

    ListOrNull<NotificationChannel> Channels;
    ListOrNull<NotificationBuilder> Timebombs;
    ListOrNull<NotificationBuilder> FixedTime;
    // Each of these single notifications can be absent independently of the others.
    std::optional<NotificationElement> DailySpin;
    std::optional<ValdorTimeNotificationElement> ChurnD2;
    std::optional<ValdorTimeNotificationElement> ChurnD3;
    std::optional<ValdorTimeNotificationElement> GameMode;
    std::optional<ValdorRankingNotificationElement> RankingBegin;
    std::optional<ValdorRankingTimeNotificationElement> RankingRemind;
    std::optional<ValdorRankingNotificationElement> RankingEnd;
    std::optional<ValdorTimeNotificationElement> IncompleteMedalBar;
    std::optional<NotificationElement> CompleteMedalBar;
};

} // namespace Kwex::Valdor::Wire
