/*
 * Picks a ranking notification's texts by theme, with the star as fallback.
 */
#include "game/domain/config/NotificationConfig.h"

#include "engine/base/Checked.h"

namespace Kwex::Valdor {

namespace {

// Replaces only Unknown. A known theme is looked up as it is, so both maps need their own entry
// for it, and one for Star.
RankingTheme OrStar(RankingTheme theme)
{
    return theme == RankingTheme::Unknown ? RankingTheme::Star : theme;
}

} // namespace

ValdorTimeNotificationElement::ValdorTimeNotificationElement(const NotificationElement& element, TimeSpan timeToTrigger)
    : NotificationElement(element), TimeToTrigger(timeToTrigger)
{
}

const std::string& ValdorRankingNotificationElement::GetTitle(RankingTheme theme) const
{
    return LookUp(ThemeTitle, OrStar(theme));
}

const std::string& ValdorRankingNotificationElement::GetBody(RankingTheme theme) const
{
    return LookUp(ThemeBody, OrStar(theme));
}

} // namespace Kwex::Valdor
