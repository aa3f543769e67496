#pragma once
#include "engine/base/Shared.h"
#include "framework/http/HttpResponse.h"

#include <atomic>
#include <cstdint>

namespace Kwex::Tamber {

/// One request on its way through the HttpTransport.
struct KwexWebRequest final : Shared {
    // Set before it is sent.
    std::string Uri;
    HttpHeaders Headers;
    std::optional<std::string> Upload; // makes it a POST
    std::string TrustedAuthority;
    std::size_t LargestBody = 0;

    // Any thread may read these meanwhile.
    std::atomic<std::uint64_t> BytesReceived = 0; // headers too
    std::atomic<float> Fraction = 0;              // stays 0 for a body of unknown length
    std::atomic<bool> IsAborted = false;

    // The transport's own until the request has ended.
    HttpResponse Response;
    std::string Body;
};

} // namespace Kwex::Tamber
