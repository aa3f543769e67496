#pragma once
#include "engine/base/Ref.h"
#include "engine/objects/Object.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Whether a listener is a component that has been destroyed: a Ref keeps only its memory.
template <class Listener>
bool IsDestroyed(const Ref<Listener>& listener)
{
    const auto* const object = dynamic_cast<const Object*>(listener.Whole());
    return object && !object->IsAlive();
}

} // namespace Kwex::Tamber
