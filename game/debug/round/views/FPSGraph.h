#pragma once
#include "engine/animation/Gradient.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Label;
class Material;
class RenderTarget;
class Slider;
} // namespace Orbis

namespace Kwex::Valdor {

/// Draws the frame rate into the raw image on its object: each frame's own, and a smoothed one, on a logarithmic scale.
class FPSGraph final : public Component {
public:
    static void Describe(TypeBuilder<FPSGraph>& type);

    /// From 0 to 1, for 0 to 29 and for 30 to 200 frames a second.
    void SetMinFps(float share);
    void SetMaxFps(float share);

private:
    void OnStarted() override;
    void OnUpdate() override;

    Orbis::Gradient Gradient;
    AssetRef<Orbis::Material> Material;
    ObjectRef<Label> FpsText;
    ObjectRef<Label> MinFpsText;
    ObjectRef<Label> MaxFpsText;
    ObjectRef<Slider> MinSlider;
    ObjectRef<Slider> MaxSlider;
    float Speed = 0.5f; // widths a second

    Ref<Orbis::Material> Brush;
    Ref<RenderTarget> Graph;
    Ref<RenderTarget> Buffer;
    float MinFps = 10;
    float MaxFps = 60;
    float MovingFrameRate = 0;
};

} // namespace Kwex::Valdor
