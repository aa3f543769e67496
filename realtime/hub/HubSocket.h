#pragma once
#include "realtime/hub/HubOptions.h"
#include "realtime/protocol/HubFrame.h"

#include <functional>
#include <memory>

namespace Kwex::Realtime {

/// One attempt at the hub, on a thread of its own: verified TLS, negotiation, WebSocket, handshake, then frames and pings.
/// Its owner sees the main thread only. The thread never waits for that one, so ending it cannot hang.
class HubSocket {
public:
    /// Called from the main queue, in order, and never after the socket is gone. A call may destroy the socket.
    class IListener {
    public:
        virtual ~IListener() = default;
        virtual void OnOpened(const std::string& connectionId) = 0;
        virtual void OnFrame(const HubFrame& frame) = 0;

        /// The last call; also where it never opened.
        virtual void OnEnded(const std::string& reason) = 0;
    };

    HubSocket(HubOptions options, IListener& listener);
    HubSocket(const HubSocket&) = delete;

    /// Hands the system what was sent and a goodbye, as far as that goes without waiting, and joins the thread.
    ~HubSocket();

    /// After OnOpened. `written` is called like the listener, unless the connection ends first.
    void Send(const HubFrame& frame, std::function<void()> written = {});

private:
    class Session;
    std::unique_ptr<Session> Running;
};

} // namespace Kwex::Realtime
