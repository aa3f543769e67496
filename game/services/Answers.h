#pragma once
#include "framework/api/IApiCaller.h"
#include "game/services/Service.h"
#include "game/services/ValdorServiceEndPointCode.h"

namespace Kwex::Valdor {

using EndPoints = ValdorServiceEndPointCode;

/// The outcome of a call together with its record as the domain has it, which is null after a failure.
template <class Shape>
auto Mapped(const Tamber::ApiResponseOf<Shape>& response)
{
    using Record = decltype(response.Record->ToDomain());
    return ServiceResponseOf<Record>(response.Ok ? response.Record->ToDomain() : Record(), response);
}

/// A success or failure that shows the call's number and nothing else of it. What the application has taken charge of stays so
/// marked, or an error would be shown over the maintenance notice.
inline ServiceResponse BareOutcome(const Tamber::ApiResponse& response, Tamber::ServiceCode code)
{
    ServiceResponse outcome = response.Ok ? ServiceResponse::CreateSuccessEmptyServiceResponse(code)
                                          : ServiceResponse::CreateFailEmptyServiceResponse(code);
    outcome.IsHandledCentrally = response.IsHandledCentrally;
    return outcome;
}

} // namespace Kwex::Valdor
