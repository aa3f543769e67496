#pragma once
#include "engine/animation/Tween.h"
#include "engine/base/Rect.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/match/playfield/Movers.h"

namespace Orbis {
class Body;
class Drawable;
class PositionConstraint;
} // namespace Orbis

namespace Kwex::Valdor {

class Vfx;

/// A pillar, with its origin on its top. It is a kinematic body, and rises in the physics step, so it carries who stands on it.
class SwsPlatformController final : public Component, public IMover {
public:
    static void Describe(TypeBuilder<SwsPlatformController>& type);

    void Init(SceneObject& water);
    /// From just under the liquid at `startHeight`, in so many seconds, of which the share `progress` has passed.
    void RisePlatform(float startHeight, float targetHeight, float progress, float duration);

    /// Whether it has them on top, or would take them along; so far beside it counts too.
    bool IsBelow(Vector3 feet, float aside) const;

    Vector3 Position() const;
    /// Where its monsters roam, in x and z.
    Rect MonsterRect() const;

    float TargetHeight = 0; ///< where it stands, or is going

private:
    void OnUpdate() override;

    void PlaceAt(float height);
    Routine Rise(float speed);
    void RunOff();

    float Width = 0;
    float Height = 0; // along z
    float WaterLineSpawnOffset = 0;
    ObjectRef<Orbis::Body> Body;
    ObjectRef<Orbis::PositionConstraint> PositionConstraint; // of the ring of foam
    ObjectRef<SceneObject> Blush;                            // warns that it goes under next
    ObjectRef<Vfx> VfxWater;
    ObjectRef<Drawable> LiquidMesh;
    Vector2 LiquidMaterialUVScrollRange{0};

    RoutineHandle Rising;
    Tween RunningOff;
};

} // namespace Kwex::Valdor
