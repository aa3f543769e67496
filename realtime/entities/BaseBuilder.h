#pragma once
#include "realtime/entities/BaseEcs.h"

namespace Kwex::Realtime {

/// Puts entities of one kind together, for whichever systems need them: `GetBuilder<CoinBuilder>()->Build(place)`.
class BaseBuilder : public BaseEcs {
protected:
    Entity& NewEntity() const { return Registry().NewEntity(); }
};

} // namespace Kwex::Realtime
