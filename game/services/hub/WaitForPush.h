#pragma once
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// Succeeds when `pushed` ends, and fails when the time is up first; a headless run gives the server that time for real.
/// Cancel `pushed` at shutdown: whoever waits is then freed without going on.
Task<ServiceResponse> WaitForPush(Task<> pushed, TimeSpan timeout, Tamber::ServiceCode code);

} // namespace Kwex::Valdor
