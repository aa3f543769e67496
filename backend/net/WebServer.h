#pragma once

#include "backend/net/Http.h"

namespace Kwex::Backend {

struct Credentials;

/// HTTPS and secure WebSockets. Its connections live on the loop and end with it.
class WebServer {
public:
    using Handler = std::function<Response(const Request&)>;

    WebServer(EventLoop& loop, const Credentials& credentials, Handler handler);

    /// Gives the port, which is any free one for 0.
    int Listen(const std::string& host, int port);

    struct Shared;

private:
    EventLoop& Loop;
    std::shared_ptr<Shared> State;
};

} // namespace Kwex::Backend
