#pragma once
#include "engine/tasks/Task.h"
#include "framework/http/HttpData.h"

namespace Kwex::Tamber {

/// The program's one way of talking HTTP. For the main thread. What goes wrong on the way is in the response's support code,
/// never thrown; nothing is retried or logged.
class IHttpCaller {
public:
    virtual ~IHttpCaller() = default;

    virtual Task<BodyResponse> PostJson(UriCode uri, HttpData data, ProgressReceiver progress = {}) = 0;
    virtual Task<BodyResponse> GetBytes(UriCode uri, ProgressReceiver progress = {}) = 0;

    /// The body as valid UTF-8.
    virtual Task<BodyResponse> GetString(UriCode uri, ProgressReceiver progress = {}) = 0;

    /// The data tells whether the status was 204.
    virtual Task<HttpResponseOf<bool>> Get204(UriCode uri) = 0;
};

} // namespace Kwex::Tamber
