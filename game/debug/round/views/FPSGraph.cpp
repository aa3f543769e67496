/*
 * Draws a running graph of the frame rate with a material and two render targets. OnStarted sizes
 * the targets by the screen, gives one to the raw image and copies the material. OnUpdate smooths
 * the rate, hands the material this frame's numbers, draws Graph through it into Buffer and copies
 * the result back, so each picture builds on the last. The two sliders set the limits of the
 * scale.
 */
#include "game/debug/round/views/FPSGraph.h"

#include "engine/canvas/RawImage.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Screen.h"
#include "engine/text/Label.h"
#include "engine/widgets/Slider.h"

#include <fmt/format.h>

#include <numbers>

namespace Kwex::Valdor {

namespace {

// Adding e keeps the logarithm defined at 0 and makes the scale start at 1: 0 gives 1, 60 gives
// about 4.14 and 200 about 5.31. The limits and both rates must all pass through here to be
// comparable.
float OnGraphScale(float framesPerSecond)
{
    return std::log(framesPerSecond + std::numbers::e_v<float>);
}

// Bakes the gradient into a texture that a shader can sample. The column is i % Width, so both
// rows get the same colours, and the last column is at 511 / 512, just short of the gradient's
// end.
Ref<Texture> TextureOf(const Gradient& gradient)
{
    constexpr int Width = 512;
    constexpr int Height = 2;
    std::vector<Vector4> texels;
    for (int i = 0; i < Width * Height; i++) {
        const Colour colour = gradient.Evaluate(static_cast<float>(i % Width) / Width);
        texels.emplace_back(colour.R, colour.G, colour.B, colour.A);
    }
    Ref<Texture> texture = MakeRef<Texture>(Width, Height, TextureFormat::RgbaHalf);
    texture->Write(texels);
    return texture;
}

} // namespace

void FPSGraph::Describe(TypeBuilder<FPSGraph>& type)
{
    type.Name("Kwex.Valdor.Debug.FPSGraph");
    type.Base<Component>();
    type.Required("Gradient", &FPSGraph::Gradient);
    type.Required("Material", &FPSGraph::Material);
    type.Required("FpsText", &FPSGraph::FpsText);
    type.Required("MinFpsText", &FPSGraph::MinFpsText);
    type.Required("MaxFpsText", &FPSGraph::MaxFpsText);
    type.Required("MinSlider", &FPSGraph::MinSlider);
    type.Required("MaxSlider", &FPSGraph::MaxSlider);
    type.Member("Speed", &FPSGraph::Speed);
}
LIST_TYPE(FPSGraph);

void FPSGraph::OnStarted()
{
    const Vector2 screen = Engine::Get<Screen>().Size();
    // On a screen of 1920 by 1080 this gives 640 by 540. The lower limit of 1 keeps a tiny screen
    // from asking for an empty target.
    const int width = std::max(static_cast<int>(screen.x) / 3, 1);
    const int height = std::max(static_cast<int>(screen.y) / 2, 1);
    Graph = MakeRef<RenderTarget>(width, height, 0);
    Buffer = MakeRef<RenderTarget>(width, height, 0);
    Owner().Find<RawImage>()->SetTexture(Graph);
    // A copy, so that the values set on it stay out of the shared asset.
    Brush = Material->Copy();
    Brush->SetTexture("_GradientTex", TextureOf(Gradient));

    MinSlider->ValueChanged.Subscribe(*this, &FPSGraph::SetMinFps);
    MaxSlider->ValueChanged.Subscribe(*this, &FPSGraph::SetMaxFps);
    // The subscriptions tell only of later moves, so the sliders' present values are applied by
    // hand. They replace the fields' defaults of 10 and 60.
    SetMinFps(MinSlider->Value());
    SetMaxFps(MaxSlider->Value());
}

void FPSGraph::OnUpdate()
{
    constexpr float CatchUpRate = 5;
    const float seconds = Clock::Current().FrameSeconds();
    // This also keeps the division below from dividing by zero.
    if (seconds <= 0) // paused
        return;
    const float rate = 1 / seconds;
    // Closes a share of the gap that depends on time, not on the number of frames: a frame of 0.02
    // seconds has a rate of 50 and a share of 0.1, so 60 moves to 59. The cap at 1 keeps a frame
    // longer than 0.2 seconds from overshooting.
    MovingFrameRate += (rate - MovingFrameRate) * std::min(seconds * CatchUpRate, 1.f);
    FpsText->SetText(fmt::format("FPS: {:.1f}", MovingFrameRate));

    Brush->SetFloat("_delta", seconds * Speed);
    Brush->SetFloat("_min", OnGraphScale(MinFps));
    Brush->SetFloat("_target", OnGraphScale(rate));
    Brush->SetFloat("_smooth", OnGraphScale(MovingFrameRate));
    Brush->SetFloat("_max", OnGraphScale(MaxFps));
    // The material reads the last picture while it draws the new one, so it needs a second target
    // to draw into. The copy then updates what the raw image shows and what the next frame starts
    // from.
    Buffer->Draw(*Graph, *Brush);
    Graph->Copy(*Buffer);
}

void FPSGraph::SetMinFps(float share)
{
    // The highest minimum, 29, lies below the lowest maximum, 30, so the scale keeps some height
    // wherever the sliders stand.
    MinFps = std::lerp(0.f, 29.f, std::clamp(share, 0.f, 1.f));
    MinFpsText->SetText(fmt::format("{:.0f}", MinFps));
}

void FPSGraph::SetMaxFps(float share)
{
    MaxFps = std::lerp(30.f, 200.f, std::clamp(share, 0.f, 1.f));
    MaxFpsText->SetText(fmt::format("{:.0f}", MaxFps));
}

} // namespace Kwex::Valdor
