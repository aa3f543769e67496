#pragma once
#include "engine/base/TimeSpan.h"
#include "framework/http/ServiceCode.h"

#include <exception>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace Kwex::Tamber {

/// Hears how much of a download has come, from 0 to 1. May be empty.
using ProgressReceiver = std::function<void(float)>;

struct HttpHeader {
    std::string Name;
    std::string Value;
};

using HttpHeaders = std::vector<HttpHeader>;

/// By name in any case; null if there is none.
const std::string* FindHeader(const HttpHeaders& headers, std::string_view name);

enum class HttpResult {
    Success = 1,
    ConnectionError,     // nothing came, or not all of it
    ProtocolError,       // an error status
    DataProcessingError, // it came but is of no use: too large, no picture, at an address that is not opened
};

/// What became of a request, or of a read that stands in for one.
struct HttpSupportCode {
    bool IsNetworkError() const { return Result == HttpResult::ConnectionError; }
    bool IsHttpError() const { return Result == HttpResult::ProtocolError; }
    bool HasInternet() const { return !IsNetworkError(); }
    bool HasError() const { return Result != HttpResult::Success; }

    /// Six lines for developers.
    std::string ToString() const;

    Tamber::UriCode UriCode;
    std::optional<int> HttpStatusCode; // 0 where no answer came; absent where nothing was asked, as for a cache hit
    HttpResult Result = HttpResult::Success;
    std::string Error;
    TimeSpan ElapsedTime;
};

template <class T>
struct HttpResponseOf;

struct HttpResponse {
    bool Fail() const { return SupportCode.HasError(); }

    template <class T>
    HttpResponseOf<T> ChangeData(T data) const
    {
        return {*this, std::move(data)};
    }

    HttpSupportCode SupportCode;
    HttpHeaders Headers;
};

template <class T>
struct HttpResponseOf : HttpResponse {
    T Data{};
};

/// Bytes or text; absent after a failure.
using BodyResponse = HttpResponseOf<std::optional<std::string>>;

} // namespace Kwex::Tamber
