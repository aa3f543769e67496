#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Which set of animations a model gets.
enum class AnimationMode { Ui = 0, Gameplay = 1 };
void Describe(TypeBuilder<AnimationMode>& type);

} // namespace Kwex::Valdor
