#pragma once
#include "framework/design/presets/DsComponents.h"

namespace Kwex::Tamber {

/// The presets that a style of the theme stands for, as "button mint".
struct SolidStyle {
    /// Nothing for a shape or colour that there isn't. Without a colour it is the shape's usual one.
    static std::optional<SolidStyle> Find(std::string_view style);
    /// Throws a DataError with the place.
    static SolidStyle Read(const Authored& style);

    DsSolidComponent Solid;
    DsColorComponent Fill;
    DsColorComponent Outline;
    float Opacity = 1;
};

} // namespace Kwex::Tamber
