#pragma once
#include "framework/api/BaseCrypto.h"
#include "framework/settings/Settings.h"

namespace Kwex::Valdor {

/// The cipher of the backend's answers, with this deployment's key.
class Crypto final : public Tamber::BaseCrypto {
public:
    /// Throws ArgumentError unless the settings' ResponseKey is a Guid that is not empty.
    explicit Crypto(const Tamber::ITamberSettings& settings)
        : BaseCrypto(Orbis::Guid::Parse(settings.ResponseKey).value_or(Orbis::Guid()))
    {
    }
};

} // namespace Kwex::Valdor
