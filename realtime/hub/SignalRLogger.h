#pragma once
#include <string_view>

namespace Kwex::Realtime {

/// The connection has no lines below information, so the first two show the same.
enum class SignalRLogLevel { All, Information, ErrorOnly };

/// The connection's own lines. Trouble on a network is no error of the program: all become information lines of its log,
/// "[SignalR][Warning] text".
class SignalRLogger {
public:
    /// Throws ArgumentError for a level that has no name.
    explicit SignalRLogger(SignalRLogLevel logLevel);

    void Information(std::string_view text) const;
    void Warning(std::string_view text) const;
    void Error(std::string_view text) const;

private:
    bool ShowsErrorsOnly;
};

} // namespace Kwex::Realtime
