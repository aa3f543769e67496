#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Tamber {
class Kinomator;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// A layer of the garden. It slides as the road is scrolled, and a wave runs through what grows on it.
class LumoRoadLayerView final : public Component {
public:
    static void Describe(TypeBuilder<LumoRoadLayerView>& type);

    /// From 0 at the road's start to 1 at its end.
    void Move(float ratio);

private:
    void OnStarted() override;
    Routine Wave(bool invert);

    float Range = 0; // how far it slides over the whole road
    std::vector<ObjectRef<Kinomator>> KinomatorsInside;
    float CurrentRatio = 0;
    Tween Slide;
};

/// The garden behind the road.
class LumoRoadView final : public Component {
public:
    static void Describe(TypeBuilder<LumoRoadView>& type);

    void MoveLayers(float ratio);
    void Hide(TweenOwner caller, std::function<void()> onHidden);

private:
    std::vector<ObjectRef<LumoRoadLayerView>> Layers;
    ObjectRef<Tamber::Kinomator> Kinomator;
};

} // namespace Kwex::Valdor
