/*
 * Reads the theme's colours, boxes and texts into maps and answers lookups by name. Colours come
 * first, because boxes and texts may refer to them. A box style such as "button pink" is split
 * into a preset and a colour role; the lookup copies the preset and tints it with the role's
 * tones, mixing a tone where the theme has none. The Find methods return nothing for an unknown
 * name, while Text throws.
 */
#include "engine/canvas/Theme.h"

#include "engine/assets/Assets.h"
#include "engine/host/Engine.h"

namespace Orbis {

namespace {

// How far a mixed tone moves from its colour: towards white, a channel of 0.4 becomes 0.55.
constexpr float ToneShare = 0.25f;

/// "button pink" is the preset "button" in the colour "pink".
std::pair<std::string_view, std::string_view> SplitStyle(std::string_view style)
{
    const std::size_t space = style.find(' ');
    // Without a space the whole style is the preset, as substr takes npos for "to the end". The
    // parts are views into the caller's text and mustn't outlive it.
    return {style.substr(0, space), space == style.npos ? "" : style.substr(space + 1)};
}

} // namespace

Colour TextPreset::ColourOn(std::string_view ground) const
{
    if (Fill)
        return *Fill;
    const Theme& theme = Theme::Current();
    // Only the part before the dot counts: "pink.light" asks for "pink.on", then for "ink", and
    // black is the last resort.
    const std::string_view role = ground.substr(0, ground.find('.'));
    return theme.FindColour(fmt::format("{}.on", role)).value_or(theme.FindColour("ink").value_or(Colour::Black()));
}

Theme::Theme() : File(Assets::Current().Open("theme.json").Text())
{
    // Must come before the boxes and texts, whose ReadColour calls look names up in Colours.
    ReadColours();
    for (const auto& [name, box] : File["boxes"].Members())
        Boxes[name] = ReadBox(box);
    // Set after the loop, so it replaces a box of that name in the file. Having no fill of its
    // own, it takes the colour of the role.
    Boxes["plain"] = {};
    for (const auto& [name, text] : File["text"].Members())
        Texts[name] = ReadText(text);
}

/// Every colour in a file may be a name of the running engine's theme.
[[maybe_unused]] static const Colour::Palette PaletteBefore = Colour::SetPalette(
    [](std::string_view name) { return Engine::Exists() ? Theme::Current().FindColour(name) : std::nullopt; });

const Theme& Theme::Current()
{
    return Engine::Get<Theme>();
}

/// Not by the palette, which would ask for the theme that is only being made.
Colour Theme::ReadColour(const Authored& text) const
{
    // A name is found only once it is in Colours, so while the colours are being read one can
    // refer only to those added before it.
    const std::optional<Colour> colour = text.Text().starts_with('#') ? Colour::Parse(text.Text()) : FindColour(text.Text());
    if (!colour)
        text.Fail("a colour: #RRGGBB, #RRGGBBAA or one that is named above");
    return *colour;
}

void Theme::ReadColours()
{
    // The "base" tone is stored under the bare name: "pink" with base and light becomes "pink" and
    // "pink.light". The "for" entry isn't read as a colour.
    const auto add = [&](const std::string& name, const Authored& tones) {
        for (const auto& [tone, colour] : tones.Members())
            if (tone != "for")
                Colours[tone == "base" ? name : name + "." + tone] = ReadColour(colour);
    };
    for (const std::string_view table : {"colours", "screens"})
        for (const auto& [name, tones] : File[table].Members())
            add(name, tones);
    // A rarity gets its own copies of the tones of the colour it names. All tables share one map,
    // so a later entry replaces an earlier one of the same name.
    for (const auto& [rarity, role] : File["rarity"].Members())
        add(rarity, File["colours"][role.Text()]);
}

Theme::BoxPreset Theme::ReadBox(const Authored& box) const
{
    BoxPreset preset;
    BoxStyle& look = preset.Look;
    look.Radii = Vector4(box["radius"].Number());
    // An "inner" block further down overwrites this offset.
    look.InnerOffset.y = box.Number("lip", 0);
    if (const float light = box.Number("light", 0); light > 0) {
        look.Shine = Shine;
        look.ShineWidth = light;
    }
    if (const auto fill = box.Find("fill")) {
        look.Fill = ReadColour(*fill);
        preset.HasOwnFill = true;
    }
    if (const auto shadow = box.Find("shadow")) {
        look.Shadow = ReadColour((*shadow)["colour"]);
        // The file writes "down" as a positive length and the offset is its negative: 4 becomes
        // -4.
        look.ShadowOffset.y = -(*shadow)["down"].Number();
        look.ShadowSoftness = (*shadow)["blur"].Number();
    }
    if (const auto inner = box.Find("inner")) {
        look.Inner = ReadColour((*inner)["colour"]);
        look.InnerOffset.y = -(*inner)["down"].Number();
        look.InnerSoftness = inner->Number("blur", 0);
    }
    if (const auto outline = box.Find("outline")) {
        look.Outline = ReadColour((*outline)["colour"]);
        look.OutlineWidth = (*outline)["width"].Number();
        look.OutlineOutside = outline->Text("side", "outside") == "outside" ? 1 : 0;
    }
    preset.Role = box.Text("role", preset.Role);
    return preset;
}

TextPreset Theme::ReadText(const Authored& text) const
{
    TextPreset preset;
    preset.Size = text["size"].Number();
    preset.Weight = text["weight"].Integer();
    preset.Line = text.Number("line", 1);
    // The word "on" leaves Fill empty, which makes ColourOn choose by the ground.
    if (const Authored colour = text["colour"]; colour.Text() != "on")
        preset.Fill = ReadColour(colour);
    if (const auto outline = text.Find("outline")) {
        preset.Outline = ReadColour((*outline)["colour"]);
        preset.OutlineWidth = (*outline)["width"].Number();
    }
    if (const auto shadow = text.Find("shadow")) {
        preset.Shadow = ReadColour((*shadow)["colour"]);
        preset.ShadowDown = (*shadow)["down"].Number();
        preset.ShadowBlur = shadow->Number("blur", 0);
    }
    return preset;
}

std::optional<Colour> Theme::FindColour(std::string_view name) const
{
    const auto found = Colours.find(name);
    return found == Colours.end() ? std::nullopt : std::optional(found->second);
}

Colour Theme::Lighter(Colour colour)
{
    // The mix would also pull alpha towards that of white, so the colour's own alpha is put back.
    return Lerp(colour, Colour::White(), ToneShare).WithAlpha(colour.A);
}

Colour Theme::Darker(Colour colour) const
{
    return Lerp(colour, FindColour("night").value_or(Colour::Black()), ToneShare).WithAlpha(colour.A);
}

std::string_view Theme::RoleOf(std::string_view style) const
{
    const auto [name, role] = SplitStyle(style);
    const auto preset = Boxes.find(name);
    // The colour in the style wins, then the preset's role, then "paper". The view points into the
    // given style or into the theme, so it is valid only as long as its source.
    return !role.empty() ? role : preset != Boxes.end() ? std::string_view(preset->second.Role) : "paper";
}

std::optional<BoxStyle> Theme::FindBox(std::string_view style) const
{
    const auto [name, givenRole] = SplitStyle(style);
    const auto preset = Boxes.find(name);
    const std::string_view role = RoleOf(style);
    const std::optional<Colour> base = Colour::Parse(role);
    if (preset == Boxes.end() || !base)
        return std::nullopt;

    // A role written as a # code has no named tones, so its dark and light are mixed from the
    // base.
    const auto tone = [&](std::string_view toneName) { return FindColour(fmt::format("{}.{}", role, toneName)); };
    BoxStyle look = preset->second.Look;
    // A preset's own fill gives way as soon as the style names a colour.
    if (!preset->second.HasOwnFill || !givenRole.empty())
        look.Fill = *base;
    // An inner colour with no alpha counts as not set.
    if (look.Inner.A <= 0 || !givenRole.empty())
        look.Inner = tone("dark").value_or(Darker(*base));
    if (look.Shine > 0) {
        // FillEnd has to take the fill before the light tone replaces it. The reach comes to 2 *
        // 0.62 = 1.24.
        look.FillEnd = look.Fill;
        look.Fill = tone("light").value_or(Lighter(*base));
        look.GradientReach = {0, 2 * LitShare};
    }
    return look;
}

const TextPreset* Theme::FindText(std::string_view name) const
{
    const auto found = Texts.find(name);
    return found == Texts.end() ? nullptr : &found->second;
}

const TextPreset& Theme::Text(std::string_view name) const
{
    const TextPreset* const preset = FindText(name);
    if (!preset)
        throw NotFoundError(fmt::format("The theme has no text \"{}\".", name));
    return *preset;
}

} // namespace Orbis
