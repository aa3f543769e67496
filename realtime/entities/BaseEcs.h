#pragma once
#include "realtime/entities/EcsRegistry.h"

namespace Kwex::Realtime {

/// What a registry keeps one of each class of: systems and builders.
class BaseEcs : public Orbis::Shared {
protected:
    /// Throws before it is registered, and where it has outlived its registry.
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
