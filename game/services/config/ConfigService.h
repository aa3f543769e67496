/*
 * Keeps the configuration from the last successful load; callers that ask again after a reload get
 * the newer one.
 */
#pragma once
#include "game/services/GameService.h"
#include "game/services/config/IConfigService.h"

namespace Kwex::Valdor {

class ConfigService final : public GameService, public IConfigService {
public:
    using GameService::GameService;

    Ref<IConfig> Config() const override { return Loaded; }
    Task<ServiceResponse> LoadConfig() override;

private:
    Ref<IConfig> Loaded;
};

} // namespace Kwex::Valdor
