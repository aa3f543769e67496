/*
 * Copies values between design components and the records that layouts keep of them. SaveMyParam
 * fills a record from its component and UpdateMyParam writes it back; both use Param unchecked, as
 * SaveParam and UpdateParam in the base test it first. Most writers set plain values and then have
 * the component redraw itself from them. A value added to a record has to appear in its save, its
 * update and its description, or it is lost on one of these ways.
 */
#include "framework/design/layouts/ElementParams.h"

#include "framework/design/elements/DsButton.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsSpriteRenderer.h"
#include "framework/design/elements/DsText.h"
#include "framework/design/layouts/DsLayoutChanger.h"

namespace Kwex::Tamber {

void DsLayoutParamDsImage::Describe(TypeBuilder<DsLayoutParamDsImage>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamDsImage");
    type.Member("Param", &DsLayoutParamDsImage::Param);
    type.Member("Enabled", &DsLayoutParamDsImage::Enabled);
    type.Member("ColorScheme", &DsLayoutParamDsImage::ColorScheme);
    type.Member("ImageComponent", &DsLayoutParamDsImage::ImageComponent);
    type.Member("Color1ColorComponent", &DsLayoutParamDsImage::Color1ColorComponent);
    type.Member("Color2ColorComponent", &DsLayoutParamDsImage::Color2ColorComponent);
    type.Member("Color3ColorComponent", &DsLayoutParamDsImage::Color3ColorComponent);
    type.Member("Margin", &DsLayoutParamDsImage::Margin);
}

void DsLayoutParamDsImage::SaveMyParam()
{
    const DsImage& image = *Param;
    Enabled = image.IsEnabled();
    ColorScheme = image.ColorScheme;
    ImageComponent = image.GetImageComponent();
    Color1ColorComponent = image.GetColor1ColorComponent();
    Color2ColorComponent = image.GetColor2ColorComponent();
    Color3ColorComponent = image.GetColor3ColorComponent();
    Margin = image.Margin;
}

void DsLayoutParamDsImage::UpdateMyParam() const
{
    DsImage& image = *Param;
    image.SetEnabled(Enabled);
    image.ColorScheme = ColorScheme;
    image.ImageComponent = ImageComponent.Instance();
    image.Color1ColorComponent = Color1ColorComponent.Instance();
    image.Color2ColorComponent = Color2ColorComponent.Instance();
    image.Color3ColorComponent = Color3ColorComponent.Instance();
    image.Margin = Margin;
    // Comes last, so that the image is worked out from the values just set and not from a mixture
    // of old and new.
    image.UpdateDesignFromDsLayoutChanger();
}

void DsLayoutParamDsSolid::Describe(TypeBuilder<DsLayoutParamDsSolid>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamDsSolid");
    type.Member("Param", &DsLayoutParamDsSolid::Param);
    type.Member("Enabled", &DsLayoutParamDsSolid::Enabled);
    type.Member("SolidComponent", &DsLayoutParamDsSolid::SolidComponent);
    type.Member("Opacity", &DsLayoutParamDsSolid::Opacity);
    type.Member("FillColorComponent", &DsLayoutParamDsSolid::FillColorComponent);
    type.Member("OutlineColorComponent", &DsLayoutParamDsSolid::OutlineColorComponent);
    // Lets a file give one style in place of the separate members, which ReadStyle spreads over
    // the record.
    type.Shorthand({"Style"}, &DsLayoutParamDsSolid::ReadStyle);
}

void DsLayoutParamDsSolid::ReadStyle(const Authored& whole)
{
    Take(SolidStyle::Read(whole["Style"]));
}

// Shared by ReadStyle and other code that has a style at hand. It leaves Enabled as the record has
// it.
void DsLayoutParamDsSolid::Take(const SolidStyle& style)
{
    SolidComponent = style.Solid;
    FillColorComponent = style.Fill;
    Opacity = style.Opacity;
    // A style without an outline keeps the record's present one, while solid, fill and opacity are
    // always replaced.
    if (!style.Outline.IsUnset())
        OutlineColorComponent = style.Outline;
}

void DsLayoutParamDsSolid::SaveMyParam()
{
    Enabled = Param->IsEnabled();
    SolidComponent = Param->GetSolidComponent();
    Opacity = Param->Opacity;
    FillColorComponent = Param->GetFillColorComponent();
    OutlineColorComponent = Param->GetOutlineColorComponent();
}

// Solid, opacity and both colours are all in place before the design is updated once for all of
// them.
void DsLayoutParamDsSolid::UpdateMyParam() const
{
    Param->SetEnabled(Enabled);
    Param->SetSolidPreset(SolidComponent);
    Param->Opacity = Opacity;
    Param->SetColor(FillColorComponent, OutlineColorComponent);
    Param->UpdateDesignFromDsLayoutChanger();
}

void DsLayoutParamDsText::Describe(TypeBuilder<DsLayoutParamDsText>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamDsText");
    type.Member("Param", &DsLayoutParamDsText::Param);
    type.Member("Enabled", &DsLayoutParamDsText::Enabled);
    // The words in files differ from the field names here: "Alignment", "Colour" and "Style" stand
    // for TextAlignmentOptions, DsColorComponent and DsTextComponent. Renaming a field leaves
    // files alone, renaming a word does not.
    type.Member("Alignment", &DsLayoutParamDsText::TextAlignmentOptions);
    type.Member("Colour", &DsLayoutParamDsText::DsColorComponent);
    type.Member("Style", &DsLayoutParamDsText::DsTextComponent);
}

void DsLayoutParamDsText::SaveMyParam()
{
    const DsText& text = *Param;
    Enabled = text.IsEnabled();
    TextAlignmentOptions = text.TextAlignmentOptions;
    DsColorComponent = text.DsColorComponent.Instance();
    DsTextComponent = text.DsTextComponent.Instance();
}

void DsLayoutParamDsText::UpdateMyParam() const
{
    DsText& text = *Param;
    text.SetEnabled(Enabled);
    text.DsColorComponent = DsColorComponent.Instance();
    text.DsTextComponent = DsTextComponent.Instance();
    text.TextAlignmentOptions = TextAlignmentOptions;
    // The alignment too must be set before this call, since nothing after it refreshes the text.
    text.UpdateDesignFromDsLayoutChanger();
}

void DsLayoutParamDsSpriteRenderer::Describe(TypeBuilder<DsLayoutParamDsSpriteRenderer>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamDsSpriteRenderer");
    type.Member("Param", &DsLayoutParamDsSpriteRenderer::Param);
    type.Member("OverrideColor", &DsLayoutParamDsSpriteRenderer::OverrideColor);
    type.Member("DrawMode", &DsLayoutParamDsSpriteRenderer::DrawMode);
    type.Member("Size", &DsLayoutParamDsSpriteRenderer::Size);
    type.Member("ColorComponent", &DsLayoutParamDsSpriteRenderer::ColorComponent);
    type.Member("ImageComponent", &DsLayoutParamDsSpriteRenderer::ImageComponent);
}

void DsLayoutParamDsSpriteRenderer::SaveMyParam()
{
    OverrideColor = Param->OverrideColor;
    ColorComponent = Param->GetDsColorComponent();
    ImageComponent = Param->GetDsImageComponent();
    Size = Param->Size();
    DrawMode = Param->DrawMode();
}

// The record has no Enabled value, unlike those of images, solids and texts, so a layout leaves
// that state of the renderer as it is.
void DsLayoutParamDsSpriteRenderer::UpdateMyParam() const
{
    Param->OverrideColor = OverrideColor;
    Param->SetColor(ColorComponent);
    Param->SetSprite(ImageComponent.Instance());
    Param->SetSize(Size);
    Param->SetDrawMode(DrawMode);
    Param->UpdateDesignFromDsLayoutChanger();
}

void DsLayoutParamDsLayoutChanger::Describe(TypeBuilder<DsLayoutParamDsLayoutChanger>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamDsLayoutChanger");
    type.Member("Param", &DsLayoutParamDsLayoutChanger::Param);
    type.Member("LayoutName", &DsLayoutParamDsLayoutChanger::LayoutName);
}

void DsLayoutParamDsLayoutChanger::SaveMyParam()
{
    LayoutName = Param->LayoutName;
}

// For a changer below the one that is changing. The name is put straight into LayoutName, and the
// call after it has no argument, so the order matters: the other way round it would work with the
// old name.
void DsLayoutParamDsLayoutChanger::UpdateMyParam() const
{
    Param->LayoutName = LayoutName;
    Param->UpdateDesignFromDsLayoutChanger();
}

void DsLayoutParamDsButton::Describe(TypeBuilder<DsLayoutParamDsButton>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamDsButton");
    type.Member("Param", &DsLayoutParamDsButton::Param);
    type.Member("SelectedPresetIndex", &DsLayoutParamDsButton::SelectedPresetIndex);
}

void DsLayoutParamDsButton::SaveMyParam()
{
    SelectedPresetIndex = Param->SelectedPresetIndex;
}

// Reached through DsLayoutChanger::IsEligible and not through Apply. The button gets its index by
// ChangeTo, the same call that DsLayoutHelper uses, and needs no separate design update here.
void DsLayoutParamDsButton::UpdateMyParam() const
{
    Param->ChangeTo(SelectedPresetIndex);
}

} // namespace Kwex::Tamber
