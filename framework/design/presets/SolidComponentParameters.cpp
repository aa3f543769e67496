/*
 * Translates the shape of a rounded box between its preset form and the BoxStyle that is drawn,
 * and blends one preset into another. Of and ToLook are the two directions; both turn the vertical
 * offsets of shadows round, because presets count downwards and looks upwards. BlendTowards
 * changes the preset in place through the small Blend overloads, with BlendOptional for parts that
 * can be switched off. The Describe functions register the fields for reading, and ExtraData sums
 * up the radii for lists.
 */
#include "framework/design/presets/SolidComponentParameters.h"

#include "engine/base/DataReader.h"
#include "engine/base/Rounding.h"
#include "engine/canvas/Theme.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

void Blend(float& own, float target, float share)
{
    own += (target - own) * share;
}

void Blend(int& own, int target, float share)
{
    own = NearestInteger(float(own) + float(target - own) * share);
}

// SendToBack and OutlineAlignment have no halfway, so they stay as they are here.
void Blend(OutlineSettings& own, const OutlineSettings& target, float share)
{
    Blend(own.Thickness, target.Thickness, share);
    Blend(own.OffsetX, target.OffsetX, share);
    Blend(own.OffsetY, target.OffsetY, share);
    Blend(own.OutlineAlignmentOffset, target.OutlineAlignmentOffset, share);
}

void Blend(BoxShadowSettings& own, const BoxShadowSettings& target, float share)
{
    Blend(own.OffsetX, target.OffsetX, share);
    Blend(own.OffsetY, target.OffsetY, share);
    Blend(own.Blur, target.Blur, share);
    Blend(own.Opacity, target.Opacity, share);
}

// No thickness, but already on the side of the fill that the given outline has, so that it grows
// in its right place.
OutlineSettings NothingLike(const OutlineSettings& outline)
{
    return {.SendToBack = outline.SendToBack, .OutlineAlignment = outline.OutlineAlignment};
}

BoxShadowSettings NothingLike(const BoxShadowSettings&)
{
    // The opacity has to be named, since its default is 1 and the shadow would start at full
    // strength.
    return {.Opacity = 0};
}

// Blends a part that either side may have switched off; the missing side counts as nothing. An
// outline that is off, towards a thickness of 8 by 0.25, becomes 2; one of 4 towards none becomes
// 3.
template <class Settings>
void BlendOptional(bool& isEnabled, Settings& own, bool isTargetEnabled, const Settings& target, float share)
{
    if (!isEnabled && !isTargetEnabled)
        return;
    // Switches the part on and tells whether it was on before. If not, its settings may hold
    // leftovers that were never shown, so they are replaced before the blend.
    if (!std::exchange(isEnabled, true))
        own = NothingLike(target);
    // A part that fades out stays switched on, even at a share of 1. BlendComponent copies the
    // target at that point instead.
    Blend(own, isTargetEnabled ? target : NothingLike(own), share);
}

BoxShadowSettings ShadowOf(Vector2 offset, float softness, float opacity)
{
    // In the order of the fields, with opacity before blur. An offset of (2, -6) in a look becomes
    // 2 to the right and 6 down.
    return {NearestInteger(offset.x), NearestInteger(-offset.y), opacity, NearestInteger(softness)};
}

} // namespace

void BorderSettings::Describe(TypeBuilder<BorderSettings>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.BorderSettings");
    type.Member("TopLeft", &BorderSettings::TopLeft);
    type.Member("TopRight", &BorderSettings::TopRight);
    type.Member("BottomLeft", &BorderSettings::BottomLeft);
    type.Member("BottomRight", &BorderSettings::BottomRight);
    type.ShortForm(
        [](const Authored& all) { return BorderSettings{all.Integer(), all.Integer(), all.Integer(), all.Integer()}; });
}

void Describe(TypeBuilder<OutlineAlignment>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.OutlineAlignment");
    type.Value<OutlineAlignment::Center>();
    type.Value<OutlineAlignment::Inner>();
    type.Value<OutlineAlignment::Outer>();
    type.Value<OutlineAlignment::CustomWip>();
}

