#pragma once
#include "game/session/Words.h"

namespace Kwex::Valdor {

/// The scene's side of a tick. A mode gets one of the two calls.
class IEcsListener {
public:
    virtual ~IEcsListener() = default;

    /// For each of the server's entities. With `destroy` it is gone after this tick.
    virtual void Sync(Entity& entity, bool destroy) = 0;

    /// Once: the components are fresh.
    virtual void Sync() = 0;
};

} // namespace Kwex::Valdor
