#pragma once
#include "engine/objects/SceneObject.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

enum class SpreadType { Center, RectArea, Circle };
void Describe(TypeBuilder<SpreadType>& type);

/// How icons scatter around an object, in the plane of its rectangle. Without a rectangle they all get its position.
struct SpreadSetup {
    static void Describe(TypeBuilder<SpreadSetup>& type);

    /// Random places in the world that keep apart where they can. `scale` is the world length of a canvas unit.
    std::vector<Vector3> GetPositionList(int count, const SceneObject& object, float scale) const;

    Tamber::SpreadType SpreadType = Tamber::SpreadType::Center;

    // Of RectArea: shares of the rectangle.
    float MinAreaX = 0;
    float MaxAreaX = 1;
    float MinAreaY = 0;
    float MaxAreaY = 1;

    // Of Circle: canvas units, and degrees counter-clockwise from the right.
    float InnerRadius = 0;
    float OuterRadius = 1;
    float AngleSlice = 360;
    float AngleOffset = 0;

private:
    Vector3 GetPositionSpread(const SceneObject& object, float scale, const std::vector<Vector3>& taken) const;
    Vector3 GetPositionBySpreadType(const SceneObject& object, float scale) const;
};

} // namespace Kwex::Tamber
