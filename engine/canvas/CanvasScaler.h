#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Orbis {

enum class ScaleMode { ConstantPixelSize, ScaleWithScreenSize };
void Describe(TypeBuilder<ScaleMode>& type);

enum class ScreenMatchMode {
    MatchWidthOrHeight,
    Expand, // the canvas is never smaller than the reference on either axis
    Shrink  // never larger
};
void Describe(TypeBuilder<ScreenMatchMode>& type);

/// Decides how many pixels a unit of its root canvas takes, so that screens made for one size fit all. The canvas reads the
/// members in every frame, and at once after Apply.
class CanvasScaler : public Component {
public:
    static void Describe(TypeBuilder<CanvasScaler>& type);
    static constexpr float UsualPixelsPerUnit = 100;

    ScaleMode Mode = ScaleMode::ScaleWithScreenSize;
    ScreenMatchMode MatchMode = ScreenMatchMode::Expand;
    Vector2 ReferenceResolution{1280, 720};
    float Match = 0;         // 0 follows the width, 1 the height
    float ConstantScale = 1; // of ConstantPixelSize
    float ReferencePixelsPerUnit = UsualPixelsPerUnit;
    /// Swaps the reference's sides on an upright screen, so that a unit stays the same share of the short side.
    bool TurnsWithScreen = false;

    float FactorFor(Vector2 pixels) const;
    void Apply();

protected:
    void OnEnabled() override;
};

} // namespace Orbis
