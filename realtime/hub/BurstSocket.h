#pragma once
#include <boost/asio/any_completion_handler.hpp>
#include <boost/asio/append.hpp>
#include <boost/asio/execution_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/post.hpp>
#include <boost/beast/websocket/teardown.hpp>

#include <deque>

// Asio asks the system for events between any two steps of one chain of operations, and TLS and WebSocket take a step for each
// message, also when it has long been received. In a burst those calls cost more than all the reading. These two spare them.
// For HubSocket.cpp alone.
namespace Kwex::Realtime {

/// Steps that need nothing from the system. Whoever runs the context calls RunAll after each of its handlers.
/// A service of the context, because the handlers that end with the context still post steps as they go.
class ReadySteps final : public boost::asio::execution_context::service {
public:
    static inline boost::asio::execution_context::id id;

    struct Executor {
        boost::asio::execution_context& query(boost::asio::execution::context_t) const { return Steps->context(); }
        static constexpr auto query(boost::asio::execution::blocking_t) { return boost::asio::execution::blocking.never; }
        bool operator==(const Executor&) const noexcept = default;

        void execute(auto step) const
        {
            if (!Steps->IsShutDown)
                Steps->Waiting.emplace_back(std::move(step));
        }

        ReadySteps* Steps;
    };

    explicit ReadySteps(boost::asio::execution_context& context) : service(context) {}

    void RunAll()
    {
        while (!Waiting.empty()) {
            auto step = std::move(Waiting.front());
            Waiting.pop_front();
            std::move(step)();
        }
    }

private:
    void shutdown() override
    {
        IsShutDown = true;
        Waiting.clear();
    }

    std::deque<boost::asio::any_completion_handler<void()>> Waiting;
    bool IsShutDown = false;
};

/// TLS reads nothing when it merely wants to be called back. This socket does that through its executor.
class BurstSocket : public boost::asio::ip::tcp::socket {
public:
    using basic_stream_socket::basic_stream_socket;

    template <class Buffers, class Handler>
    void async_read_some(const Buffers& buffers, Handler&& handler)
    {
        if (boost::asio::buffer_size(buffers) > 0)
            basic_stream_socket::async_read_some(buffers, std::forward<Handler>(handler));
        else
            boost::asio::post(
                get_executor(), boost::asio::append(std::forward<Handler>(handler), boost::system::error_code(), std::size_t()));
    }

    /// How Beast ends a connection; it finds this by the socket's exact type.
    template <class Handler>
    friend void async_teardown(boost::beast::role_type role, BurstSocket& socket, Handler&& handler)
    {
        boost::beast::websocket::async_teardown(role, static_cast<basic_stream_socket&>(socket), std::forward<Handler>(handler));
    }
};

} // namespace Kwex::Realtime
