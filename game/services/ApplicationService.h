/*
 * Gives the game its own interface and class for the framework's application service. They add no
 * behaviour: the constructor passes the utilities and the handler on to the base.
 */
#pragma once
#include "framework/services/BaseApplicationService.h"

namespace Kwex::Valdor {

class IApplicationService : public virtual Tamber::IBaseApplicationService {};

class ApplicationService final : public Tamber::BaseApplicationService, public IApplicationService {
public:
    ApplicationService(const Tamber::ServiceUtils& utils, Orbis::Ref<Tamber::IBaseApplicationServiceHandler> handler)
        : BaseApplicationService(utils, std::move(handler))
    {
    }
};

} // namespace Kwex::Valdor
