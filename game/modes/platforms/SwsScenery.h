#pragma once
#include "engine/base/LayerMask.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class NavigationGraph;
}

// What keeps up with the liquid.

namespace Kwex::Valdor {

/// This frame's place on a critically damped way to the goal.
Vector3 GlideTowards(Vector3 place, Vector3 goal, Vector3& velocity, float smoothTime);

/// Makes an endless wall of two children: one that falls an increment behind the reference jumps two ahead.
class ObjectScrolling final : public Component {
public:
    static void Describe(TypeBuilder<ObjectScrolling>& type);

    ObjectRef<SceneObject> Reference;

private:
    void OnUpdate() override;

    Vector3 ScrollIncrement{0, 48.6f, 0};
};

/// Keeps to its target's height, and goes when that is gone.
class SwsLiquidHeightFollower final : public Component {
public:
    static void Describe(TypeBuilder<SwsLiquidHeightFollower>& type);

    ObjectRef<SceneObject> Target;

private:
    void OnUpdate() override;

    bool HadTarget = false; // one in the environment gets it only when the scene has loaded
};

/// Bobs on the liquid.
class SwsFloaintSheep final : public Component {
public:
    static void Describe(TypeBuilder<SwsFloaintSheep>& type);

private:
    void OnStarted() override;
    void OnUpdate() override;

    LayerMask WaterLayer;
    float Phase = 0;
    Vector3 Velocity{0};
};

/// Keeps the box that the bots' graph scans at its own height.
class AStarHeightUpdate final : public Component {
public:
    static void Describe(TypeBuilder<AStarHeightUpdate>& type);

private:
    void OnUpdate() override;

    ObjectRef<NavigationGraph> Graph;
    float Offset = 0;
};

} // namespace Kwex::Valdor