void OutlineSettings::Describe(TypeBuilder<OutlineSettings>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.OutlineSettings");
    type.Member("Thickness", &OutlineSettings::Thickness);
    type.Member("SendToBack", &OutlineSettings::SendToBack);
    type.Member("OffsetX", &OutlineSettings::OffsetX);
    type.Member("OffsetY", &OutlineSettings::OffsetY);
    type.Member("OutlineAlignmentOffset", &OutlineSettings::OutlineAlignmentOffset);
    // Not a plain member, because this one key sets two fields.
    type.Shorthand({"OutlineAlignment"}, &OutlineSettings::ReadAlignment);
}

void OutlineSettings::ReadAlignment(const Authored& whole)
{
    using enum Tamber::OutlineAlignment;
    // The member hides the type of the same name, hence the namespace.
    OutlineAlignment = ReadAs<Tamber::OutlineAlignment>(whole["OutlineAlignment"]);
    // Inner and CustomWip both give 0. ToLook reads this share and not the choice: a thickness of
    // 4 with Center lies 2 outside the box.
    OutlineAlignmentOffset = OutlineAlignment == Outer ? 1 : OutlineAlignment == Center ? 0.5f : 0;
}

void BoxShadowSettings::Describe(TypeBuilder<BoxShadowSettings>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.BoxShadowSettings");
    type.Member("OffsetX", &BoxShadowSettings::OffsetX);
    type.Member("OffsetY", &BoxShadowSettings::OffsetY);
    type.Member("Opacity", &BoxShadowSettings::Opacity);
    type.Member("Blur", &BoxShadowSettings::Blur);
}

void SolidComponentParameters::Describe(TypeBuilder<SolidComponentParameters>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.SolidComponentParameters");
    type.Member("BorderSettingsRadius", &SolidComponentParameters::BorderSettingsRadius);
    type.Member("EnableFill", &SolidComponentParameters::EnableFill);
    type.Member("EnableOutline", &SolidComponentParameters::EnableOutline);
    type.Member("Outline", &SolidComponentParameters::Outline);
    type.Member("EnableOuterShadow", &SolidComponentParameters::EnableOuterShadow);
    type.Member("OuterShadow", &SolidComponentParameters::OuterShadow);
    type.Member("OuterShadowColor", &SolidComponentParameters::OuterShadowColor);
    type.Member("EnableInnerShadow", &SolidComponentParameters::EnableInnerShadow);
    type.Member("InnerShadow", &SolidComponentParameters::InnerShadow);
    type.Member("Light", &SolidComponentParameters::Light);
    type.Member("RectOffset", &SolidComponentParameters::RectOffset);
}

// Lengths are rounded to whole numbers, except for the light. The outline's offset, SendToBack,
// EnableFill and RectOffset aren't taken from the look and keep their defaults.
SolidComponentParameters SolidComponentParameters::Of(const BoxStyle& look)
{
    SolidComponentParameters solid;
    // A look keeps its radii as bottom left, bottom right, top right, top left; ToLook writes them
    // in that same order.
    solid.BorderSettingsRadius = {NearestInteger(look.Radii[3]), NearestInteger(look.Radii[2]), NearestInteger(look.Radii[0]),
        NearestInteger(look.Radii[1])};
    solid.EnableOutline = look.OutlineWidth > 0;
    solid.Outline.Thickness = NearestInteger(look.OutlineWidth);
    // Only a coarse label. The exact share is kept in the next line.
    solid.Outline.OutlineAlignment = look.OutlineOutside > 0 ? OutlineAlignment::Outer : OutlineAlignment::Inner;
    solid.Outline.OutlineAlignmentOffset = look.OutlineOutside;
    solid.EnableOuterShadow = look.Shadow.A > 0;
    solid.OuterShadow = ShadowOf(look.ShadowOffset, look.ShadowSoftness, look.Shadow.A);
    // The alpha went into the shadow's Opacity, so the colour is kept opaque, and ToLook puts the
    // two together again.
    solid.OuterShadowColor = look.Shadow.WithAlpha(1);
    // Goes by offset and softness and not by alpha, because ToLook gives the look an inner colour
    // even without an inner shadow.
    solid.EnableInnerShadow = look.InnerOffset != Vector2(0) || look.InnerSoftness > 0;
    solid.InnerShadow = ShadowOf(look.InnerOffset, look.InnerSoftness, look.Inner.A);
    // In a preset the width alone says whether there is a light, so a width without shine must
    // become 0.
    solid.Light = look.Shine > 0 ? look.ShineWidth : 0;
    return solid;
}

