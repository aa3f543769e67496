/*
 * Sends lines to the current sink or to stderr, and turns errors that nobody caught into such
 * lines. One mutex guards the sink and the writing.
 */
#include "engine/base/Console.h"

#include "engine/base/Errors.h"
#include "engine/base/UncaughtErrors.h"

#include <fmt/format.h>

#include <atomic>
#include <cstdio>
#include <mutex>
#include <utility>

namespace Orbis {

// Recursive, so that a sink may itself write a line on the same thread without blocking for ever.
static std::recursive_mutex SinkMutex;
static Console::Sink CurrentSink;
static std::atomic<void (*)(const std::exception_ptr&)> Observer;

void ObserveUncaughtErrors(void (*observer)(const std::exception_ptr& error))
{
    Observer = observer;
}

void Console::Write(Severity severity, std::string_view line)
{
    const std::lock_guard lock(SinkMutex);
    if (CurrentSink)
        return CurrentSink(severity, line);
    const char* const mark = severity == Severity::Error ? "error: " : severity == Severity::Warning ? "warning: " : "";
    std::fputs(fmt::format("{}{}\n", mark, line).c_str(), stderr);
}

void Console::Report(const std::exception_ptr& error)
{
    try {
        std::rethrow_exception(error);
    } catch (const CancelledError&) {
        // Returns from the whole function, so the observer doesn't hear of a cancellation either.
        return;
    } catch (const DataError& data) {
        for (const std::string& mistake : data.Mistakes)
            Error(mistake);
    } catch (...) {
        Error(MessageOf(error));
    }
    // Loaded once, so that the pointer tested is the one called even if another thread changes it.
    if (const auto observer = Observer.load())
        observer(error);
}

Console::Sink Console::Redirect(Sink sink)
{
    const std::lock_guard lock(SinkMutex);
    return std::exchange(CurrentSink, std::move(sink));
}

} // namespace Orbis
