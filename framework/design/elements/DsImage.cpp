/*
 * Draws an image whose sprite and colours can come from presets, with the sprite's margin pushed
 * outside the rectangle. CheckAndUpdate brings the stored choices together: it fits the material
 * to the scheme, takes margin and sprite from the image preset and marks the vertices. WriteMesh
 * then chooses a path by image type: one quad for a simple sprite, up to nine for a sliced one
 * with a border, and the base class for the rest. The first two take their colours from GetPaints,
 * and Paints::AddQuad packs three colours into each vertex.
 */
#include "framework/design/elements/DsImage.h"

#include "engine/base/DataReader.h"
#include "engine/canvas/MeshWriter.h"
#include "engine/graphics/Sprite.h"

namespace Kwex::Tamber {

/// The colours for the sprite's red, green and blue.
struct DsImage::Paints {
    CornerColours Red;
    CornerColours Green;
    CornerColours Blue;
    // Taken from the image's own colour; it stands in for the alpha of the red preset.
    float Alpha = 1;

    /// The gradients run over `whole`. The common shader reads only the first colour; ThreeColours.glsl reads all.
    void AddQuad(MeshWriter& mesh, const Rect& place, const Rect& uv, const Rect& whole) const
    {
        for (LayerVertex& vertex : mesh.AddPicture(place, uv, Colour::White())) {
            // Position within the whole picture, from 0 to 1, not within this quad, so a gradient
            // runs on without a break across the nine slices. In a whole 200 wide, a vertex 50
            // from its left edge gets 0.25. Callers check first that the whole has an area, since
            // its size is the divisor.
            const Vector2 share = (Vector2(vertex.Position) - whole.Corner()) / whole.Size();
            const Colour green = Green.At(share);
            const Colour blue = Blue.At(share);
            vertex.Colour = Red.At(share).WithAlpha(Alpha).ToBytes();
            // Green is spread over three spare places and blue takes the first three of Uv[1];
            // Normal and Tangent carry both again. A shader that reads these colours depends on
            // exactly this layout.
            vertex.Uv[0].z = green.R;
            vertex.Uv[0].w = green.G;
            vertex.Uv[1] = {blue.R, blue.G, blue.B, green.B};
            vertex.Normal = green.ToVector();
            vertex.Tangent = blue.ToVector();
        }
    }
};

static bool HasArea(const Rect& area)
{
    return area.Size().x > 0 && area.Size().y > 0;
}

void Describe(TypeBuilder<ColorScheme>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.ColorScheme");
    type.Value<ColorScheme::None>();
    type.Value<ColorScheme::Presets>();
    type.Value<ColorScheme::PresetsRGB>();
}

void DsImage::Describe(TypeBuilder<DsImage>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsImage");
    type.Base<Image>();
    type.Member("ColorScheme", &DsImage::ColorScheme);
    type.Member("ImageComponent", &DsImage::ImageComponent);
    type.Member("Color1ColorComponent", &DsImage::Color1ColorComponent);
    type.Member("Color2ColorComponent", &DsImage::Color2ColorComponent);
    type.Member("Color3ColorComponent", &DsImage::Color3ColorComponent);
    type.Member("Margin", &DsImage::Margin);
    type.Member("MaterialRGB", &DsImage::MaterialRGB);
    type.Member("FullSizedShape", &DsImage::FullSizedShape);
    type.Member("UseExtraSpace", &DsImage::UseExtraSpace);
    type.Member("ExtraSpace", &DsImage::ExtraSpace);
    type.Shorthand({"Colours"}, &DsImage::ReadColours);
}
LIST_TYPE(DsImage);

void DsImage::ReadColours(const Authored& whole)
{
    const Authored colours = whole["Colours"];
    if (colours.IsList() && colours.Size() != 3)
        colours.Fail("a colour, or three for red, green and blue");
    // "shop" gives Presets with one colour, a list of three gives PresetsRGB. Only fields are
    // filled here; the material and the mesh follow with the next CheckAndUpdate.
    ColorScheme = colours.IsList() ? ColorScheme::PresetsRGB : ColorScheme::Presets;
    Color1ColorComponent = ReadAs<DsColorComponent>(colours.IsList() ? colours[0] : colours);
    if (colours.IsList()) {
        Color2ColorComponent = ReadAs<DsColorComponent>(colours[1]);
        Color3ColorComponent = ReadAs<DsColorComponent>(colours[2]);
    }
}

void DsImage::SetColor(Colour fillColor)
{
    // Must come before CheckAndUpdate, which under Presets would write the preset's colour over
    // the new one.
    ColorScheme = ColorScheme::None;
    SetColour(fillColor);
    CheckAndUpdate();
}

void DsImage::SetColor(const std::optional<DsColorComponent>& dsColorComponent)
{
    // Leaves without CheckAndUpdate, so the material stays for now, and the own colour remains
    // what an earlier update under Presets wrote into it.
    if (!dsColorComponent) {
        ColorScheme = ColorScheme::None;
        return;
    }
    ColorScheme = ColorScheme::Presets;
    Color1ColorComponent = dsColorComponent->Instance();
    // Drops whatever material is set, whereas CheckUpdateMaterial removes only the one for three
    // colours.
    SetMaterial(nullptr);
    CheckAndUpdate();
}

void DsImage::SetColor(const DsColorComponent& red, const DsColorComponent& green, const DsColorComponent& blue)
{
    ColorScheme = ColorScheme::PresetsRGB;
    Color1ColorComponent = red.Instance();
    Color2ColorComponent = green.Instance();
    Color3ColorComponent = blue.Instance();
    SetMaterial(MaterialRGB.Get());
    CheckAndUpdate();
}

void DsImage::SetSprite(const DsImageComponent& dsImageComponent)
{
    ImageComponent = dsImageComponent;
    CheckAndUpdate();
}

void DsImage::UpdateSprite()
{
    if (ImageComponent.IsEmpty())
        return;
    // A sprite reference goes to Image's SetSprite, not to the overload for presets, which would
    // call CheckAndUpdate and come back here. The comparison spares setting the same sprite again.
    if (const Ref<Sprite> sprite = ImageComponent.GetSprite(); sprite != GetSprite())
        SetSprite(sprite);
}

/// An effect's material stays; the one for three colours comes and goes with its scheme.
void DsImage::CheckUpdateMaterial()
{
    if (ColorScheme == ColorScheme::PresetsRGB) {
        // Only an empty place is filled, so a material that is already there is not replaced.
        if (!GetMaterial())
            SetMaterial(MaterialRGB.Get());
    } else if (ColorScheme != ColorScheme::None && ColorScheme != ColorScheme::Presets) {
        throw ArgumentError("ColorScheme");
    } else if (GetMaterial() && GetMaterial() == MaterialRGB.Get()) {
        SetMaterial(nullptr);
    }
}

void DsImage::CheckAndUpdate()
{
    CheckUpdateMaterial();
    // Without an image preset, the Margin written in the file holds.
    if (!ImageComponent.IsUnset())
        Margin = ImageComponent.GetMargin();
    // The own colour follows the preset, so GetColour and the alpha in GetPaints agree with it.
    // Under PresetsRGB the own colour is left alone and supplies only the alpha.
    if (ColorScheme == ColorScheme::Presets)
        SetColour(Color1ColorComponent.GetColor());
    UpdateSprite();
    MarkVertices();
}

void DsImage::SetNativeSize()
{
    // Leaves out the margins, so that the visible shape gets the sprite's pixel size: a sprite of
    // 100 by 80 with margins 10, 5, 10, 5 gives 80 by 70, before the division by PixelsPerUnit.
    // Without a sprite the size stays.
    if (const Ref<Sprite> sprite = GetSprite())
        SetFixedSize((sprite->Size() - Vector2{Margin[0] + Margin[2], Margin[1] + Margin[3]}) / PixelsPerUnit());
}

DsImage::Paints DsImage::GetPaints() const
{
    const Colour own = GetColour();
    // Equal corners on all three channels let a plain colour take the same path as a gradient.
    if (ColorScheme == ColorScheme::None)
        return {{own, own, own, own}, {own, own, own, own}, {own, own, own, own}, own.A};
    return {Color1ColorComponent.GetCorners(), Color2ColorComponent.GetCorners(), Color3ColorComponent.GetCorners(), own.A};
}

void DsImage::WriteMesh(MeshWriter& mesh)
{
    const Ref<Sprite> sprite = GetSprite();
    // An empty area draws nothing, and the size can serve as a divisor further on. A missing
    // sprite or a sliced one without a border goes to Image, where Margin plays no part.
    if (!HasArea(mesh.Area()))
        return;
    if (sprite && GetType() == ImageType::Simple && !UsesSpriteMesh())
        GenerateSimpleSprite(mesh, *sprite);
    else if (sprite && GetType() == ImageType::Sliced && sprite->HasBorder())
        GenerateSlicedSprite(mesh, *sprite);
    else
        Image::WriteMesh(mesh);
}

Rect DsImage::GetDrawingDimensions(const Rect& area, const Sprite& sprite) const
{
    // At least one pixel each way, to avoid dividing by zero.
    const Vector2 pixels = glm::max(sprite.Size(), 1.f);
    // Scales the margin from sprite pixels to the area. With a sprite 100 wide, a left margin of
    // 10 and an area 200 wide, it becomes 20, and the rectangle starts 20 further left. Margin
    // runs left, top, right, bottom, hence index 3 for the bottom and 1 for the top.
    const Vector4 margin = Margin * Vector4{area.Size() / pixels, area.Size() / pixels};
    Rect whole{area.Left - margin[0], area.Bottom - margin[3], area.Right + margin[2], area.Top + margin[1]};
    if (PreservesAspect())
        whole = Fitted(whole, pixels);
    // Padding runs left, bottom, right, top, unlike Margin. It is scaled by the rectangle after
    // the aspect was fitted, because that is what the whole sprite now covers.
    const Vector4 padding = sprite.Padding * Vector4{whole.Size() / pixels, whole.Size() / pixels};
    return {whole.Left + padding[0], whole.Bottom + padding[1], whole.Right - padding[2], whole.Top - padding[3]};
}

void DsImage::GenerateSimpleSprite(MeshWriter& mesh, const Sprite& sprite) const
{
    const Vector2 size = PreservesAspect() ? Fitted(mesh.Area(), sprite.Size()).Size() : mesh.Area().Size();
    Rect place = FullSizedShape ? Rect::At(-size / 2.f, size) : GetDrawingDimensions(mesh.Area(), sprite);
    Vector4 uv = FullSizedShape ? Vector4{0, 0, 1, 1} : sprite.OuterUv();
    if (UseExtraSpace) {
        // The signs make positive values push each edge outwards. The texture coordinates grow in
        // proportion, so the picture keeps its size while the quad gains room: with
        // FullSizedShape, a width of 100 and 10 extra on the left, the quad starts 10 further left
        // and u starts at -0.1.
        const Vector4 outwards = ExtraSpace * Vector4{-1, -1, 1, 1};
        place = {place.Left + outwards[0], place.Bottom + outwards[1], place.Right + outwards[2], place.Top + outwards[3]};
        uv += outwards / Vector4{size, size};
    }
    if (HasArea(place))
        GetPaints().AddQuad(mesh, place, {uv[0], uv[1], uv[2], uv[3]}, place);
}

void DsImage::GenerateSlicedSprite(MeshWriter& mesh, const Sprite& sprite) const
{
    const Rect& area = mesh.Area();
    // The floor of 0.01 keeps a zero or negative multiplier from breaking the division; a unit is
    // therefore at most 100.
    const float unit = 1 / std::max(PixelsPerUnitMultiplier(), 0.01f);
    Vector4 border = sprite.Border * unit;
    // Where there is no room for both borders of an axis, they shrink to fit.
    const Vector2 room = glm::min(area.Size() / glm::max(Vector2{border[0] + border[2], border[1] + border[3]}, 1e-3f), 1.f);
    // Reordered to left, bottom, right, top, to match Border and Padding.
    const Vector4 margin{Margin[0], Margin[3], Margin[2], Margin[1]};
    // Borders of 30 and 30 in an area 40 wide have a room of 2/3 and shrink to 20 each. With a
    // margin of 5, unit 1 and no padding, the left slice then runs from 5 outside the area to 15
    // inside it, still 20 wide.
    border = border * Vector4{room, room} - margin;
    const Vector4 padding = (sprite.Padding - margin) * unit;
    const Vector4 outer = sprite.OuterUv();
    const Vector4 inner = sprite.InnerUv();

    // Four cuts on each axis bound three columns and three rows; u and v list the matching cuts in
    // the texture, so the indices must stay in step.
    const float x[] = {area.Left + padding[0], area.Left + border[0], area.Right - border[2], area.Right - padding[2]};
    const float y[] = {area.Bottom + padding[1], area.Bottom + border[1], area.Top - border[3], area.Top - padding[3]};
    const float u[] = {outer[0], inner[0], inner[2], outer[2]};
    const float v[] = {outer[1], inner[1], inner[3], outer[3]};
    const Rect whole{x[0], y[0], x[3], y[3]};
    if (!HasArea(whole))
        return;
    const Paints paints = GetPaints();
    // The piece in the middle, column 1 and row 1, is drawn only if the centre is to be filled.
    // Each piece gets the same whole, which its gradient is measured against.
    for (int column = 0; column < 3; column++)
        for (int row = 0; row < 3; row++)
            if (column != 1 || row != 1 || FillsCentre())
                paints.AddQuad(
                    mesh, {x[column], y[row], x[column + 1], y[row + 1]}, {u[column], v[row], u[column + 1], v[row + 1]}, whole);
}

} // namespace Kwex::Tamber
