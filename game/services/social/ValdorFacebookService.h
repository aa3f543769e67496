#pragma once
#include "game/services/GameService.h"

namespace Kwex::Valdor {

/// The game only starts Facebook; no flow signs in with it.
class IValdorFacebookService : public virtual Tamber::IService {
public:
    /// Offered again after an error, it skips what is done.
    virtual Task<> Init() = 0;
};

class ValdorFacebookService final : public GameService, public IValdorFacebookService {
public:
    using GameService::GameService;

    Task<> Init() override;
};

} // namespace Kwex::Valdor
