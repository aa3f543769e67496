#pragma once
#include "engine/canvas/Box.h"
#include "framework/design/elements/DsBase.h"
#include "framework/design/elements/SolidStyle.h"
#include "framework/design/presets/DsConfigBase.h"

namespace Kwex::Tamber {

/// A box whose shape and colours are presets, so that layouts, buttons and animations can change them.
/// Files write it as they write a Box, `{"_t": "DsImageSolid", "Style": "button mint"}`, or name the presets one by one.
/// The box's single words, such as "Radius", hold under every preset.
class DsImageSolid final : public DsImageBase<Box> {
public:
    static void Describe(TypeBuilder<DsImageSolid>& type);

    /// None of these three shows before UpdateDesign. An absent colour stays as it is.
    void SetColor(const std::optional<DsColorComponent>& fillColor, const std::optional<DsColorComponent>& outlineColor = {});
    void SetSolidPreset(const DsSolidComponent& dsSolidComponent) { SolidComponent = dsSolidComponent.Instance(); }
    /// Gives the theme's preset of that id these values, and shows them in every box that has it. An unknown id changes nothing.
    static void UpdatePreset(const DsSolidComponentConfig& preset);

    /// Stands in for the alpha of the colours.
    float Opacity = 1;

    DsColorComponent GetFillColorComponent() const { return FillColorComponent.Instance(); }
    DsColorComponent GetOutlineColorComponent() const { return OutlineColorComponent.Instance(); }
    DsSolidComponent GetSolidComponent() const { return SolidComponent.Instance(); }

    /// Shape, colours and opacity at once, and shown.
    void SetStyle(std::string_view style) override;
    std::string_view Role() const override;

    /// The face of a locked control lies flat. That only covers the presets: they may change meanwhile, and show afterwards.
    void SetLocked(bool isLocked);
    bool IsLocked() const { return LockedFill.has_value(); }

    void CheckAndUpdate() override;
    void WriteMesh(MeshWriter& mesh) override;

private:
    BoxStyle BaseLook() const override;
    void ReadStyle(const Authored& whole) override;
    void Take(const SolidStyle& style);
    const DsColorComponent& VisibleFill() const { return LockedFill ? *LockedFill : FillColorComponent; }

    DsSolidComponent SolidComponent;
    DsColorComponent FillColorComponent;
    DsColorComponent OutlineColorComponent;
    std::optional<DsColorComponent> LockedFill;

    std::optional<std::string> ShownFill;
};

} // namespace Kwex::Tamber
