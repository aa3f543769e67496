#include "game/domain/DateTimeProvider.h"

#include "engine/base/LocalTime.h"
#include "engine/tasks/Clock.h"

namespace Kwex::Valdor {

namespace {

std::optional<DateTime> StoppedAt;

} // namespace

DateTime DateTimeProvider::UtcNow()
{
    return StoppedAt ? *StoppedAt : Clock::UtcNow();
}

DateTime DateTimeProvider::Now()
{
    return ToLocalTime(UtcNow());
}

DateTime DateTimeProvider::Today()
{
    return Now().Date();
}

void DateTimeProvider::Set(DateTime moment)
{
    StoppedAt = moment;
}

void DateTimeProvider::Add(TimeSpan interval)
{
    Set(UtcNow() + interval);
}

void DateTimeProvider::ResetToDefault()
{
    StoppedAt.reset();
}

} // namespace Kwex::Valdor
