/*
 * Names the status enum and the envelope, with their members, for the type description, and turns
 * a support code into text.
 */
#include "framework/api/ApiResponse.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

// A status that joins the enum needs its own line here, or its description will lack it.
void Describe(TypeBuilder<ApiResponseStatus>& type)
{
    type.Name("Kwex.Tamber.Service.Util.Interface.Api.ApiResponseStatus");
    type.Value<ApiResponseStatus::Ok>();
    type.Value<ApiResponseStatus::Error>();
    type.Value<ApiResponseStatus::AuthenticationError>();
    type.Value<ApiResponseStatus::Maintenance>();
    type.Value<ApiResponseStatus::InputError>();
    type.Value<ApiResponseStatus::MustUpdate>();
}

void ApiResponseModel::Describe(TypeBuilder<ApiResponseModel>& type)
{
    type.Name("Kwex.Tamber.Service.Util.Api.ApiResponseModel");
    type.Member("Ok", &ApiResponseModel::Ok);
    type.Member("Status", &ApiResponseModel::Status);
    type.Member("Msg", &ApiResponseModel::Msg);
}

std::string ApiSupportCode::ToString() const
{
    // The HTTP part comes first; a body read without an exception shows as "ApiException: null".
    return fmt::format("{}\nApiEndpoint: {}\nApiException: {}\n", HttpSupportCode::ToString(), ApiEndPointCode.EndPoint,
        ApiException ? MessageOf(ApiException) : "null");
}

} // namespace Kwex::Tamber
