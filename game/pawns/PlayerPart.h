#pragma once
#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// The component of that kind beside the other body of a touch, if that body is tagged "Player".
template <class T>
ObjectRef<T> PlayerPart(const Touch& touch)
{
    return touch.OtherBody && touch.OtherBody->Owner().Tag == "Player" ? touch.OtherBody->Owner().Find<T>() : nullptr;
}

} // namespace Kwex::Valdor
