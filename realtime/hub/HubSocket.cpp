#include "realtime/hub/HubSocket.h"

#include "engine/base/Console.h"
#include "engine/base/SignalStack.h"
#include "engine/tasks/Scheduler.h"
#include "realtime/hub/BurstSocket.h"
#include "realtime/hub/HubAddress.h"
#include "realtime/hub/HubError.h"
#include "realtime/hub/HubNegotiation.h"
#include "realtime/protocol/HubFrameSplitter.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <fmt/format.h>

#include <deque>
#include <future>
#include <thread>
#include <utility> // Asio's coroutines use std::exchange without it

// The only file of the client that sees Beast, which is slow to compile.
namespace Kwex::Realtime {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;

using asio::awaitable;
using asio::use_awaitable;
using asio::ip::tcp;
using Orbis::MessageOf;
using SteadyClock = std::chrono::steady_clock;

namespace {

constexpr std::size_t LongestNegotiation = 64 * 1024;

SteadyClock::duration ToDuration(Orbis::TimeSpan span)
{
    return std::chrono::microseconds(span.Ticks / 10);
}

bool IsNumeric(const std::string& host)
{
    beast::error_code isName;
    asio::ip::make_address(host, isName);
    return !isName;
}

/// The system's look-up cannot be called off, and Asio's resolver would make whoever ends the socket wait for it. So it runs
/// on a thread that shares nothing and is left to itself.
awaitable<tcp::resolver::results_type> LookUp(HubAddress address)
{
    std::packaged_task lookUp([address] {
        asio::io_context unused;
        return tcp::resolver(unused).resolve(address.Host, address.Port);
    });
    auto found = lookUp.get_future();
    if (IsNumeric(address.Host))
        lookUp();
    else
        std::thread(std::move(lookUp)).detach();

    asio::steady_timer pause(co_await asio::this_coro::executor);
    while (found.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
        pause.expires_after(std::chrono::milliseconds(2));
        co_await pause.async_wait(use_awaitable);
    }
    co_return found.get();
}

std::string ReasonOf(const std::exception_ptr& error)
{
    try {
        std::rethrow_exception(error);
    } catch (const boost::system::system_error& failure) {
        return "The connection to the hub failed: " + failure.code().message(); // what() adds places in Boost's source
    } catch (...) {
        return MessageOf(error);
    }
}

} // namespace

/// Only the constructor, the destructor and Send run on the main thread.
class HubSocket::Session {
public:
    Session(HubOptions options, IListener& listener)
        : Options(std::move(options)), Listener(std::make_shared<IListener*>(&listener))
    {
        Spawn(Run());
        Thread = std::thread([this] { Loop(); });
    }

    ~Session()
    {
        *Listener = nullptr;
        asio::post(Io, [this] { Leave(); });
        Thread.join();
    }

    void Send(std::string text, std::function<void()> written)
    {
        asio::post(Io, [this, next = Outgoing{std::move(text), std::move(written)}]() mutable { Enqueue(std::move(next)); });
    }

private:
    struct Outgoing {
        std::string Text;
        std::function<void()> Written;
    };

    void Loop()
    {
        const Orbis::SignalStack forCrashReports;
        const auto untilLeft = asio::make_work_guard(Io);
        do {
            const auto heardBefore = LastHeard;
            Poll();
            // No frame is handled before the engine's next one, so the rest of a burst may gather: waking costs more than reading.
            if (LastHeard != heardBefore && !IsLeaving)
                std::this_thread::sleep_for(std::chrono::milliseconds(2));
        } while (Io.run_one());
        Io.restart();
        Poll(); // the last writes and the goodbye

        // An operation that waits inside the WebSocket owns it in turn, so that neither would ever be freed: make them fail.
        beast::error_code ignored;
        if (Socket)
            beast::get_lowest_layer(*Socket).close(ignored);
        Poll();
    }

    /// Does all that can be done without waiting.
    void Poll()
    {
        do
            Ready.RunAll();
        while (Io.poll() > 0);
    }

