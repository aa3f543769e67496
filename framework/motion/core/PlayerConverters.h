#pragma once
#include "framework/motion/core/KinomStep.h"

// What each type of step does: `SetupInitialState` puts things where the step starts from, the others fill its sequence.
// What is missing (an object, an animation, a target) adds nothing. An animation of the wrong class is an error.
namespace Kwex::Tamber {

class KinomationToTween;

namespace PlayerConverterAnimationDataList {
void SetupInitialState(std::span<const ObjectAnimationData> list, const KinomStep& step, bool resetTransformOnInit);
void SetupAnimationByAnimationDataList(
    const KinomationToTween& tweens, std::span<const ObjectAnimationData> list, const KinomStep& step, int loops);
} // namespace PlayerConverterAnimationDataList

namespace PlayerConverterKinomator {
void SetupInitialState(const KinomStep& step, bool resetTransformOnInit);
void SetupKinomation(const KinomationToTween& tweens, const KinomStep& step);
} // namespace PlayerConverterKinomator

/// Moves the first child, by its own size and the step's offset.
namespace PlayerConverterMoveFromBorder {
void SetupInitialState(const KinomStep& step);
void SetupMoveFromBorder(const KinomationToTween& tweens, const KinomStep& step);
} // namespace PlayerConverterMoveFromBorder

namespace PlayerConverterDynamicKinom {
/// How often a second a counter reports.
inline constexpr float FPS = 30;

void SetupInitialState(const KinomStep& step, bool resetTransformOnInit);
void SetupDynamicPosition(const KinomationToTween& tweens, const KinomStep& step);
void SetupDynamicValue(const KinomationToTween& tweens, const KinomStep& step);
} // namespace PlayerConverterDynamicKinom

namespace PlayerConverterCallback {
void SetupAnimator(const KinomationToTween& tweens, const KinomationSetup& setup);
void SetupParticle(const KinomationToTween& tweens, const KinomationSetup& setup);
void SetupCanvasOrder(const KinomationToTween& tweens, const KinomationSetup& setup);
void SetupOrbisEvent(const KinomationToTween& tweens, const KinomationSetup& setup);
} // namespace PlayerConverterCallback

/// Animates from the changer's layout to the step's, which is its current one from this call on. Active flags, nested
/// changers, buttons, groups and fitters stay as they are.
namespace PlayerConverterDsLayoutChanger {
void SetupDsLayoutChanger(const KinomationToTween& tweens, const KinomStep& step);
} // namespace PlayerConverterDsLayoutChanger

} // namespace Kwex::Tamber
