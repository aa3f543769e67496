/*
 * Gives the local time and date from one replaceable source of UTC time, so that stopping or
 * shifting that source moves Now and Today with it.
 */
#include "game/domain/DateTimeProvider.h"

#include "engine/base/LocalTime.h"
#include "engine/tasks/Clock.h"

namespace Kwex::Valdor {

std::function<DateTime()> DateTimeProvider::UtcNowHandler = &Clock::UtcNow;

DateTime DateTimeProvider::Now()
{
    return ToLocalTime(UtcNow());
}

DateTime DateTimeProvider::Today()
{
    return Now().Date();
}

void DateTimeProvider::Set(DateTime utcMoment)
{
    UtcNowHandler = [utcMoment] { return utcMoment; };
}

void DateTimeProvider::Add(TimeSpan interval)
{
    // Later calls add up, since they read the stopped clock: two of one hour take 10:00 to 12:00.
    Set(UtcNow() + interval);
}

void DateTimeProvider::ResetToDefault()
{
    UtcNowHandler = &Clock::UtcNow;
}

} // namespace Kwex::Valdor
