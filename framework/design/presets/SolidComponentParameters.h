#pragma once
#include "engine/canvas/BoxStyle.h"
#include "framework/Tamber.h"

namespace Orbis {
class Authored;
}

namespace Kwex::Tamber {

/// The radii of the corners. Files may write one number for all.
struct BorderSettings {
    static void Describe(TypeBuilder<BorderSettings>& type);

    int TopLeft = 0;
    int TopRight = 0;
    int BottomLeft = 0;
    int BottomRight = 0;

    bool operator==(const BorderSettings&) const = default;
};

enum class OutlineAlignment { Center, Inner, Outer, CustomWip };
void Describe(TypeBuilder<OutlineAlignment>& type);

/// Offsets count to the right and downwards, those of shadows too.
struct OutlineSettings {
    static void Describe(TypeBuilder<OutlineSettings>& type);

    int Thickness = 0;
    bool SendToBack = false; // behind the fill
    float OffsetX = 0;
    float OffsetY = 0;
    /// Only tells what the author chose. In a file it also sets the share below.
    Tamber::OutlineAlignment OutlineAlignment = Tamber::OutlineAlignment::Center;
    /// The share of the thickness that lies outside the box.
    float OutlineAlignmentOffset = 0;

    bool operator==(const OutlineSettings&) const = default;

private:
    void ReadAlignment(const Authored& whole);
};

struct BoxShadowSettings {
    static void Describe(TypeBuilder<BoxShadowSettings>& type);

    int OffsetX = 0;
    int OffsetY = 0;
    float Opacity = 1;
    int Blur = 0;

    bool operator==(const BoxShadowSettings&) const = default;
};

/// The shape of a rounded box, without its colours. It travels in the vertices of the canvas's one shader, so that no
/// preset and no blend needs a material or a draw of its own.
struct SolidComponentParameters {
    static void Describe(TypeBuilder<SolidComponentParameters>& type);

    static SolidComponentParameters Of(const BoxStyle& look);
    /// White, with a black inner shadow.
    BoxStyle ToLook() const;
    /// The shape alone: no lip, light, outline or shadow.
    SolidComponentParameters Flattened() const
    {
        return {.BorderSettingsRadius = BorderSettingsRadius, .RectOffset = RectOffset};
    }

    /// What only one side has grows from nothing. Whole numbers stay whole.
    void BlendTowards(const SolidComponentParameters& target, float share);
    std::string ExtraData() const;

    BorderSettings BorderSettingsRadius;
    bool EnableFill = true;
    bool EnableOutline = false;
    OutlineSettings Outline;
    bool EnableOuterShadow = false;
    BoxShadowSettings OuterShadow;
    Colour OuterShadowColor = Colour::Black();
    /// In the fill's dark tone. Hard and moved up it is the lip.
    bool EnableInnerShadow = false;
    BoxShadowSettings InnerShadow;
    /// The width of the light along the upper edge. A box that has it also runs from the fill's light tone to the fill.
    float Light = 0;
    /// How far the box reaches beyond its rectangle: left, bottom, right, top.
    Vector4 RectOffset{0};

    bool operator==(const SolidComponentParameters&) const = default;
};

} // namespace Kwex::Tamber
