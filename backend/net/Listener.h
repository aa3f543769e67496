#pragma once

#include "backend/net/EventLoop.h"

#include <boost/asio/awaitable.hpp>
#include <boost/asio/ip/tcp.hpp>

namespace Kwex::Backend {

using Conversation = std::function<boost::asio::awaitable<void>(boost::asio::ip::tcp::socket)>;

/// Starts a conversation for each connection until the loop ends; one that throws just ends. Gives the port.
int ListenOn(EventLoop& loop, const std::string& host, int port, Conversation converse);

boost::asio::awaitable<void> Pause(Milliseconds duration);

} // namespace Kwex::Backend