    void Leave()
    {
        IsLeaving = true;
        if (IsOpen && Outbox.empty())
            SayGoodbye();
        Io.stop();
    }

    void SayGoodbye()
    {
        Socket->async_close(beast::websocket::close_code::normal, [](beast::error_code) {});
    }

    /// The first error of any of the session's coroutines ends it.
    void Spawn(awaitable<void> work)
    {
        asio::co_spawn(Executor, std::move(work), [this](const std::exception_ptr& error) {
            if (!error || std::exchange(HasEnded, true))
                return;
            IsOpen = false;
            Tell([reason = ReasonOf(error)](IListener& listener) { listener.OnEnded(reason); });
        });
    }

    template <class News>
    void Tell(News news)
    {
        Main.Post([listener = Listener, news = std::move(news)] {
            if (*listener)
                Orbis::Guard([&] { news(**listener); });
        });
    }

    awaitable<void> Run()
    {
        Address = HubAddress::Parse(Options.Url);
        SetUpTrust();
        co_await Connect();
        const HubNegotiation negotiation = co_await Negotiate();
        co_await Upgrade(Address.Path + negotiation.Query);
        ConnectionId = negotiation.ConnectionId;
        Enqueue({HubFrame::HandshakeRequest().ToText()});
        co_await ReadFrames();
    }

    void SetUpTrust()
    {
        SSL_CTX_set_min_proto_version(Tls.native_handle(), TLS1_2_VERSION);
        Tls.set_verify_mode(asio::ssl::verify_peer);
        if (Options.TrustedAuthority.empty()) {
            Tls.set_default_verify_paths();
            return;
        }
        Tls.load_verify_file(Options.TrustedAuthority);
        SSL_CTX_set_default_verify_dir(Tls.native_handle());
    }

    awaitable<void> Connect()
    {
        auto& secure = Socket.emplace(Executor, Tls).next_layer();
        if (SSL_set1_host(secure.native_handle(), Address.Host.c_str()) != 1)
            throw HubError("The hub's host cannot be verified.");
        if (!IsNumeric(Address.Host))
            SSL_set_tlsext_host_name(secure.native_handle(), Address.Host.c_str());

        const auto endpoints = co_await LookUp(Address);
        co_await asio::async_connect(secure.next_layer(), endpoints, use_awaitable);
        secure.next_layer().set_option(tcp::no_delay(true));
        co_await secure.async_handshake(asio::ssl::stream_base::client, use_awaitable);
    }

    void AddHeaders(http::fields& fields) const
    {
        for (const auto& [name, value] : Options.Headers)
            fields.set(name, value);
    }

    /// Leaves a connection open for the WebSocket: the same one where the server allows, which saves a TLS handshake.
    awaitable<HubNegotiation> Negotiate()
    {
        http::request<http::empty_body> request(http::verb::post, Address.Path + "/negotiate?negotiateVersion=1", 11);
        request.set(http::field::host, Address.Authority());
        request.content_length(0);
        AddHeaders(request);
        co_await http::async_write(Socket->next_layer(), request, use_awaitable);

        beast::flat_buffer buffer;
        http::response_parser<http::string_body> answer;
        answer.body_limit(LongestNegotiation);
        co_await http::async_read(Socket->next_layer(), buffer, answer, use_awaitable);
        if (answer.get().result() != http::status::ok)
            throw HubError(fmt::format("The server answered the negotiation with status {}.", answer.get().result_int()));

        const HubNegotiation negotiation = HubNegotiation::Read(answer.get().body());
        if (!answer.keep_alive())
            co_await Connect();
        co_return negotiation;
    }

    awaitable<void> Upgrade(std::string target)
    {
        Socket->set_option(beast::websocket::stream_base::decorator([this](http::fields& request) { AddHeaders(request); }));
        const std::string host = Address.Authority();
        co_await Socket->async_handshake(host, target.starts_with('/') ? target : '/' + target, use_awaitable);
    }

