#pragma once
#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "game/Valdor.h"

#include <string_view>

namespace Kwex::Valdor {

/// What a pawn's body and its colliders are tagged with, whoever drives it.
inline constexpr std::string_view PawnTag = "Player";

/// The component of that kind beside the other body of a touch, if that body is a pawn's.
template <class T>
ObjectRef<T> PlayerPart(const Touch& touch)
{
    return touch.OtherBody && touch.OtherBody->Owner().Tag == PawnTag ? touch.OtherBody->Owner().Find<T>() : nullptr;
}

} // namespace Kwex::Valdor
