#pragma once
#include "framework/motion/core/ObjInfoAndComponents.h"
#include "framework/motion/data/AnimationExtraAttr.h"
#include "framework/motion/data/KinomationSetup.h"

#include <span>

namespace Kwex::Tamber {

/// A step of a preset with what its animator brings to it. Lives within one call.
struct KinomStep {
    /// The first object of that mark, or null.
    ObjInfoAndComponents* FindObject(ObjectType type) const;
    /// The object that the timelines are written for, or null.
    ObjInfoAndComponents* FindObject(const ObjectAnimationData& data) const;

    const KinomationSetup& Setup;
    Ref<AnimationExtraAttr> ExtraAttr; ///< null without targets
    std::span<Tamber::ObjInfoAndComponents> Objects;
    bool UseFirstChildAsMain = false;
};

/// One object's timelines with all that is needed to play them. Lives within one call.
struct AnimAttr {
    int Loops = 1;
    const Tamber::KinomationAttrs& KinomationAttrs;
    const Tamber::ObjectAnimationData& ObjectAnimationData;
    Tamber::ObjInfoAndComponents& ObjInfoAndComponents;
};

} // namespace Kwex::Tamber
