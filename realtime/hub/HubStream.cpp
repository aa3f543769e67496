/*
 * Builds the way to the hub in layers, TCP, then TLS, then WebSocket, and carries text over it.
 * Open sets up trust, connects, negotiates by an HTTP POST on the TLS layer, and then upgrades
 * that connection, or a fresh one where the server won't keep the first. Reading, writing and the
 * goodbye need an Open that has succeeded, while Cut also works where no socket was ever made.
 */
#include "realtime/hub/HubStream.h"

#include "realtime/hub/BurstSocket.h"
#include "realtime/hub/HubError.h"
#include "realtime/protocol/Liveness.h"

#include <boost/asio/connect.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <fmt/format.h>

#include <future>
#include <thread>
#include <utility> // Asio's coroutines use std::exchange without it

// The only file of the client that sees Beast, which is slow to compile.
namespace Kwex::Realtime {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;

using asio::use_awaitable;
using asio::ip::tcp;

// A longer body makes the read fail, so a server cannot make the client buffer without bound.
static constexpr std::size_t LongestNegotiation = 64 * 1024;

// True for an IP address in text form, false for a name. The error code is used as the answer, so
// a name does not throw.
static bool IsNumeric(const std::string& host)
{
    beast::error_code isName;
    asio::ip::make_address(host, isName);
    return !isName;
}

/// The system's look-up cannot be called off, and Asio's resolver would make whoever ends the socket wait for it. So it runs
/// on a thread that shares nothing and is left to itself.
static asio::awaitable<tcp::resolver::results_type> LookUp(HubAddress address)
{
    // The address is captured by value because the thread may outlive the stream. The task carries
    // the result or the exception into the future, whose destructor does not wait for it.
    std::packaged_task lookUp([address] {
        asio::io_context unused;
        return tcp::resolver(unused).resolve(address.Host, address.Port);
    });
    auto found = lookUp.get_future();
    // A numeric host needs no name look-up, so resolving it on the spot does not hold up the loop.
    if (IsNumeric(address.Host))
        lookUp();
    else
        std::thread(std::move(lookUp)).detach();

    asio::steady_timer pause(co_await asio::this_coro::executor);
    // Asks every 2 milliseconds instead of blocking, so the loop can go on with other work, such
    // as leaving. The get below rethrows what the look-up threw.
    while (found.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
        pause.expires_after(std::chrono::milliseconds(2));
        co_await pause.async_wait(use_awaitable);
    }
    co_return found.get();
}

static void AddHeaders(http::fields& fields, const HubOptions& options)
{
    for (const auto& [name, value] : options.Headers)
        fields.set(name, value);
}

// The socket is optional because Connect makes it, and may make it anew. It is destroyed before
// the TLS context it was built from.
struct HubStream::Layers {
    asio::ssl::context Tls{asio::ssl::context::tls_client};
    std::optional<beast::websocket::stream<asio::ssl::stream<BurstSocket>, /*deflate*/ false>> Socket;
};

HubStream::HubStream(const HubOptions& options, const asio::any_io_executor& executor)
    : Options(options), Executor(executor), Way(std::make_unique<Layers>())
{
}

HubStream::~HubStream() = default;

asio::awaitable<std::string> HubStream::Open()
{
    Address = HubAddress::Parse(Options.Url);
    // Must precede Connect: a TLS stream takes over the context's settings when it is created.
    SetUpTrust();
    co_await Connect();
    const HubNegotiation negotiation = co_await Negotiate();
    co_await Upgrade(Address.Path + negotiation.Query);
    co_return negotiation.ConnectionId;
}

void HubStream::SetUpTrust()
{
    asio::ssl::context& tls = Way->Tls;
    SSL_CTX_set_min_proto_version(tls.native_handle(), TLS1_2_VERSION);
    tls.set_verify_mode(asio::ssl::verify_peer);
    if (Options.TrustedAuthority.empty()) {
        tls.set_default_verify_paths();
        return;
    }
    // This file is read at once, and a failure throws. The system's directory is searched later,
    // when an issuer is looked up.
    tls.load_verify_file(Options.TrustedAuthority);
    SSL_CTX_set_default_verify_dir(tls.native_handle());
}

asio::awaitable<void> HubStream::Connect()
{
    // Emplacing destroys any earlier connection, which lets Negotiate call this a second time.
    auto& secure = Way->Socket.emplace(Executor, Way->Tls).next_layer();
    // Checking the chain alone would accept a valid certificate issued for another host; this ties
    // it to the name.
    if (SSL_set1_host(secure.native_handle(), Address.Host.c_str()) != 1)
        throw HubError("The hub's host cannot be verified.");
    // The server name extension of TLS allows host names but not IP addresses.
    if (!IsNumeric(Address.Host))
        SSL_set_tlsext_host_name(secure.native_handle(), Address.Host.c_str());

    const auto endpoints = co_await LookUp(Address);
    co_await asio::async_connect(secure.next_layer(), endpoints, use_awaitable);
    // Small frames such as pings leave at once instead of being held back to be merged with later
    // data.
    secure.next_layer().set_option(tcp::no_delay(true));
    EndWhenUnreachable(secure.next_layer().native_handle());
    co_await secure.async_handshake(asio::ssl::stream_base::client, use_awaitable);
}

/// Leaves a connection open for the WebSocket: the same one where the server allows, which saves a TLS handshake.
asio::awaitable<HubNegotiation> HubStream::Negotiate()
{
    // The 11 means HTTP/1.1, where a connection persists unless one side says otherwise, so the
    // upgrade can reuse it.
    http::request<http::empty_body> request(http::verb::post, Address.Path + "/negotiate?negotiateVersion=1", 11);
    request.set(http::field::host, Address.Authority());
    request.content_length(0);
    AddHeaders(request, Options);
    co_await http::async_write(Way->Socket->next_layer(), request, use_awaitable);

    beast::flat_buffer buffer;
    http::response_parser<http::string_body> answer;
    answer.body_limit(LongestNegotiation);
    co_await http::async_read(Way->Socket->next_layer(), buffer, answer, use_awaitable);
    if (answer.get().result() != http::status::ok)
        throw HubError(fmt::format("The server answered the negotiation with status {}.", answer.get().result_int()));

    const HubNegotiation negotiation = HubNegotiation::Read(answer.get().body());
    if (!answer.keep_alive())
        co_await Connect();
    co_return negotiation;
}

asio::awaitable<void> HubStream::Upgrade(std::string target)
{
    Way->Socket->set_option(
        beast::websocket::stream_base::decorator([this](http::fields& request) { AddHeaders(request, Options); }));
    const std::string host = Address.Authority();
    // A request target must start with a slash: an empty path with the query "?id=a" becomes
    // "/?id=a".
    co_await Way->Socket->async_handshake(host, target.starts_with('/') ? target : '/' + target, use_awaitable);
}

// Returns as soon as some bytes are there, so one message may take several reads. Beast also
// handles the server's control frames during a read, so one should be pending while the connection
// lives.
asio::awaitable<std::size_t> HubStream::Read(std::string& buffer)
{
    return Way->Socket->async_read_some(asio::buffer(buffer), use_awaitable);
}

asio::awaitable<std::size_t> HubStream::Write(const std::string& text)
{
    return Way->Socket->async_write(asio::buffer(text), use_awaitable);
}

void HubStream::SayGoodbye()
{
    // The empty handler drops the result, since nothing is left to do if the close fails.
    Way->Socket->async_close(beast::websocket::close_code::normal, [](beast::error_code) {});
}

void HubStream::Cut()
{
    beast::error_code ignored;
    // There is no socket yet where Open failed before it reached Connect.
    if (Way->Socket)
        beast::get_lowest_layer(*Way->Socket).close(ignored);
}

} // namespace Kwex::Realtime
