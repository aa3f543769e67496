#include "framework/services/ServiceResponse.h"

#include "framework/api/ApiResponse.h"

namespace Kwex::Tamber {

ServiceResponse::ServiceResponse(
    bool ok, ServiceResponseStatus status, std::string msg, Ref<const Tamber::ServiceSupportCode> supportCode)
    : CallbackResponse(ok, supportCode), Status(status), Msg(std::move(msg)), ServiceSupportCode(std::move(supportCode))
{
}

ServiceResponse::ServiceResponse(const ApiResponse& response)
    : ServiceResponse(response.Ok, static_cast<ServiceResponseStatus>(response.Status), response.Msg,
          ServiceSupportCode::CreateFromApi(response.SupportCode))
{
    IsHandledCentrally = response.IsHandledCentrally;
}

ServiceResponse::ServiceResponse(const HttpResponse& response)
    : ServiceResponse(!response.Fail(), response.Fail() ? ServiceResponseStatus::Error : ServiceResponseStatus::Ok, "",
          ServiceSupportCode::CreateFromHttp(response.SupportCode))
{
}

ServiceResponse ServiceResponse::CreateRawServiceResponse(ServiceCode code, bool ok, ServiceResponseStatus status,
    std::string msg, bool hasInternet, bool hasException, std::optional<int> httpStatus, std::exception_ptr exception)
{
    return {ok, status, std::move(msg),
        ServiceSupportCode::CreateRaw(code, hasInternet, hasException, httpStatus, std::move(exception))};
}

ServiceResponse ServiceResponse::CreateSuccessEmptyServiceResponse(ServiceCode code)
{
    return {true, ServiceResponseStatus::Ok, "", ServiceSupportCode::CreateEmpty(code)};
}

ServiceResponse ServiceResponse::CreateFailEmptyServiceResponse(ServiceCode code)
{
    return {false, ServiceResponseStatus::Error, "", ServiceSupportCode::CreateEmpty(code)};
}

} // namespace Kwex::Tamber
