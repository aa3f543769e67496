#pragma once
#include "framework/motion/core/KinomStep.h"

namespace Kwex::Tamber {
class KinomationToTween;
}

/// Turns one object's timelines into values and tweens. A timeline whose component is missing is passed over.
///
/// What "relative" counts from:
///
///                        starting value       end value
///   anchored position    rest + v             rest + v
///   position             rest + v             where it is when the sequence is built + v
///   rotation             rest + v             rest + v
///   scale                rest * v             rest * v
///   fade                 v                    rest * v
///
/// All but the fade multiply v by the step's `TransformScale`. Of one axis of an anchor, the other is that of the rest pose
/// for the start, and that of the moment for the end. Every other value stands for itself.
namespace Kwex::Tamber::KinomationConverter {

void SetInitialState(const AnimAttr& attr);
void SetupKinomation(const KinomationToTween& tweens, const AnimAttr& attr);

} // namespace Kwex::Tamber::KinomationConverter
