#include "framework/services/ServiceSupportCode.h"

#include "framework/api/ApiResponse.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

static std::string ReasonOf(const HttpSupportCode& code)
{
    return code.HasError() ? fmt::format("{}: {}", code.UriCode.Uri, code.Error) : "";
}

Ref<ServiceSupportCode> ServiceSupportCode::Create(
    std::string endPointCode, std::optional<int> httpStatus, bool exceptionDigit, bool hasInternet)
{
    const auto made = MakeRef<ServiceSupportCode>();
    made->EndPointCode = std::move(endPointCode);
    made->HasInternet = hasInternet;
    made->HttpStatus = httpStatus;
    made->Outcome = fmt::format("{}-{:d}-{:d}", httpStatus ? fmt::format("{:03}", *httpStatus) : "", exceptionDigit, hasInternet);
    return made;
}

Ref<const ServiceSupportCode> ServiceSupportCode::CreateFromApi(const ApiSupportCode& apiSupportCode)
{
    const bool hasException = apiSupportCode.ApiException != nullptr;
    const auto made = Create(
        apiSupportCode.ApiEndPointCode.Code(), apiSupportCode.HttpStatusCode, !hasException, apiSupportCode.HasInternet());
    made->HasException = hasException;
    made->Exception = apiSupportCode.ApiException;
    made->Details = apiSupportCode.ToString();
    made->Reason = hasException ? fmt::format("{}: {}", apiSupportCode.UriCode.Uri, MessageOf(apiSupportCode.ApiException))
                                : ReasonOf(apiSupportCode);
    return made;
}

Ref<const ServiceSupportCode> ServiceSupportCode::CreateFromHttp(const HttpSupportCode& httpSupportCode)
{
    const auto made = Create(httpSupportCode.UriCode.Code, httpSupportCode.HttpStatusCode, false, httpSupportCode.HasInternet());
    made->Details = httpSupportCode.ToString();
    made->Reason = ReasonOf(httpSupportCode);
    return made;
}

Ref<const ServiceSupportCode> ServiceSupportCode::CreateRaw(
    ServiceCode code, bool hasInternet, bool hasException, std::optional<int> httpStatus, std::exception_ptr exception)
{
    const auto made = Create(code.Code(), httpStatus, hasException, hasInternet);
    made->HasException = hasException;
    made->Reason = exception ? MessageOf(exception) : "";
    made->Exception = std::move(exception);
    return made;
}

Ref<const ServiceSupportCode> ServiceSupportCode::CreateEmpty(ServiceCode code)
{
    const auto made = MakeRef<ServiceSupportCode>();
    made->EndPointCode = code.Code();
    made->Details = "EMPTYSUPPORTCODE\nEndPoint: " + made->EndPointCode;
    return made;
}

} // namespace Kwex::Tamber
