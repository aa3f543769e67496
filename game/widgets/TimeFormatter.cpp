#include "game/widgets/TimeFormatter.h"

#include "framework/application/Lookups.h"
#include "game/services/texts/ITextService.h"

namespace Kwex::Valdor {

std::string TimeFormatter::FormatTime(TimeSpan timer, bool useMilliseconds)
{
    const Ref<ITextService> texts = GetService<ITextService>();
    if (timer.Days() >= 1)
        return texts->GetFormat(TextKey::time_format_days, timer.Days(), timer.Hours());
    if (timer.Hours() >= 1)
        return texts->GetFormat(TextKey::time_format_hours, timer.Hours(), timer.Minutes());

    const std::string milliseconds = fmt::format("{:03}", timer.Milliseconds());
    if (timer.Minutes() < 1)
        return useMilliseconds ? texts->GetFormat(TextKey::time_format_milliseconds, timer.Seconds(), milliseconds)
                               : texts->GetFormat(TextKey::time_format_seconds, timer.Seconds());
    const std::string seconds = fmt::format("{:02}", timer.Seconds());
    return useMilliseconds ? texts->GetFormat(TextKey::time_format_minutes_milliseconds, timer.Minutes(), seconds, milliseconds)
                           : texts->GetFormat(TextKey::time_format_minutes, timer.Minutes(), seconds);
}

} // namespace Kwex::Valdor
