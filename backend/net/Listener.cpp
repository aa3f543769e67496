#include "backend/net/Listener.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <fmt/format.h>

namespace Kwex::Backend {

namespace asio = boost::asio;
using asio::ip::tcp;

namespace {

asio::awaitable<void> AcceptForever(tcp::acceptor acceptor, Conversation converse)
{
    for (;;) {
        boost::system::error_code error;
        tcp::socket socket = co_await acceptor.async_accept(asio::redirect_error(asio::use_awaitable, error));
        if (error) {
            // Most likely out of descriptors: trying again at once would spin.
            co_await Pause(Milliseconds(50));
            continue;
        }
        socket.set_option(tcp::no_delay(true), error);
        asio::co_spawn(acceptor.get_executor(), converse(std::move(socket)), asio::detached);
    }
}

} // namespace

int ListenOn(EventLoop& loop, const std::string& host, int port, Conversation converse)
{
    try {
        tcp::acceptor acceptor(loop.Context(), tcp::endpoint(asio::ip::make_address_v4(host), static_cast<std::uint16_t>(port)));
        const int taken = acceptor.local_endpoint().port();
        asio::co_spawn(loop.Context(), AcceptForever(std::move(acceptor), std::move(converse)), asio::detached);
        return taken;
    } catch (const boost::system::system_error& error) {
        throw std::runtime_error(
            fmt::format("Can't listen on {}:{} ({}); choose another --host or --port.", host, port, error.code().message()));
    }
}

asio::awaitable<void> Pause(Milliseconds duration)
{
    asio::steady_timer timer(co_await asio::this_coro::executor, duration);
    co_await timer.async_wait(asio::use_awaitable);
}

} // namespace Kwex::Backend
