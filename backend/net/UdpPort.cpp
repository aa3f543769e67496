#include "backend/net/UdpPort.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/udp.hpp>

namespace Kwex::Backend {

using boost::asio::ip::udp;

struct UdpPort::Socket : std::enable_shared_from_this<Socket> {
    /// Far more than a round's clients send in a tick; a flood must leave the loop time for its other work.
    static constexpr int MostAtOnce = 1024;

    Socket(udp::socket handle, Receiver receiver) : Handle(std::move(handle)), Receive(std::move(receiver)) {}

    void Await()
    {
        const auto arrived = [weak = weak_from_this()](boost::system::error_code error, std::size_t) {
            const auto self = weak.lock();
            if (!self || error == boost::asio::error::operation_aborted)
                return;
            // First, so that a receiver that throws doesn't leave the port deaf.
            self->Await();
            self->Drain();
        };
        // Only a peek: a datagram that the loop had taken but not handed over yet would be hidden from `Drain`.
        Handle.async_receive(boost::asio::buffer(&Peeked, 1), udp::socket::message_peek, arrived);
    }

    void Drain()
    {
        for (int count = 0; count < MostAtOnce; ++count) {
            udp::endpoint from;
            boost::system::error_code error;
            const std::size_t length = Handle.receive_from(boost::asio::buffer(Buffer), from, 0, error);
            if (error)
                return;
            Receive({from.address().to_v4().to_uint(), from.port()}, std::span(Buffer).first(length));
        }
    }

    udp::socket Handle;
    Receiver Receive;
    std::uint8_t Peeked = 0;
    std::array<std::uint8_t, 2048> Buffer{}; ///< A longer datagram is cut, and so no longer as long as it says.
};

UdpPort::UdpPort(EventLoop& loop, const std::string& host, Receiver receiver)
    : Open(
          std::make_shared<Socket>(udp::socket(loop.Context(), {boost::asio::ip::make_address_v4(host), 0}), std::move(receiver)))
{
    Open->Handle.non_blocking(true);
    Open->Await();
}

UdpPort::~UdpPort() = default;

int UdpPort::Number() const
{
    return Open->Handle.local_endpoint().port();
}

void UdpPort::Send(const UdpAddress& to, std::span<const std::uint8_t> datagram)
{
    boost::system::error_code lost;
    const udp::endpoint receiver(boost::asio::ip::address_v4(to.Host), to.Port);
    Open->Handle.send_to(boost::asio::buffer(datagram.data(), datagram.size()), receiver, 0, lost);
}

void UdpPort::Drain()
{
    Open->Drain();
}

} // namespace Kwex::Backend
