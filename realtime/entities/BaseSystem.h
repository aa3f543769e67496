#pragma once
#include "realtime/entities/EcsRegistry.h"

namespace Kwex::Realtime {

/// One step of every tick.
class BaseSystem : public Orbis::Shared {
public:
    virtual void Update(Orbis::TimeSpan /*dt*/) {}
    virtual void FixedUpdate(Orbis::TimeSpan /*dt*/) {}

    bool Enabled = true;

protected:
    /// Throws before the system is registered, and where it has outlived its registry.
    EcsRegistry& Registry() const
    {
        if (!Owner)
            Orbis::ThrowNullReference();
        return *Owner;
    }

private:
    friend class EcsRegistry;

    EcsRegistry* Owner = nullptr;
};

} // namespace Kwex::Realtime
