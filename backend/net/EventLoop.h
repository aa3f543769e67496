#pragma once

#include "engine/base/TimeSpan.h"

#include <chrono>
#include <functional>
#include <memory>

namespace boost::asio {
class io_context;
}

namespace Kwex::Backend {

using Milliseconds = std::chrono::milliseconds;

constexpr Milliseconds ToMilliseconds(Orbis::TimeSpan span)
{
    return Milliseconds(span.Ticks / Orbis::TimeSpan::TicksPerMillisecond);
}

/// The one thread on which everything in the backend happens, so nothing needs a lock.
class EventLoop {
public:
    EventLoop();
    ~EventLoop();

    /// Actions with the same delay run in the order they were given.
    void After(Milliseconds delay, std::function<void()> action);
    /// Returns after `Stop` or an interrupt. An action that throws is logged, and the loop goes on.
    void Run();
    void Stop();

    boost::asio::io_context& Context() { return *AsioContext; }

private:
    std::unique_ptr<boost::asio::io_context> AsioContext;
};

} // namespace Kwex::Backend
