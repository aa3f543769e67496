/*
 * Builds a fresh set of presets by walking the tables of a theme and filing a record under each
 * name it finds. The type of a record decides which config base it lands in, so one name can stand
 * for a solid and a colour at once. `PresetsOf` runs the steps; the helpers only add to the
 * manager they are given and keep nothing themselves.
 */
#include "framework/design/presets/ThemePresets.h"

#include "engine/base/DataReader.h"
#include "engine/canvas/Theme.h"
#include "engine/text/ThemeText.h"

namespace Kwex::Tamber {

namespace {

// The template argument is deduced from the record and picks the base, so passing another record
// type files the preset elsewhere without any other change.
template <class Parameters>
void Add(DsConfigManager& presets, const std::string& name, Parameters parameters)
{
    presets.GetDsConfigBaseByType<Parameters>().Add({.Name = name, .Id = name, .ComponentParameters = std::move(parameters)});
}

// Tones are optional: a name without, say, a ".dark" colour gets no preset for it, and the others
// are still added.
void AddTones(DsConfigManager& presets, const Theme& theme, const std::string& name, std::initializer_list<const char*> tones)
{
    for (const char* const tone : tones)
        if (const std::optional<Colour> colour = theme.FindColour(name + tone))
            Add(presets, name + tone, ColorComponentParameters{.Color1 = *colour});
}

void AddColours(DsConfigManager& presets, const Theme& theme)
{
    for (const std::string_view table : {"colours", "rarity"})
        for (const std::string& name : theme.Numbers()[table].Names()) {
            // The colour itself is required, and `value()` throws without it; Light and Dark may
            // stay empty.
            Add(presets, name,
                ColorComponentParameters{.Color1 = theme.FindColour(name).value(),
                    .Light = theme.FindColour(name + ".light"),
                    .Dark = theme.FindColour(name + ".dark")});
            // Light and dark also become presets of their own, so "mint.light" can be chosen
            // directly besides being part of the record "mint".
            AddTones(presets, theme, name, {".light", ".dark", ".on"});
        }
    for (const std::string& name : theme.Numbers()["screens"].Names()) {
        // A screen's plain name is not looked up as a colour. Both ends of its gradient must
        // exist, or `value()` throws.
        Add(presets, name,
            ColorComponentParameters{.Color1 = theme.FindColour(name + ".bottom").value(),
                .Color2 = theme.FindColour(name + ".top").value(),
                .GetOrientation = Orientation::Vertical});
        AddTones(presets, theme, name, {".top", ".bottom", ".hill"});
    }
    // Takes its values from the defaults of ColorComponentParameters, not from the theme.
    Add(presets, "white", ColorComponentParameters{});
}

void AddSolids(DsConfigManager& presets, const Theme& theme)
{
    Add(presets, "plain", SolidComponentParameters{});
    for (const auto& [name, box] : theme.Numbers()["boxes"].Members()) {
        const BoxStyle look = theme.FindBox(name).value();
        const auto solid = SolidComponentParameters::Of(look);
        Add(presets, name, solid);
        Add(presets, name + ".off", solid.Flattened());
        // Only a box that states a fill itself gets colour presets. The first shares the box's
        // name with the solid above, but sits in the base for colours.
        if (box.Has("fill")) {
            Add(presets, name, ColorComponentParameters{.Color1 = look.Fill});
            // The ".on" colour is read under the box's role but filed under the box's name: if
            // "plate" had the role "mint", "mint.on" would be stored as "plate.on".
            const std::string on = std::string(theme.RoleOf(name)) + ".on";
            Add(presets, name + ".on", ColorComponentParameters{.Color1 = theme.FindColour(on).value()});
        }
    }
}

} // namespace

Ref<DsConfigManager> PresetsOf(const Theme& theme)
{
    const auto presets = MakeRef<DsConfigManager>();
    presets->ConfigDisplayName = "Theme";
    AddColours(*presets, theme);
    AddSolids(*presets, theme);
    for (const std::string& name : theme.Numbers()["text"].Names())
        Add(*presets, name, TextComponentParameters::Of(StyleOf(theme.Text(name)), FontOf(theme.Text(name))));
    // The entry's text serves twice, as the stored id of the sprite and as the reference to the
    // asset.
    for (const auto& [name, key] : theme.Numbers()["images"].Members())
        Add(*presets, name, ImageComponentParameters{.SpriteGuid = key.Text(), .OverrideSprite = AssetRef<Sprite>(key.Text())});
    return presets;
}

} // namespace Kwex::Tamber
