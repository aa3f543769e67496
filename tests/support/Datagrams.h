#pragma once
#include "engine/base/Text.h"
#include "realtime/transport/UdpSocket.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Kwex::Realtime {

// For tests that write and read datagrams by hand: "07 00 03 02 00 00 00". Text may stand in single quotes, without its count.

inline std::vector<std::uint8_t> FromHex(std::string_view text)
{
    std::vector<std::uint8_t> bytes;
    bool isQuoted = false;
    for (std::size_t place = 0; place < text.size(); place++) {
        if (text[place] == '\'')
            isQuoted = !isQuoted;
        else if (isQuoted)
            bytes.push_back(static_cast<std::uint8_t>(text[place]));
        else if (text[place] != ' ')
            bytes.push_back(static_cast<std::uint8_t>(std::stoi(std::string(text.substr(place++, 2)), nullptr, 16)));
    }
    return bytes;
}

inline std::string ToHex(ByteView bytes)
{
    return fmt::format("{:02X}", fmt::join(bytes, " "));
}

/// A server on this machine that says only what a test tells it to.
class HandServer {
public:
    HandServer() = default;
    ~HandServer() { Socket.Close(); }

    int Port() const { return Socket.LocalPort(); }

    /// Whoever was heard last.
    Endpoint Client()
    {
        const std::lock_guard lock(Mutex);
        return LastSender;
    }

    void Send(std::string_view datagram) { SendBytes(FromHex(datagram)); }
    void SendBytes(ByteView datagram) { Socket.Send(datagram, Client()); }

    /// Puts the header of an unreliable datagram before it.
    void SendPayload(std::string_view payload)
    {
        const std::size_t length = FromHex(payload).size() + 3;
        Send(fmt::format("{:02X} {:02X} 01 {}", length % 256, length / 256, payload));
    }

    /// The next datagram, or "" where none comes in time.
    std::string Hear(std::chrono::milliseconds patience = std::chrono::seconds(20))
    {
        std::unique_lock lock(Mutex);
        if (!Arrived.wait_for(lock, patience, [this] { return !Heard.empty(); }))
            return "";
        std::string oldest = std::move(Heard.front());
        Heard.pop_front();
        return oldest;
    }

    /// Long enough for two resends.
    bool HearsNothing() { return Hear(std::chrono::milliseconds(120)).empty(); }

private:
    void Listen()
    {
        std::array<std::uint8_t, 2048> room{};
        try {
            while (true) {
                const UdpSocket::Arrival arrival = Socket.Receive(room);
                const std::lock_guard lock(Mutex);
                LastSender = arrival.Sender;
                Heard.push_back(ToHex(std::span(room).first(std::min(arrival.Length, room.size()))));
                Arrived.notify_all();
            }
        } catch (const SocketException&) { // NOLINT(bugprone-empty-catch): closed
        }
    }

    UdpSocket Socket;
    std::mutex Mutex;
    std::condition_variable Arrived;
    Endpoint LastSender;
    std::deque<std::string> Heard;
    std::jthread Listener{[this] { Listen(); }};
};

} // namespace Kwex::Realtime
