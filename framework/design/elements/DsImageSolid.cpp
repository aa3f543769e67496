/*
 * Draws a box whose shape, fill and outline come from theme presets. Setters and styles only store
 * components; CheckAndUpdate marks the look as changed and lets the labels below react to a new
 * fill. BaseLook translates the components into a BoxStyle for the base class, and WriteMesh draws
 * the pressed look, in one piece for even colours or cut up for gradients. A lock lays its own
 * fill over the stored one, and drawing code reads the fill through VisibleFill, so unlocking
 * needs nothing restored.
 */
#include "framework/design/elements/DsImageSolid.h"

#include "engine/assets/Scenes.h"
#include "engine/canvas/MeshWriter.h"
#include "engine/canvas/Theme.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "framework/design/presets/DesignSystemManager.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

/// Two triangles cannot blend four colours, so the box is cut at its edges and through its middle.
void WriteGradient(
    MeshWriter& mesh, const Rect& box, const BoxStyle& look, const CornerColours& fill, const CornerColours& outline)
{
    // The outermost cuts follow the reach of the look, which gives 16 parts in a 4 by 4 grid.
    const Rect reach = MeshWriter::ReachOf(box, look);
    const float x[] = {reach.Left, box.Left, box.Middle().x, box.Right, reach.Right};
    const float y[] = {reach.Bottom, box.Bottom, box.Middle().y, box.Top, reach.Top};
    for (int column = 0; column < 4; column++)
        for (int row = 0; row < 4; row++)
            for (LayerVertex& vertex : mesh.AddBoxPart(box, look, {x[column], y[row], x[column + 1], y[row + 1]})) {
                // Measured against the box, not its reach, so values can leave the range from 0 to
                // 1: a vertex 5 to the left of a box 100 wide gets -0.05.
                const Vector2 share = (Vector2(vertex.Position) - box.Corner()) / box.Size();
                // An even colour is already right in the look, so only uneven ones are repainted.
                // The fill keeps the look's alpha.
                if (!fill.IsEven())
                    vertex.Colour = fill.At(share).WithAlpha(look.Fill.A).ToBytes();
                if (!outline.IsEven())
                    MeshWriter::SetOutlineColour(vertex, outline.At(share));
            }
}

} // namespace

void DsImageSolid::Describe(TypeBuilder<DsImageSolid>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsImageSolid");
    type.Base<Box>();
    type.Member("SolidComponent", &DsImageSolid::SolidComponent);
    type.Member("Opacity", &DsImageSolid::Opacity);
    type.Member("FillColorComponent", &DsImageSolid::FillColorComponent);
    type.Member("OutlineColorComponent", &DsImageSolid::OutlineColorComponent);
    type.Member("LockedFill", &DsImageSolid::LockedFill);
}
LIST_TYPE(DsImageSolid);

void DsImageSolid::ReadStyle(const Authored& whole)
{
    Take(SolidStyle::Read(whole["Style"]));
}

void DsImageSolid::Take(const SolidStyle& style)
{
    SolidComponent = style.Solid;
    FillColorComponent = style.Fill;
    Opacity = style.Opacity;
    // A style without an outline leaves the present outline colour in place.
    if (!style.Outline.IsUnset())
        OutlineColorComponent = style.Outline;
}

void DsImageSolid::SetStyle(std::string_view style)
{
    const std::optional<SolidStyle> found = SolidStyle::Find(style);
    // Thrown before anything is stored, so an unknown name leaves the box as it was.
    if (!found)
        throw NotFoundError(fmt::format("The theme has no box \"{}\".", style));
    Take(*found);
    CheckAndUpdate();
}

std::string_view DsImageSolid::Role() const
{
    // The visible fill counts, so a locked box answers for "well". An empty id, or one that the
    // theme knows as a colour, is returned as it stands; others are translated by RoleOf. The
    // result can point into the component's own string and should not be kept across a change of
    // fill.
    const std::string& fill = VisibleFill().SelectedId;
    const Theme& theme = Theme::Current();
    return fill.empty() || theme.FindColour(fill) ? fill : theme.RoleOf(fill);
}

void DsImageSolid::SetColor(const std::optional<DsColorComponent>& fillColor, const std::optional<DsColorComponent>& outlineColor)
{
    if (fillColor)
        FillColorComponent = fillColor->Instance();
    if (outlineColor)
        OutlineColorComponent = outlineColor->Instance();
}

