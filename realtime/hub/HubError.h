#pragma once
#include "engine/base/Errors.h"

namespace Kwex::Realtime {

/// Why a connection to the hub failed or ended, or what the hub answered in place of a result.
class HubError : public Orbis::Error {
public:
    using Error::Error;
};

} // namespace Kwex::Realtime
