/*
 * Holds, for six kinds of design-system element, the values that one layout keeps. Each record
 * names itself and its element type to DsLayoutParamBase. LayoutText.cpp first saves a record from
 * the live element, then reads a file's words over it, and reaches the element through the `Param`
 * that the records inherit. SaveMyParam may change the record, while UpdateMyParam is const and
 * leaves its fields alone.
 */
#pragma once
#include "engine/graphics/SpriteRenderer.h"
#include "framework/design/elements/DsImage.h"
#include "framework/design/layouts/DsLayoutParamBase.h"

// What layouts store of the design system's elements. Presets go in and out as copies.
namespace Kwex::Tamber {

class DsButton;
class DsImageSolid;
class DsLayoutChanger;
class DsSpriteRenderer;
class DsText;
struct SolidStyle;

struct DsLayoutParamDsImage : DsLayoutParamBase<DsLayoutParamDsImage, DsImage> {
    static void Describe(TypeBuilder<DsLayoutParamDsImage>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    bool Enabled = false;
    // None counts as unset: CompletePictures gives such a record Presets and the current colour
    // when another layout sets a scheme.
    Tamber::ColorScheme ColorScheme = Tamber::ColorScheme::None;
    DsImageComponent ImageComponent;
    DsColorComponent Color1ColorComponent;
    DsColorComponent Color2ColorComponent;
    DsColorComponent Color3ColorComponent;
    Vector4 Margin{0};
};

struct DsLayoutParamDsSolid : DsLayoutParamBase<DsLayoutParamDsSolid, DsImageSolid> {
    static void Describe(TypeBuilder<DsLayoutParamDsSolid>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    /// Shape, colours and opacity.
    void Take(const SolidStyle& style);
    void ReadStyle(const Authored& whole);

    bool Enabled = false;
    DsSolidComponent SolidComponent;
    float Opacity = 0;
    DsColorComponent FillColorComponent;
    DsColorComponent OutlineColorComponent;
};

/// What is unset leaves the label as it is.
struct DsLayoutParamDsText : DsLayoutParamBase<DsLayoutParamDsText, DsText> {
    static void Describe(TypeBuilder<DsLayoutParamDsText>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    bool Enabled = false;
    std::optional<TextAlignment> TextAlignmentOptions;
    Tamber::DsColorComponent DsColorComponent;
    Tamber::DsTextComponent DsTextComponent;
};

struct DsLayoutParamDsSpriteRenderer : DsLayoutParamBase<DsLayoutParamDsSpriteRenderer, DsSpriteRenderer> {
    static void Describe(TypeBuilder<DsLayoutParamDsSpriteRenderer>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    // While this is false, ColorComponent counts as unset; the word "Colour" therefore turns it on
    // along with the colour.
    bool OverrideColor = false;
    SpriteDrawMode DrawMode = SpriteDrawMode::Simple;
    Vector2 Size{0};
    DsColorComponent ColorComponent;
    DsImageComponent ImageComponent;
};

struct DsLayoutParamDsLayoutChanger : DsLayoutParamBase<DsLayoutParamDsLayoutChanger, DsLayoutChanger> {
    static void Describe(TypeBuilder<DsLayoutParamDsLayoutChanger>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    // ReadLayout stores a name here after the changer has confirmed that it has such a layout.
    std::string LayoutName;
};

struct DsLayoutParamDsButton : DsLayoutParamBase<DsLayoutParamDsButton, DsButton> {
    static void Describe(TypeBuilder<DsLayoutParamDsButton>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    // The file names a preset by text; ReadButton turns that into this index through FindPreset.
    int SelectedPresetIndex = 0;
};

} // namespace Kwex::Tamber