void DsImageSolid::UpdatePreset(const DsSolidComponentConfig& preset)
{
    DsConfigManager& theme = *DesignSystemManager::Current().ActiveDsConfigManager;
    if (!theme.GetDsConfigBaseByType<SolidComponentParameters>().Update(preset.Id, preset.ComponentParameters))
        return;
    // Inactive boxes are included, so that they have the new values when they are switched on.
    for (const ObjectRef<DsImageSolid>& solid : Scenes::Current().FindAll<DsImageSolid>(Inactive::Include))
        if (solid->SolidComponent.SelectedId == preset.Id) {
            solid->SetSolidPreset(solid->SolidComponent);
            solid->UpdateDesign();
        }
}

void DsImageSolid::SetLocked(bool isLocked)
{
    // Labels are not told from here: CheckAndUpdate compares the stored fill, which a lock does
    // not touch.
    LockedFill = isLocked ? std::optional(DsColorComponent::OfPreset("well")) : std::nullopt;
    MarkLook();
}

void DsImageSolid::CheckAndUpdate()
{
    // Comes before the early return, because shape or outline may have changed while the fill did
    // not.
    MarkLook();
    // ShownFill holds no value before the first run and then equals no id, not even an empty one.
    // Later runs with the same id spare the search for labels.
    if (ShownFill == FillColorComponent.SelectedId)
        return;
    // The first time the labels look for themselves, when they are switched on.
    if (std::exchange(ShownFill, FillColorComponent.SelectedId))
        for (const ObjectRef<Label>& label : Owner().FindAllBelow<Label>())
            label->MatchGround();
}

BoxStyle DsImageSolid::BaseLook() const
{
    const SolidComponentParameters solid
        = IsLocked() ? SolidComponent.GetParameters().Flattened() : SolidComponent.GetParameters();
    const DsColorComponent& fill = VisibleFill();
    const CornerColours corners = fill.GetCorners();
    BoxStyle look = solid.ToLook();
    // One corner stands for the whole fill here; for uneven corners WriteGradient repaints the
    // vertices but keeps this alpha. FillEnd starts out equal to Fill, so there is no shading
    // unless light is added below.
    look.Fill = look.FillEnd = corners.TopLeft.WithAlpha(look.Fill.A);
    look.Inner = fill.GetNormalizedColor(fill.GetParameters().DarkTone()).WithAlpha(look.Inner.A);
    look.Outline = OutlineColorComponent.GetColor().WithAlpha(look.Outline.A);
    // Uneven fills get no light, since WriteGradient would paint over it. A Light of 0.4 moves
    // Fill 40% of the way to the light tone while FillEnd keeps the base colour; values above 1
    // count as 1.
    if (solid.Light > 0 && corners.IsEven()) {
        const Colour light = fill.GetNormalizedColor(fill.GetParameters().LightTone());
        look.Fill = Lerp(look.Fill, light, std::min(solid.Light, 1.f)).WithAlpha(look.Fill.A); // a blend brings it in gently
        look.GradientReach = {0, 2 * Theme::LitShare};
    }
    return look;
}

void DsImageSolid::WriteMesh(MeshWriter& mesh)
{
    // Left, bottom, right, top. Offsets of 4 on both sides make an area 100 wide into a box of
    // 108; negative ones shrink it, and at -50 each nothing is left to draw. The size check also
    // protects the division in WriteGradient.
    const Vector4 beyond = SolidComponent.GetParameters().RectOffset;
    const Rect& area = mesh.Area();
    const Rect box{area.Left - beyond[0], area.Bottom - beyond[1], area.Right + beyond[2], area.Top + beyond[3]};
    if (box.Size().x <= 0 || box.Size().y <= 0)
        return;
    const CornerColours fill = VisibleFill().GetCorners();
    const CornerColours outline = OutlineColorComponent.GetCorners();
    if (fill.IsEven() && outline.IsEven())
        mesh.AddBox(box, PressedLook());
    else
        WriteGradient(mesh, box, PressedLook(), fill, outline);
    // Applied last and to all vertices, so fill and outline fade together. An own alpha of 0.5
    // with an Opacity of 0.5 gives 0.25; full white would change nothing and is skipped.
    if (const Colour tint = GetColour().WithAlpha(GetColour().A * Opacity); tint != Colour::White())
        for (LayerVertex& vertex : mesh.Vertices())
            MeshWriter::Tint(vertex, tint);
}

} // namespace Kwex::Tamber