BoxStyle SolidComponentParameters::ToLook() const
{
    BoxStyle look;
    const BorderSettings& radii = BorderSettingsRadius;
    look.Radii = Vector4(radii.BottomLeft, radii.BottomRight, radii.TopRight, radii.TopLeft);
    // Both ends of the fill, or a box without a fill would still show one of them.
    look.Fill.A = look.FillEnd.A = EnableFill ? 1 : 0;
    if (EnableOutline) {
        look.Outline = Colour::White();
        look.OutlineWidth = float(Outline.Thickness);
        look.OutlineOutside = Outline.OutlineAlignmentOffset;
        look.OutlineOffset = {Outline.OffsetX, -Outline.OffsetY};
        // Without a fill there is nothing for the outline to lie behind.
        look.OutlineBehind = Outline.SendToBack && EnableFill;
    }
    if (EnableOuterShadow) {
        look.Shadow = OuterShadowColor.WithAlpha(OuterShadow.Opacity);
        look.ShadowOffset = Vector2(OuterShadow.OffsetX, -OuterShadow.OffsetY);
        look.ShadowSoftness = float(OuterShadow.Blur);
    }
    // Also without an inner shadow: the word "Lip" may give the box one.
    look.Inner = Colour::Black();
    if (EnableInnerShadow) {
        look.Inner.A = InnerShadow.Opacity;
        look.InnerOffset = Vector2(InnerShadow.OffsetX, -InnerShadow.OffsetY);
        look.InnerSoftness = float(InnerShadow.Blur);
    }
    if (Light > 0) {
        // A preset stores only the width of the light; its strength is the theme's.
        look.Shine = Theme::Shine;
        look.ShineWidth = Light;
    }
    return look;
}

// EnableFill isn't blended and stays the record's own.
void SolidComponentParameters::BlendTowards(const SolidComponentParameters& target, float share)
{
    Blend(BorderSettingsRadius.TopLeft, target.BorderSettingsRadius.TopLeft, share);
    Blend(BorderSettingsRadius.TopRight, target.BorderSettingsRadius.TopRight, share);
    Blend(BorderSettingsRadius.BottomLeft, target.BorderSettingsRadius.BottomLeft, share);
    Blend(BorderSettingsRadius.BottomRight, target.BorderSettingsRadius.BottomRight, share);
    BlendOptional(EnableOutline, Outline, target.EnableOutline, target.Outline, share);
    // Has to come before the shadow's blend, which switches EnableOuterShadow on. A shadow that is
    // only now appearing takes the target's colour at once, as it starts out invisible; one that
    // fades out keeps its own colour.
    if (target.EnableOuterShadow)
        OuterShadowColor = Lerp(OuterShadowColor, target.OuterShadowColor, EnableOuterShadow ? share : 1);
    BlendOptional(EnableOuterShadow, OuterShadow, target.EnableOuterShadow, target.OuterShadow, share);
    BlendOptional(EnableInnerShadow, InnerShadow, target.EnableInnerShadow, target.InnerShadow, share);
    // Needs no switch, since a width of 0 is no light.
    Blend(Light, target.Light, share);
    RectOffset = glm::mix(RectOffset, target.RectOffset, share);
}

std::string SolidComponentParameters::ExtraData() const
{
    // Binds by position, so the names must follow the order of the fields in BorderSettings.
    const auto [topLeft, topRight, bottomLeft, bottomRight] = BorderSettingsRadius;
    // Radii of 8, 8, 8, 8 give "Radius:8", and 8, 8, 0, 0 give "Top:8 Bottom:0".
    if (topLeft == topRight && bottomLeft == bottomRight)
        return topLeft == bottomLeft ? fmt::format(" -> Radius:{}", topLeft)
                                     : fmt::format(" -> Top:{} Bottom:{}", topLeft, bottomRight);
    // Radii of 8, 0, 8, 0 give "Left:8 Right:0".
    if (topLeft == bottomLeft && topRight == bottomRight)
        return fmt::format(" -> Left:{} Right:{}", topLeft, topRight);
    // Here x, y, z and w are top left, top right, bottom left and bottom right. Mixtures that fit
    // no case, such as 8, 8, 8, 0, get an empty text.
    if (topLeft != topRight && topLeft != bottomLeft && topRight != bottomRight)
        return fmt::format(" -> x:{} y:{} z:{} w:{}", topLeft, topRight, bottomLeft, bottomRight);
    return {};
}

} // namespace Kwex::Tamber
