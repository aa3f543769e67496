/*
 * Writes the time left until a moment into a text about once a second, and ends by writing zero,
 * even if the moment had already passed at the start.
 */
#include "game/widgets/CountDownTo.h"

#include "engine/tasks/Tasks.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeFormatter.h"

namespace Kwex::Valdor {

Routine CountDownTo(DateTime end, ObjectRef<TextController> text)
{
    // Measured against the clock on each turn, so late wake-ups don't add up.
    for (TimeSpan left; (left = end - DateTimeProvider::UtcNow()) > TimeSpan();) {
        text->SetText(TimeFormatter::FormatTime(left));
        // Sleeps for the fraction of a second plus one tick, to wake just past the change: with
        // 2.3 seconds left it waits 0.3 and a tick, and then finds slightly under 2.
        co_await RealSeconds(TimeSpan{left.Ticks % TimeSpan::TicksPerSecond + 1}.TotalSeconds());
    }
    text->SetText(TimeFormatter::FormatTime({}));
}

} // namespace Kwex::Valdor
