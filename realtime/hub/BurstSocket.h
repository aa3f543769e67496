#pragma once
#include <boost/asio/append.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/post.hpp>
#include <boost/beast/websocket/teardown.hpp>

namespace Kwex::Realtime {

/// TLS reads nothing when it merely wants to be called back. This socket does that through its executor, so that in a BurstLoop
/// the system isn't asked.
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
