#pragma once
#include <exception>
#include <functional>
#include <string_view>

namespace Orbis {

enum class Severity { Information, Warning, Error };

/// The engine's own lines, and the end of every log. May be written from any thread.
class Console {
public:
    using Sink = std::function<void(Severity, std::string_view line)>;

    static void Write(Severity severity, std::string_view line);
    static void Information(std::string_view line) { Write(Severity::Information, line); }
    static void Warning(std::string_view line) { Write(Severity::Warning, line); }
    static void Error(std::string_view line) { Write(Severity::Error, line); }

    /// For an error that no caller can catch. A cancellation is none, and is passed over.
    static void Report(const std::exception_ptr& error);

    /// Returns the former sink. Without one, lines go to the standard error stream. A sink gets one line at a time.
    static Sink Redirect(Sink sink);
};

/// A callback boundary: what the callback throws is reported, and the caller goes on.
template <class Callback>
void Guard(Callback&& callback) noexcept
{
    try {
        callback();
    } catch (...) {
        Console::Report(std::current_exception());
    }
}

} // namespace Orbis
