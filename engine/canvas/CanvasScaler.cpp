/*
 * Works out from the screen's size how many pixels a canvas unit takes, and has the canvas on the
 * same object fit itself when the scaler is enabled or `Apply` is called.
 */
#include "engine/canvas/CanvasScaler.h"

#include "engine/canvas/Canvas.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

void Describe(TypeBuilder<ScaleMode>& type)
{
    type.Name("Orbis.ScaleMode");
    type.Value<ScaleMode::ConstantPixelSize>();
    type.Value<ScaleMode::ScaleWithScreenSize>();
}

void Describe(TypeBuilder<ScreenMatchMode>& type)
{
    type.Name("Orbis.ScreenMatchMode");
    type.Value<ScreenMatchMode::MatchWidthOrHeight>();
    type.Value<ScreenMatchMode::Expand>();
    type.Value<ScreenMatchMode::Shrink>();
}

void CanvasScaler::Describe(TypeBuilder<CanvasScaler>& type)
{
    type.Name("Orbis.CanvasScaler");
    type.Base<Component>();
    type.Member("Mode", &CanvasScaler::Mode);
    type.Member("MatchMode", &CanvasScaler::MatchMode);
    type.Member("ReferenceResolution", &CanvasScaler::ReferenceResolution);
    type.Member("Match", &CanvasScaler::Match);
    type.Member("ConstantScale", &CanvasScaler::ConstantScale);
    type.Member("ReferencePixelsPerUnit", &CanvasScaler::ReferencePixelsPerUnit);
    type.Member("TurnsWithScreen", &CanvasScaler::TurnsWithScreen);
}
LIST_TYPE(CanvasScaler);

float CanvasScaler::FactorFor(Vector2 pixels) const
{
    if (Mode == ScaleMode::ConstantPixelSize)
        return ConstantScale;
    // Sides of at least one keep the division below from meeting zero.
    Vector2 reference = glm::max(ReferenceResolution, 1.f);
    // On a screen of 720 by 1280 a reference of 1280 by 720 is turned, and the factor is 1.
    if (TurnsWithScreen && (pixels.x < pixels.y) != (reference.x < reference.y))
        std::swap(reference.x, reference.y);
    const Vector2 ratio = pixels / reference;
    // A screen of 1920 by 1440 has ratios of 1.5 and 2 to 1280 by 720. `Expand` takes 1.5, for a
    // canvas of 1280 by 960; `Shrink` takes 2, for 960 by 720.
    if (MatchMode == ScreenMatchMode::Expand)
        return std::min(ratio.x, ratio.y);
    if (MatchMode == ScreenMatchMode::Shrink)
        return std::max(ratio.x, ratio.y);
    // Halfway between double and half must be one, hence the logarithms.
    return std::exp2(glm::mix(std::log2(ratio.x), std::log2(ratio.y), Match));
}

void CanvasScaler::Apply()
{
    if (const ObjectRef<Canvas> canvas = Owner().Find<Canvas>())
        canvas->Fit();
}

void CanvasScaler::OnEnabled()
{
    Apply();
}

} // namespace Orbis
