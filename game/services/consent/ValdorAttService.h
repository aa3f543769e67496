#pragma once
#include "game/services/GameService.h"

namespace Kwex::Valdor {

class IValdorAttService : public virtual Tamber::IService {
public:
    /// Asks for leave to track where the system wants that, and reports the answer.
    virtual Task<> ShowIdfaModalIfNecessary() = 0;
};

class ValdorAttService final : public GameService, public IValdorAttService {
public:
    using GameService::GameService;

    Task<> ShowIdfaModalIfNecessary() override;
};

} // namespace Kwex::Valdor
