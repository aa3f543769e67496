#pragma once
#include "framework/phone/notifications/NotificationBuilder.h"
#include "game/domain/ranking/RankingTheme.h"

#include <map>

namespace Kwex::Valdor {

/// A notification that is due some time before or after a moment of the game.
class ValdorTimeNotificationElement : public Tamber::NotificationElement {
public:
    ValdorTimeNotificationElement(const NotificationElement& element, TimeSpan timeToTrigger);

    TimeSpan TimeToTrigger;
};

/// One whose texts follow the theme of the ranking event.
class ValdorRankingNotificationElement : public ValdorTimeNotificationElement {
public:
    using ValdorTimeNotificationElement::ValdorTimeNotificationElement;

    // An unknown theme gets the star's texts.
    const std::string& GetTitle(RankingTheme theme) const;
    const std::string& GetBody(RankingTheme theme) const;

    std::map<RankingTheme, std::string> ThemeTitle;
    std::map<RankingTheme, std::string> ThemeBody;
};

class NotificationConfig : public Tamber::BaseNotificationConfig {
public:
    Ref<Tamber::NotificationElement> DailySpin;
    Ref<ValdorTimeNotificationElement> ChurnD2;
    Ref<ValdorTimeNotificationElement> ChurnD3;
    Ref<ValdorTimeNotificationElement> GameMode;
    Ref<ValdorRankingNotificationElement> RankingBegin;
    Ref<ValdorRankingNotificationElement> RankingRemind;
    Ref<ValdorRankingNotificationElement> RankingEnd;
    Ref<ValdorTimeNotificationElement> IncompleteMedalBar;
    Ref<Tamber::NotificationElement> CompleteMedalBar;
};

} // namespace Kwex::Valdor
