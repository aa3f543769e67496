#pragma once
#include "framework/services/BaseService.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// Base of the game's services.
class GameService : public Tamber::BaseService, public virtual Tamber::IBootable {
public:
    explicit GameService(const Tamber::ServiceUtils& utils) : BaseService(utils) {}

protected:
    /// Another service. Ask when you need it and don't keep it: services that held each other would outlive a reset.
    template <class T>
    Ref<T> GetService() const
    {
        return ServiceProvider->GetService<T>();
    }
};

} // namespace Kwex::Valdor
