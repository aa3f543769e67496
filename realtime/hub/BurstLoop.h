#pragma once
#include <boost/asio/any_completion_handler.hpp>
#include <boost/asio/any_io_executor.hpp>
#include <boost/asio/execution_context.hpp>
#include <boost/asio/executor_work_guard.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/post.hpp>

#include <deque>

namespace Kwex::Realtime {

/// Runs a connection's operations on the thread that calls Run.
///
/// Asio alone asks the system for events between any two steps of one chain of operations, and TLS and WebSocket take a step for
/// each message, also when it has long been received. In a burst those calls cost more than all the reading. So a step that needs
/// nothing from the system waits here instead, and runs right after the one that made it.
class BurstLoop {
public:
    BurstLoop();

    /// Of all operations and coroutines.
    const boost::asio::any_io_executor& Executor() const { return Steps; }

    /// From any thread.
    void Post(auto step) { boost::asio::post(Io, std::move(step)); }

    /// Until a step calls Stop.
    void Run();
    void Stop() { Io.stop(); }

    /// Does all that can be done without waiting. Also after Run.
    void Poll();

    /// Something was received, and as nobody will look at it at once, the rest of the burst may gather.
    void LetMoreGather() { IsGathering = true; }

private:
    /// A service of the context, because the handlers that end with the context still post steps as they go.
    class ReadySteps;

    boost::asio::io_context Io{1};
    const boost::asio::executor_work_guard<boost::asio::io_context::executor_type> StaysOpen = make_work_guard(Io);
    ReadySteps& Ready;
    const boost::asio::any_io_executor Steps;
    bool IsGathering = false;
};

} // namespace Kwex::Realtime
