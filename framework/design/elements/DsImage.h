#pragma once
#include "engine/canvas/Image.h"
#include "framework/design/elements/DsBase.h"
#include "framework/design/presets/DsComponents.h"

namespace Kwex::Tamber {

enum class ColorScheme {
    None = 0,      // the image's own colour
    Presets = 2,   // one colour preset, which may be a gradient
    PresetsRGB = 3 // three, which repaint the sprite's red, green and blue
};
void Describe(TypeBuilder<ColorScheme>& type);

/// An image whose sprite and colours may be presets, and whose visible shape, without its margin, fills the rectangle.
/// Files write it as they write an Image; "Colours" names one preset or three:
/// `{"_t": "DsImage", "Sprite": "toys/star", "Colours": "shop"}`.
class DsImage final : public DsImageBase<Image> {
public:
    static void Describe(TypeBuilder<DsImage>& type);

    Tamber::ColorScheme GetColorScheme() const { return ColorScheme; }
    DsColorComponent GetColor1ColorComponent() const { return Color1ColorComponent.Instance(); }
    DsColorComponent GetColor2ColorComponent() const { return Color2ColorComponent.Instance(); }
    DsColorComponent GetColor3ColorComponent() const { return Color3ColorComponent.Instance(); }
    DsImageComponent GetImageComponent() const { return ImageComponent.Instance(); }

    /// Each chooses its scheme and shows at once. An absent preset only chooses None.
    void SetColor(Colour fillColor);
    void SetColor(const std::optional<DsColorComponent>& dsColorComponent);
    void SetColor(const DsColorComponent& red, const DsColorComponent& green, const DsColorComponent& blue);

    using Image::SetSprite;
    void SetSprite(const DsImageComponent& dsImageComponent);
    void UpdateSprite();

    void CheckAndUpdate() override;
    void SetNativeSize() override;
    void WriteMesh(MeshWriter& mesh) override;

    /// After writing one of these, call MarkVertices. Of the simple type: shows the whole texture, around the pivot.
    bool FullSizedShape = false;
    /// Of the simple type: room around the picture for a material to draw in; left, bottom, right, top.
    bool UseExtraSpace = false;
    Vector4 ExtraSpace{0};

private:
    friend struct DsLayoutParamDsImage;
    struct Paints;

    void ReadColours(const Authored& whole);
    void CheckUpdateMaterial();
    Paints GetPaints() const;
    Rect GetDrawingDimensions(const Rect& area, const Sprite& sprite) const;
    void GenerateSimpleSprite(MeshWriter& mesh, const Sprite& sprite) const;
    void GenerateSlicedSprite(MeshWriter& mesh, const Sprite& sprite) const;

    Tamber::ColorScheme ColorScheme = Tamber::ColorScheme::None;
    DsImageComponent ImageComponent;
    DsColorComponent Color1ColorComponent;
    DsColorComponent Color2ColorComponent;
    DsColorComponent Color3ColorComponent;
    /// Left, top, right, bottom, in the sprite's pixels. An image preset brings its own.
    Vector4 Margin{0};
    AssetRef<Material> MaterialRGB{std::string("shaders/ThreeColours.glsl")};
};

} // namespace Kwex::Tamber
