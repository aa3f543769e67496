#pragma once
#include "game/domain/config/Config.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class IConfigService : public virtual Tamber::IService {
public:
    /// Null until a load has succeeded.
    virtual Ref<IConfig> Config() const = 0;
    virtual Task<ServiceResponse> LoadConfig() = 0;
};

} // namespace Kwex::Valdor
