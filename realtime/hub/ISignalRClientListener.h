#pragma once
#include <exception>
#include <string>

namespace Kwex::Realtime {

/// Hears what becomes of a connection that was established: on the main thread, in order with the messages.
class ISignalRClientListener {
public:
    virtual ~ISignalRClientListener() = default;

    /// For good. The error is null after a stop, and where the server gave no reason.
    virtual void OnClientClosed(const std::exception_ptr& error) = 0;
    virtual void OnClientReconnecting(const std::exception_ptr& error) = 0;
    virtual void OnClientReconnected(const std::string& connectionId) = 0;
};

} // namespace Kwex::Realtime
