#pragma once
#include "framework/http/IHttpCaller.h"
#include "framework/threads/WorkScope.h"

namespace Kwex::Tamber {

struct KwexWebRequest;

struct HttpOptions {
    /// A PEM file of an authority to trust besides the system's, or empty.
    std::string TrustedAuthority;

    /// What servers are told of the program. Nothing while it is empty.
    std::string UserAgent;

    // A request is given up when nothing arrives for so long, however long it may take in all.
    TimeSpan FirstByteTimeout = TimeSpan::FromSeconds(8);
    TimeSpan BetweenBytesTimeout = TimeSpan::FromSeconds(8);

    std::size_t LargestBody = 32 << 20;
};

class HttpCaller final : public Shared, public IHttpCaller {
public:
    explicit HttpCaller(HttpOptions options = {}, Ref<WorkScope> scope = MakeRef<WorkScope>());

    Task<BodyResponse> PostJson(UriCode uri, HttpData data, ProgressReceiver progress = {}) override;
    Task<BodyResponse> GetBytes(UriCode uri, ProgressReceiver progress = {}) override;
    Task<BodyResponse> GetString(UriCode uri, ProgressReceiver progress = {}) override;
    Task<HttpResponseOf<bool>> Get204(UriCode uri) override;

private:
    Task<BodyResponse> Call(UriCode uri, HttpHeaders headers, std::optional<std::string> upload, ProgressReceiver progress);
    Task<> Watch(Ref<KwexWebRequest> request, std::stop_token ended, ProgressReceiver progress);

    HttpOptions Options;
    Ref<WorkScope> Scope;
};

} // namespace Kwex::Tamber
