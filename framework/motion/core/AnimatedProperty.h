#pragma once
#include "engine/animation/Tween.h"
#include "framework/motion/core/ObjInfoAndComponents.h"

namespace Kwex::Tamber {

/// What a timeline drives on one component. Its values are final: nothing here is relative.
struct AnimatedProperty {
    /// Usually one. A colour or a material drives both the image and the sprite renderer, and an anchored position
    /// falls back on the local one. A component that was sought in vain has an entry without a carrier.
    static std::vector<AnimatedProperty> Of(ObjInfoAndComponents& object, const TimelineData& timeline);

    ObjectRef<Object> Carrier;
    std::function<void(const TimelineValue&)> Set;
    /// Empty for what has no values in between, such as a flag: that is set once, at the segment's end.
    std::function<Tween(const TimelineValue& end, float seconds)> TweenTo;
};

} // namespace Kwex::Tamber
