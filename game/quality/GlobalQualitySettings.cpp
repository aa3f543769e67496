/*
 * Keeps the chosen graphics level in the stored settings and applies it to the engine. Init and
 * later changes both go through SetGlobalQuality, which checks, stores, applies and then
 * announces.
 */
#include "game/quality/GlobalQualitySettings.h"

#include "engine/assets/StoredSettings.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Quality.h"
#include "engine/host/Engine.h"

namespace Kwex::Valdor {

// Relies on Low, Mid and High being consecutive: 0 to 2 pass, while -1 and 3 don't.
static bool IsLevel(GlobalQuality quality)
{
    return quality >= GlobalQuality::Low && quality <= GlobalQuality::High;
}

void Describe(TypeBuilder<GlobalQuality>& type)
{
    type.Name("Kwex.Valdor.Quality.GlobalQuality");
    type.Value<GlobalQuality::Low>();
    type.Value<GlobalQuality::Mid>();
    type.Value<GlobalQuality::High>();
}

void GlobalQualitySettings::Describe(TypeBuilder<GlobalQualitySettings>& type)
{
    type.Name("Kwex.Valdor.Quality.GlobalQualitySettings");
}

void GlobalQualitySettings::Init()
{
    const GlobalQuality stored = GetGlobalQuality();
    // An unknown number, say 7, is overwritten with Low, and listeners then get 7 as the old
    // level.
    SetGlobalQuality(IsLevel(stored) ? stored : GlobalQuality::Low);
}

void GlobalQualitySettings::SetGlobalQuality(GlobalQuality quality)
{
    if (!IsLevel(quality))
        throw ArgumentError("The graphics quality is Low, Mid or High.");
    // Read before the store is overwritten, or the event would carry the new level twice.
    const GlobalQuality old = GetGlobalQuality();
    StoredSettings::Current().SetInt(RenderQualityPlayerPref, static_cast<int>(quality));
    Engine::Get<Quality>().SetLevel(static_cast<QualityLevel>(quality));
    Material::Globals().SetKeyword("_MAIN_LIGHT_SHADOWS_CASCADE", true);
    Material::Globals().SetKeyword("_MAIN_LIGHT_SHADOWS", true);
    OnGlobalQualityChanged(old, quality);
}

GlobalQuality GlobalQualitySettings::GetGlobalQuality() const
{
    // The cast is unchecked, so before Init this may be a number outside the enum.
    return static_cast<GlobalQuality>(StoredSettings::Current().GetInt(RenderQualityPlayerPref));
}

GlobalQuality GlobalQualitySettings::GetShownQuality()
{
    return static_cast<GlobalQuality>(Engine::Get<Quality>().Level());
}

float GlobalQualitySettings::GetRenderScale() const
{
    return Engine::Get<Quality>().Preset().RenderScale;
}

} // namespace Kwex::Valdor
