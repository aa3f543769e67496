/*
 * Filters the connection's log lines by one flag that the constructor derives from the level.
 * Information and warnings look at it; errors are written at each level.
 */
#include "realtime/hub/SignalRLogger.h"

#include "engine/base/Require.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

namespace Kwex::Realtime {

static void Write(std::string_view level, std::string_view text)
{
    Tamber::Log::I(fmt::format("[SignalR][{}] {}", level, text));
}

SignalRLogger::SignalRLogger(SignalRLogLevel logLevel) : ShowsErrorsOnly(logLevel == SignalRLogLevel::ErrorOnly)
{
    // An enum can hold a number without a name. Unchecked, such a level would behave like `All`,
    // since the flag is set by `ErrorOnly` alone.
    if (logLevel < SignalRLogLevel::All || logLevel > SignalRLogLevel::ErrorOnly)
        Orbis::Require::ThrowOutOfRange("logLevel");
}

void SignalRLogger::Information(std::string_view text) const
{
    if (!ShowsErrorsOnly)
        Write("Information", text);
}

void SignalRLogger::Warning(std::string_view text) const
{
    if (!ShowsErrorsOnly)
        Write("Warning", text);
}

void SignalRLogger::Error(std::string_view text) const
{
    Write("Error", text);
}

} // namespace Kwex::Realtime
