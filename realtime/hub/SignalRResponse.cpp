/*
 * Turns a hub operation's outcome into the framework's raw service response: success means that no
 * exception is stored.
 */
#include "realtime/hub/SignalRResponse.h"

namespace Kwex::Realtime {

using namespace Tamber;

ServiceResponse SignalRResponse::ToServiceResponse() const
{
    const auto status = Ok() ? ServiceResponseStatus::Ok : ServiceResponseStatus::Error;
    return ServiceResponse::CreateRawServiceResponse(
        Code, Ok(), status, "", /*hasInternet*/ false, Fail(), /*httpStatus*/ 0, Exception);
}

} // namespace Kwex::Realtime