    awaitable<void> ReadFrames()
    {
        HubFrameSplitter splitter;
        std::string piece(32 * 1024, '\0');
        while (!IsLeaving && !HasEnded) {
            const std::size_t size = co_await Socket->async_read_some(asio::buffer(piece), use_awaitable);
            LastHeard = SteadyClock::now();
            if (!splitter.Append({piece.data(), size}))
                throw HubError("The server sent a frame that is too long.");
            while (const auto text = splitter.Next())
                Take(HubFrame::Parse(*text));
        }
    }

    void Take(std::optional<HubFrame> frame)
    {
        // After a broken frame nobody knows what was lost: a new connection brings the whole state again.
        if (!frame)
            throw HubError("The server sent a malformed frame.");
        if (!IsOpen && !HasEnded)
            Open(*frame);
        else if (frame->Type != HubFrameType::Ping)
            Tell([frame = std::move(*frame)](IListener& listener) { listener.OnFrame(frame); });
    }

    void Open(const HubFrame& handshake)
    {
        if (handshake.Type != HubFrameType::Handshake || handshake.Error)
            throw HubError("The server refused the handshake: " + handshake.Error.value_or("it sent another frame."));
        IsOpen = true;
        Tell([id = ConnectionId](IListener& listener) { listener.OnOpened(id); });
        Spawn(KeepAlive());
    }

    awaitable<void> KeepAlive()
    {
        asio::steady_timer timer(Io);
        while (IsOpen && !IsLeaving) {
            const auto giveUpAt = LastHeard + ToDuration(Options.ServerTimeout);
            if (SteadyClock::now() >= giveUpAt)
                throw HubError("The server has been silent for too long.");
            if (SteadyClock::now() >= LastSent + ToDuration(Options.KeepAliveInterval))
                Enqueue({HubFrame::Ping().ToText()});
            timer.expires_at(std::min(giveUpAt, LastSent + ToDuration(Options.KeepAliveInterval)));
            co_await timer.async_wait(use_awaitable);
        }
    }

    void Enqueue(Outgoing next)
    {
        if (HasEnded)
            return;
        LastSent = SteadyClock::now();
        Outbox.push_back(std::move(next));
        if (Outbox.size() == 1)
            Spawn(WriteOutbox());
    }

    awaitable<void> WriteOutbox()
    {
        while (!Outbox.empty()) {
            co_await Socket->async_write(asio::buffer(Outbox.front().Text), use_awaitable);
            if (Outbox.front().Written)
                Tell([written = std::move(Outbox.front().Written)](IListener&) { written(); });
            Outbox.pop_front();
        }
        if (IsLeaving && IsOpen)
            SayGoodbye();
    }

    const HubOptions Options;
    const std::shared_ptr<IListener*> Listener; // what it points to belongs to the main thread, and is null once we are gone
    Orbis::MainQueue& Main = Orbis::Scheduler::Current().Queue;

    asio::io_context Io{1};
    ReadySteps& Ready = asio::use_service<ReadySteps>(static_cast<asio::execution_context&>(Io));
    const asio::any_io_executor Executor = ReadySteps::Executor{&Ready};
    asio::ssl::context Tls{asio::ssl::context::tls_client};
    std::optional<beast::websocket::stream<asio::ssl::stream<BurstSocket>, /*deflate*/ false>> Socket;
    HubAddress Address;
    std::string ConnectionId;
    std::deque<Outgoing> Outbox; // the first is being written
    SteadyClock::time_point LastHeard;
    SteadyClock::time_point LastSent;
    bool IsOpen = false;
    bool IsLeaving = false;
    bool HasEnded = false;
    std::thread Thread;
};

HubSocket::HubSocket(HubOptions options, IListener& listener) : Running(std::make_unique<Session>(std::move(options), listener))
{
}

HubSocket::~HubSocket() = default;

void HubSocket::Send(const HubFrame& frame, std::function<void()> written)
{
    Running->Send(frame.ToText(), std::move(written));
}

} // namespace Kwex::Realtime
