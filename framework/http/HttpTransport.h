#pragma once
#include "engine/host/System.h"
#include "engine/tasks/Task.h"
#include "framework/http/KwexWebRequest.h"

#include <memory>

namespace Kwex::Tamber {

/// Moves all requests of the process on one thread, and keeps connections for the next. It opens http and https only,
/// always verifies the peer, and has no time-out of its own. Services use IHttpCaller.
class HttpTransport final : public System {
public:
    HttpTransport();
    ~HttpTransport() override;

    /// Ends when the request's Response and Body are filled in.
    Task<> Send(Ref<KwexWebRequest> request);

    /// It ends soon after, as a connection error.
    void Abort(KwexWebRequest& request);

    void Stop() override;
    void Count(Census& census) override;

private:
    class Loop;

    std::unique_ptr<Loop> Running;
};

} // namespace Kwex::Tamber
