#include "realtime/transport/UdpSocket.h"

#include "engine/base/Require.h"

#include <arpa/inet.h>
#include <sys/eventfd.h>
#include <sys/socket.h>

#include <poll.h>
#include <system_error>
#include <unistd.h>

namespace Kwex::Realtime {

namespace {

SocketError SocketErrorOf(int systemError)
{
    switch (systemError) {
    case ENETDOWN:
        return SocketError::NetworkDown;
    case ENETUNREACH:
        return SocketError::NetworkUnreachable;
    case ECONNRESET:
    case ECONNREFUSED:
        return SocketError::ConnectionReset;
    default:
        return SocketError::Unknown;
    }
}

sockaddr_in SystemAddressOf(Endpoint endpoint)
{
    return {.sin_family = AF_INET, .sin_port = htons(endpoint.Port), .sin_addr = {htonl(endpoint.Address)}};
}

} // namespace

Endpoint Endpoint::Parse(const std::string& ipAddress, int port)
{
    in_addr address{};
    if (inet_pton(AF_INET, Orbis::Require::NotEmpty(ipAddress, "ipAddress").c_str(), &address) != 1)
        throw Orbis::FormatError("The argument \"ipAddress\" is no numeric IPv4 address.");
    if (port <= 0 || !std::in_range<std::uint16_t>(port))
        Orbis::Require::ThrowOutOfRange("port");
    return {ntohl(address.s_addr), static_cast<std::uint16_t>(port)};
}

SocketException::SocketException(int systemError)
    : Error(std::system_category().message(systemError)), Code(SocketErrorOf(systemError))
{
}

UdpSocket::UdpSocket() : Descriptor(socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, 0)), Wake(eventfd(0, EFD_CLOEXEC))
{
    const sockaddr_in anywhere = SystemAddressOf({});
    if (Descriptor < 0 || Wake < 0 || bind(Descriptor, reinterpret_cast<const sockaddr*>(&anywhere), sizeof anywhere) != 0) {
        const int reason = errno;
        close(Descriptor);
        close(Wake);
        throw SocketException(reason);
    }
}

UdpSocket::~UdpSocket()
{
    close(Descriptor);
    close(Wake);
}

std::uint16_t UdpSocket::LocalPort() const
{
    sockaddr_in own{};
    socklen_t size = sizeof own;
    getsockname(Descriptor, reinterpret_cast<sockaddr*>(&own), &size);
    return ntohs(own.sin_port);
}

void UdpSocket::Send(ByteView datagram, Endpoint to) const
{
    const sockaddr_in address = SystemAddressOf(to);
    while (!IsClosed) {
        if (sendto(Descriptor, datagram.data(), datagram.size(), 0, reinterpret_cast<const sockaddr*>(&address), sizeof address)
            >= 0)
            return;
        if (errno != EINTR)
            throw SocketException(errno);
    }
}

UdpSocket::Arrival UdpSocket::Receive(std::span<std::uint8_t> room) const
{
    while (!IsClosed) {
        sockaddr_in sender{};
        socklen_t size = sizeof sender;
        const ssize_t length = recvfrom(
            Descriptor, room.data(), room.size(), MSG_DONTWAIT | MSG_TRUNC, reinterpret_cast<sockaddr*>(&sender), &size);
        if (length >= 0)
            return {{ntohl(sender.sin_addr.s_addr), ntohs(sender.sin_port)}, static_cast<std::size_t>(length)};
        if (errno != EAGAIN && errno != EINTR)
            throw SocketException(errno);
        std::array<pollfd, 2> awaited{{{Descriptor, POLLIN, 0}, {Wake, POLLIN, 0}}};
        poll(awaited.data(), awaited.size(), -1);
    }
    throw SocketException(ECANCELED);
}

void UdpSocket::Close()
{
    IsClosed = true;
    eventfd_write(Wake, 1);
}

} // namespace Kwex::Realtime
