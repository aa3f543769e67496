/*
 * Registers the fields of BoxStyle by name, so that a whole look can be described as one value, as
 * the "Look" of a Box is.
 */
#include "engine/canvas/BoxStyle.h"

#include "engine/base/Type.h"

namespace Orbis {

void BoxStyle::Describe(TypeBuilder<BoxStyle>& type)
{
    type.Name("Orbis.BoxStyle");
    type.Member("Radii", &BoxStyle::Radii);
    type.Member("Fill", &BoxStyle::Fill);
    type.Member("FillEnd", &BoxStyle::FillEnd);
    type.Member("GradientFrom", &BoxStyle::GradientFrom);
    type.Member("GradientReach", &BoxStyle::GradientReach);
    type.Member("Outline", &BoxStyle::Outline);
    type.Member("OutlineWidth", &BoxStyle::OutlineWidth);
    type.Member("OutlineOutside", &BoxStyle::OutlineOutside);
    type.Member("OutlineOffset", &BoxStyle::OutlineOffset);
    type.Member("OutlineBehind", &BoxStyle::OutlineBehind);
    type.Member("Shadow", &BoxStyle::Shadow);
    type.Member("ShadowOffset", &BoxStyle::ShadowOffset);
    type.Member("ShadowSoftness", &BoxStyle::ShadowSoftness);
    type.Member("Inner", &BoxStyle::Inner);
    // Box takes a positive y as the height of its lip and shrinks it while pressed.
    type.Member("InnerOffset", &BoxStyle::InnerOffset);
    type.Member("InnerSoftness", &BoxStyle::InnerSoftness);
    type.Member("Shine", &BoxStyle::Shine);
    // A width alone lights nothing, since Shine starts at 0; the "Light" of a Box therefore sets
    // both.
    type.Member("ShineWidth", &BoxStyle::ShineWidth);
}

} // namespace Orbis
