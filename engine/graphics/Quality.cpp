/*
 * Turns a quality level into a preset, shader keywords, a frame cap and a physics step. Setting a
 * level goes through the preset, which is clamped before it is kept, so what others read is within
 * the limits. A forced level is remembered and replaces whatever level is asked for later.
 */
#include "engine/graphics/Quality.h"

#include "engine/graphics/Material.h"
#include "engine/host/Engine.h"

namespace Orbis {

void Describe(TypeBuilder<QualityLevel>& type)
{
    type.Name("Orbis.QualityLevel");
    type.Value("low", QualityLevel::Low);
    type.Value("middle", QualityLevel::Middle);
    type.Value("high", QualityLevel::High);
}

void Describe(TypeBuilder<Shading>& type)
{
    type.Name("Orbis.Shading");
    type.Value<Shading::Plain>();
    type.Value<Shading::Smooth>();
    type.Value<Shading::Fine>();
}

void RenderPreset::Describe(TypeBuilder<RenderPreset>& type)
{
    type.Name("Orbis.RenderPreset");
    type.Member("RenderScale", &RenderPreset::RenderScale);
    type.Member("ShadowSize", &RenderPreset::ShadowSize);
    type.Member("Samples", &RenderPreset::Samples);
    type.Member("Shading", &RenderPreset::Shading);
    type.Member("Detail", &RenderPreset::Detail);
}

RenderPreset RenderPreset::Of(QualityLevel level)
{
    switch (level) {
    // Fields left out keep the defaults of the struct, so Low still has shadows of 1024 and one
    // sample.
    case QualityLevel::Low:
        return {.Shading = Shading::Plain, .Detail = 0.6f};
    case QualityLevel::Middle:
        return {};
    case QualityLevel::High:
        return {.ShadowSize = 2048, .Samples = 4, .Shading = Shading::Fine, .Detail = 1};
    }
    // Reached only by a number cast to the enum that names none of its levels.
    throw ArgumentError("Quality levels go from 0 to 2.");
}

Quality::Quality()
{
    // Not SetLevel, so making the system leaves the engine's physics step as it is.
    ShowLevel(Chosen);
}

void Quality::ShowLevel(QualityLevel level)
{
    // Comes first because an unknown level throws here, before Chosen or a keyword has changed.
    SetPreset(RenderPreset::Of(level));
    Chosen = level;
    Material::Globals().SetKeyword("_QUALITYLEVEL_LOW", level == QualityLevel::Low);
    Material::Globals().SetKeyword("_QUALITYLEVEL_MID", level == QualityLevel::Middle);
    Material::Globals().SetKeyword("_QUALITYLEVEL_HIGH", level == QualityLevel::High);
}

void Quality::SetLevel(QualityLevel level)
{
    ShowLevel(Forced.value_or(level));
    // Asks Chosen and not the argument, as a forced level may have taken its place.
    const bool isHigh = Chosen == QualityLevel::High;
    FrameCap = isHigh ? 60 : 30;
    Engine::Current().PhysicsStep = TimeSpan::FromSeconds(isHigh ? 0.01666 : 0.02); // not 1/60: pawns are tuned to this
}

void Quality::Force(QualityLevel level)
{
    // Must be stored before SetLevel, which would otherwise still prefer an earlier forced level.
    Forced = level;
    SetLevel(level);
}

// Chosen stays as it is, and the next SetLevel replaces this preset. A ShadowSize of 10 becomes
// 64, while 0 or less becomes 0 and keeps shadows off.
void Quality::SetPreset(RenderPreset preset)
{
    // Within what every device can do.
    Present = {std::clamp(preset.RenderScale, 0.1f, 2.0f), preset.ShadowSize > 0 ? std::clamp(preset.ShadowSize, 64, 4096) : 0,
        std::clamp(preset.Samples, 1, 4), preset.Shading, std::clamp(preset.Detail, 0.25f, 2.0f)};
    Material::Globals().SetFloat("_RenderScale", Present.RenderScale);
}

} // namespace Orbis
