#pragma once
#include "realtime/entities/BaseEcs.h"

namespace Kwex::Realtime {

/// One step of every tick.
class BaseSystem : public BaseEcs {
public:
    virtual void Update(Orbis::TimeSpan /*dt*/) {}
    virtual void FixedUpdate(Orbis::TimeSpan /*dt*/) {}

    bool Enabled = true;
};

} // namespace Kwex::Realtime
