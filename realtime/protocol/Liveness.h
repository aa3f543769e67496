#pragma once
#include <netinet/tcp.h>
#include <sys/socket.h>

namespace Kwex::Realtime {

/// Has the system end a TCP connection once the other side hasn't been reached for ten seconds. Left to itself it tries for a
/// quarter of an hour, also where one side has long had another address.
inline void EndWhenUnreachable(int socket)
{
    const auto set = [socket](int level, int option, int value) { setsockopt(socket, level, option, &value, sizeof value); };
    set(SOL_SOCKET, SO_KEEPALIVE, 1);
    set(IPPROTO_TCP, TCP_KEEPIDLE, 4);
    set(IPPROTO_TCP, TCP_KEEPINTVL, 2);
    set(IPPROTO_TCP, TCP_USER_TIMEOUT, 10'000);
}

} // namespace Kwex::Realtime
