/*
 * Turns a theme style, a look set by code and the single words of a file into one BoxStyle, and
 * writes that as a rounded box. Resolve lays the words over the base look, Look keeps the result
 * until MarkLook or OnMembersChanged drops it, and PressedLook lowers its lip for WriteMesh. A
 * change that drops nothing would leave the old look on screen.
 */
#include "engine/canvas/Box.h"

#include "engine/canvas/MeshWriter.h"
#include "engine/canvas/Rectangle.h"
#include "engine/canvas/Theme.h"

namespace Orbis {

void Box::Describe(TypeBuilder<Box>& type)
{
    type.Name("Orbis.Box");
    type.Base<Graphic>();
    type.Shorthand({"Style"}, &Box::ReadStyle);
    type.Member("Style", &Box::StyleName);
    type.Member("Look", &Box::OwnLook);
    type.Member("Radius", &Box::Radii);
    type.Member("Lip", &Box::LipHeight);
    type.Member("Light", &Box::LightWidth);
    type.Member("Shade", &Box::Shade);
    type.Member("Ring", &Box::Ring);
    type.Member("RingColour", &Box::RingColour);
    type.Member("Fill", &Box::Fill);
    type.Member("FillEnd", &Box::FillEnd);
    type.Member("From", &Box::From);
    type.Member("Reach", &Box::Reach);
}
LIST_TYPE(Box);

/// Here a misspelt style can still be told with its place in the file.
void Box::ReadStyle(const Authored& text)
{
    const Authored style = text["Style"];
    if (!style.Text().empty() && !Theme::Current().FindBox(style.Text()))
        style.Fail("a box of the theme and a colour, as \"button mint\"");
    StyleName = style.Text();
}

void Box::SetStyle(std::string_view style)
{
    // An own look hides the style, so the same name still has work to do while one is set. An
    // unknown name throws below before anything has changed.
    if (style == StyleName && !OwnLook)
        return;
    if (!style.empty() && !Theme::Current().FindBox(style))
        throw NotFoundError(fmt::format("The theme has no box \"{}\".", style));
    StyleName = style;
    OwnLook.reset();
    MarkLook();
}

std::string_view Box::Role() const
{
    // SetLook keeps the style's name, so the role outlasts an own look.
    return Theme::Current().RoleOf(StyleName);
}

void Box::SetLook(const BoxStyle& look)
{
    OwnLook = look;
    Radii.reset();
    LipHeight.reset();
    LightWidth.reset();
    Shade = true;
    // RingColour, From and Reach may stay, as they count only while Ring or FillEnd is set.
    Ring.reset();
    Fill.reset();
    FillEnd.reset();
    MarkLook();
}

void Box::SetRadius(float radius)
{
    Radii = Vector4(radius);
    MarkLook();
}

void Box::MarkLook()
{
    Resolved.reset();
    MarkVertices();
}

const BoxStyle& Box::Look() const
{
    if (!Resolved)
        Resolved = Resolve();
    return *Resolved;
}

BoxStyle Box::BaseLook() const
{
    return StyleName.empty() ? BoxStyle{} : Theme::Current().FindBox(StyleName).value_or(BoxStyle{});
}

BoxStyle Box::Resolve() const
{
    BoxStyle look = OwnLook ? *OwnLook : BaseLook();
    look.Radii = Radii.value_or(look.Radii);
    look.InnerOffset.y = LipHeight.value_or(look.InnerOffset.y);
    if (LightWidth) {
        look.ShineWidth = *LightWidth;
        look.Shine = *LightWidth > 0 ? Theme::Shine : 0;
    }
    if (!Shade)
        look.Shadow.A = 0;
    if (Ring) {
        look.Outline = RingColour;
        look.OutlineWidth = *Ring;
        look.OutlineOutside = 1;
    }
    if (Fill) {
        look.Fill = *Fill;
        // Ends the gradient of the base look; a FillEnd gives the fill a reach again below.
        look.GradientReach = Vector2(0);
    }
    if (FillEnd) {
        look.FillEnd = *FillEnd;
        // From shares with y down to half sizes with y up: {0.5, 0} becomes {0, 1}, and a reach of
        // {0, 1} becomes {0, 2}.
        look.GradientFrom = {2 * From.x - 1, 1 - 2 * From.y};
        look.GradientReach = 2.f * Reach;
    }
    return look;
}

void Box::SetPressed(float share)
{
    constexpr float pressedScale = 0.96f;
    // Set first, as the nudge reads it. Below 0 only the scale follows: -0.5 gives 1.02 and no
    // move. At 1, a lip of 10 gives 0.96 and a move of 7 down.
    SetForVertices(Pressed, std::max(share, 0.f));
    Place().SetNudge(std::lerp(1.f, pressedScale, share), {0, -Lip() * (1 - PressedLip) * Pressed});
}

BoxStyle Box::PressedLook() const
{
    BoxStyle look = Look();
    if (look.InnerOffset.y > 0) {
        // Half pressed this is 0.65, so a lip of 10 is drawn 6.5 high.
        const float height = glm::mix(1.f, PressedLip, Pressed);
        look.InnerOffset.y *= height;
        look.ShadowOffset *= height;
        look.ShadowSoftness *= height;
    }
    return look;
}

void Box::WriteMesh(MeshWriter& mesh)
{
    mesh.AddBox(mesh.Area(), PressedLook());
    if (GetColour() != Colour::White())
        for (LayerVertex& vertex : mesh.Vertices())
            MeshWriter::Tint(vertex, GetColour());
}

void Box::OnMembersChanged()
{
    // Members are written past the setters, so the kept look may be out of date.
    Resolved.reset();
    Graphic::OnMembersChanged();
}

} // namespace Orbis
