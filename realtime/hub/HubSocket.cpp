/*
 * Runs one connection to the hub on its own thread, with reading, writing and pings as coroutines
 * on a single loop. Calls from the main thread are posted to that loop, so the coroutines share
 * their state without locks, and news travels back through the main queue. The first text sent is
 * the handshake request and the first frame received must answer it; after that, frames pass to
 * the listener and pings begin. An error that escapes a coroutine is reported once, as the reason
 * for the end.
 */
#include "realtime/hub/HubSocket.h"

#include "engine/base/Console.h"
#include "engine/base/SignalStack.h"
#include "engine/tasks/Scheduler.h"
#include "realtime/hub/BurstLoop.h"
#include "realtime/hub/HubError.h"
#include "realtime/hub/HubStream.h"
#include "realtime/protocol/HubFrameSplitter.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>

#include <deque>
#include <thread>
#include <utility> // Asio's coroutines use std::exchange without it

namespace Kwex::Realtime {

namespace asio = boost::asio;

using asio::awaitable;
using Orbis::MessageOf;
using SteadyClock = std::chrono::steady_clock;

namespace {

// A tick is 100 nanoseconds, so ten make a microsecond: 15 seconds are 150,000,000 ticks and
// become 15,000,000 microseconds.
SteadyClock::duration ToDuration(Orbis::TimeSpan span)
{
    return std::chrono::microseconds(span.Ticks / 10);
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
        // Queued before the thread starts, so that the loop finds work on its first turn.
        Spawn(Run());
        Thread = std::thread([this] { Work(); });
    }

    // The order matters. Clearing the listener first silences news that already waits in the main
    // queue, and the join keeps the members alive until the thread has stopped using them.
    ~Session()
    {
        *Listener = nullptr;
        Loop.Post([this] { Leave(); });
        Thread.join();
    }

    void Send(std::string text, std::function<void()> written)
    {
        Loop.Post([this, next = Outgoing{std::move(text), std::move(written)}]() mutable { Enqueue(std::move(next)); });
    }

private:
    struct Outgoing {
        std::string Text;
        std::function<void()> Written;
    };

    void Work()
    {
        const Orbis::SignalStack forCrashReports;
        Loop.Run();
        Loop.Poll(); // the last writes and the goodbye
        Stream.Cut();
        // Closing the socket only queues the failures of what waited on it. This turn delivers
        // them, so that those coroutines unwind while the session still exists.
        Loop.Poll();
    }

    void Leave()
    {
        IsLeaving = true;
        // With texts still queued, WriteOutbox says the goodbye after the last one instead; here
        // it would overtake them.
        if (IsOpen && Outbox.empty())
            Stream.SayGoodbye();
        Loop.Stop();
    }

    /// The first error of any of the session's coroutines ends it.
    void Spawn(awaitable<void> work)
    {
        asio::co_spawn(Loop.Executor(), std::move(work), [this](const std::exception_ptr& error) {
            // A null error means that a coroutine simply finished, as WriteOutbox does whenever
            // the queue runs dry. When a lost link fails both a read and a write, only the first
            // failure gets past the exchange.
            if (!error || std::exchange(HasEnded, true))
                return;
            IsOpen = false;
            Tell([reason = ReasonOf(error)](IListener& listener) { listener.OnEnded(reason); });
        });
    }

    template <class News>
    void Tell(News news)
    {
        // The copied pointer keeps the listener's slot alive after the session is gone. The slot
        // is tested on delivery, not here, because the owner may destroy the socket in between.
        Main.Post([listener = Listener, news = std::move(news)] {
            if (*listener)
                Orbis::Guard([&] { news(**listener); });
        });
    }

    awaitable<void> Run()
    {
        ConnectionId = co_await Stream.Open();
        Enqueue({HubFrame::HandshakeRequest().ToText()});
        co_await ReadFrames();
    }

    awaitable<void> ReadFrames()
    {
        HubFrameSplitter splitter;
        std::string piece(32 * 1024, '\0');
        while (!IsLeaving && !HasEnded) {
            const std::size_t size = co_await Stream.Read(piece);
            // Any bytes count as a sign of life, so a long frame that arrives in pieces does not
            // run into the server timeout.
            LastHeard = SteadyClock::now();
            Loop.LetMoreGather(); // no frame is handled before the engine's next one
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
        // Until the connection is open, a frame is taken as the answer to the handshake. Later
        // pings stop here, since ReadFrames has already noted the time.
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

    // Sleeps until the nearer of two deadlines and works both out again on waking, so traffic in
    // the meantime just moves them. With the default 15 and 30 seconds, last heard at 0 and last
    // sent at 10, it wakes at 25 and pings, then wakes at 30 and gives up if nothing came.
    awaitable<void> KeepAlive()
    {
        asio::steady_timer timer(Loop.Executor());
        while (IsOpen && !IsLeaving) {
            const auto giveUpAt = LastHeard + ToDuration(Options.ServerTimeout);
            if (SteadyClock::now() >= giveUpAt)
                throw HubError("The server has been silent for too long.");
            if (SteadyClock::now() >= LastSent + ToDuration(Options.KeepAliveInterval))
                Enqueue({HubFrame::Ping().ToText()});
            timer.expires_at(std::min(giveUpAt, LastSent + ToDuration(Options.KeepAliveInterval)));
            co_await timer.async_wait(asio::use_awaitable);
        }
    }

    void Enqueue(Outgoing next)
    {
        if (HasEnded)
            return;
        LastSent = SteadyClock::now();
        Outbox.push_back(std::move(next));
        // A size of one means that the queue was empty and no writer runs. Otherwise the running
        // one will reach the new text, which keeps writes to one at a time.
        if (Outbox.size() == 1)
            Spawn(WriteOutbox());
    }

    awaitable<void> WriteOutbox()
    {
        while (!Outbox.empty()) {
            co_await Stream.Write(Outbox.front().Text);
            if (Outbox.front().Written)
                Tell([written = std::move(Outbox.front().Written)](IListener&) { written(); });
            // Removed only after the write: the stream reads the text in place, and a deque's
            // push_back leaves it there. The entry also tells Enqueue that a writer is busy.
            Outbox.pop_front();
        }
        if (IsLeaving && IsOpen)
            Stream.SayGoodbye();
    }

    const HubOptions Options;
    const std::shared_ptr<IListener*> Listener; // what it points to belongs to the main thread, and is null once we are gone
    Orbis::MainQueue& Main = Orbis::Scheduler::Current().Queue;

    BurstLoop Loop;
    // Declared after the options and the loop, which it refers to, and so destroyed before them.
    HubStream Stream{Options, Loop.Executor()};
    std::string ConnectionId;
    std::deque<Outgoing> Outbox; // the first is being written
    // Both times are set before KeepAlive first reads them: LastSent by the handshake request,
    // LastHeard by its answer.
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
    // The frame becomes text on the caller's thread, so it need not outlive the call.
    Running->Send(frame.ToText(), std::move(written));
}

} // namespace Kwex::Realtime
