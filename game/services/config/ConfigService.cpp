/*
 * Fetches the configuration from the backend, turns the wire record into the domain object and
 * keeps it; a failed call leaves the earlier one in place.
 */
#include "game/services/config/ConfigService.h"

#include "framework/settings/Settings.h"
#include "game/services/Answers.h"
#include "game/wire/config/Config.h"

namespace Kwex::Valdor {

Task<ServiceResponse> ConfigService::LoadConfig()
{
    // Sent without a token, so it doesn't depend on a login.
    const auto response = co_await ApiCaller->Call<Wire::Config>(EndPoints::Config_Get, Tamber::WithToken::No);
    if (response.Ok)
        Loaded = response.Record->ToDomain(TamberSettings->ContactEmail);
    co_return response;
}

} // namespace Kwex::Valdor
