#pragma once
#include "engine/objects/SceneObject.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber::KinomUtils {

/// Runs the action in the next frame, unless the object is switched off or destroyed before.
void PlayOnNextFrame(SceneObject& object, std::function<void()> action);

} // namespace Kwex::Tamber::KinomUtils
