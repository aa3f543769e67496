#pragma once
#include "realtime/hub/HubAddress.h"
#include "realtime/hub/HubNegotiation.h"
#include "realtime/hub/HubOptions.h"

#include <boost/asio/any_io_executor.hpp>
#include <boost/asio/awaitable.hpp>

#include <memory>

namespace Kwex::Realtime {

/// The way to the hub: verified TLS, the negotiation, and the WebSocket that carries text both ways. Each step throws where it
/// fails.
class HubStream {
public:
    template <class T = void>
    using Awaitable = boost::asio::awaitable<T>;

    /// The options must outlive it.
    HubStream(const HubOptions& options, const boost::asio::any_io_executor& executor);
    ~HubStream();

    /// Comes first. Returns the id that the server gave the connection.
    Awaitable<std::string> Open();

    /// Some of what the server sends: how much of the buffer it fills.
    Awaitable<std::size_t> Read(std::string& buffer);

    /// One text at a time, which must stay where it is meanwhile.
    Awaitable<std::size_t> Write(const std::string& text);

    /// Without waiting for an answer.
    void SayGoodbye();

    /// Makes all that still waits fail: it owns the stream in turn, so that neither would ever be freed.
    void Cut();

private:
    struct Layers;

    void SetUpTrust();
    Awaitable<> Connect();
    Awaitable<HubNegotiation> Negotiate();
    Awaitable<> Upgrade(std::string target);

    const HubOptions& Options;
    const boost::asio::any_io_executor Executor;
    HubAddress Address;
    const std::unique_ptr<Layers> Way;
};

} // namespace Kwex::Realtime
