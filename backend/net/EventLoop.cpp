#include "backend/net/EventLoop.h"

#include "engine/base/Console.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/signal_set.hpp>
#include <boost/asio/steady_timer.hpp>

#include <csignal>

namespace Kwex::Backend {

EventLoop::EventLoop() : AsioContext(std::make_unique<boost::asio::io_context>(1))
{
    // From the start, so that an interrupt right after "ready" ends the program in good order too.
    const auto signals = std::make_shared<boost::asio::signal_set>(*AsioContext, SIGINT, SIGTERM);
    struct sigaction hangUp{};
    if (sigaction(SIGHUP, nullptr, &hangUp) == 0 && hangUp.sa_handler == SIG_DFL) // it isn't to outlive its terminal
        signals->add(SIGHUP);
    signals->async_wait([this, signals](boost::system::error_code, int) { Stop(); });
}

EventLoop::~EventLoop() = default;

void EventLoop::After(Milliseconds delay, std::function<void()> action)
{
    const auto timer = std::make_shared<boost::asio::steady_timer>(*AsioContext, delay);
    timer->async_wait([timer, action = std::move(action)](boost::system::error_code) { action(); });
}

void EventLoop::Run()
{
    AsioContext->restart();
    while (!AsioContext->stopped()) {
        try {
            AsioContext->run();
        } catch (const std::exception& error) {
            Orbis::Console::Error(error.what());
        }
    }
}

void EventLoop::Stop()
{
    AsioContext->stop();
}

} // namespace Kwex::Backend
