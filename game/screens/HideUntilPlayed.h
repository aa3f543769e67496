#pragma once
#include "engine/base/Guid.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// An animator hides its things only when it starts, which is a frame after a freshly loaded screen is first drawn.
inline void HideUntilPlayed(KinomatorBase& animator, KinomationPreset preset = KinomationPreset::Intro)
{
    animator
        .SetupAnimationAsync(
            {.Preset = preset, .AutoPlay = false, .PlayingAnimationGuid = Guid::New(), .CallStartCallback = false})
        .Forget();
}

} // namespace Kwex::Valdor
