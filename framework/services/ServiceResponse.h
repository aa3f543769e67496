#pragma once
#include "framework/services/ServiceSupportCode.h"

namespace Kwex::Tamber {

struct ApiResponse;
struct HttpResponse;

/// The values are those of the API's envelope.
enum class ServiceResponseStatus { Ok, Error, AuthenticationError, Maintenance, InputError, MustUpdate };

/// What every operation of a service answers. The outcomes of backend, device and network travel in it, not as errors.
///
///     co_return ServiceResponse(response);
///     co_return ServiceResponseOf(response.Ok ? response.Record->ToDomain() : nullptr, response);
struct ServiceResponse : CallbackResponse {
    /// For results of outside services whose outcome the service has read itself.
    static ServiceResponse CreateRawServiceResponse(ServiceCode code, bool ok, ServiceResponseStatus status, std::string msg,
        bool hasInternet, bool hasException, std::optional<int> httpStatus, std::exception_ptr exception);

    // For outcomes that a service decides without asking anyone.
    static ServiceResponse CreateSuccessEmptyServiceResponse(ServiceCode code);
    static ServiceResponse CreateFailEmptyServiceResponse(ServiceCode code);

    ServiceResponse() = default;
    ServiceResponse(bool ok, ServiceResponseStatus status, std::string msg, Ref<const Tamber::ServiceSupportCode> supportCode);
    ServiceResponse(const ApiResponse& response);
    ServiceResponse(const HttpResponse& response);

    ServiceResponseStatus Status = ServiceResponseStatus::Error;
    std::string Msg; // for the player; mostly empty
    Ref<const Tamber::ServiceSupportCode> ServiceSupportCode;
};

template <class T>
struct ServiceResponseOf : ServiceResponse {
    static ServiceResponseOf CreateSuccessEmptyServiceResponse(T data, ServiceCode code)
    {
        return {std::move(data), ServiceResponse::CreateSuccessEmptyServiceResponse(code)};
    }
    static ServiceResponseOf CreateFailEmptyServiceResponse(T data, ServiceCode code)
    {
        return {std::move(data), ServiceResponse::CreateFailEmptyServiceResponse(code)};
    }

    ServiceResponseOf() = default;

    /// The outcome may be that of an API call, an HTTP request or another service.
    ServiceResponseOf(T data, ServiceResponse outcome) : ServiceResponse(std::move(outcome)), Data(std::move(data)) {}

    T Data{}; // the default after a failure
};

} // namespace Kwex::Tamber
