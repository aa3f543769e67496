#pragma once
#include "framework/design/elements/DsBase.h"
#include "framework/design/presets/DsComponents.h"

namespace Orbis {
class Lettering;
}

namespace Kwex::Tamber {

/// Styles the Label or WorldLabel on its object from a text preset and a colour preset; an Icon takes the colour alone.
/// What is unset here stays as the label has it, so `{"_t": "DsText"}` beside a label only opens it to animations.
/// Files may write "Style" and "Colour" for the two presets, and "Alignment".
class DsText final : public DsBase {
public:
    static void Describe(TypeBuilder<DsText>& type);

    /// Where a preset is unset, these give what the label shows.
    Tamber::DsColorComponent GetDsColorComponent() const;
    Tamber::DsTextComponent GetDsTextComponent() const;

    /// These show at once.
    void SetColor(const Tamber::DsColorComponent& dsColorComponent);
    void SetTextPreset(const Tamber::DsTextComponent& dsTextComponent);

    /// These show with the next update. The two by name do nothing for a label in the world.
    void SetColor(std::string_view colorPresetName);
    void SetTextPreset(std::string_view textPresetName);
    void SetTextAlignmentOptions(TextAlignment alignmentOptions) { TextAlignmentOptions = alignmentOptions; }
    void SetTextAlignmentOptions(VerticalAlignment vertical, HorizontalAlignment horizontal)
    {
        TextAlignmentOptions = Combine(vertical, horizontal);
    }

    /// On a locked control it is pale. That only covers its colour, which may change meanwhile.
    void SetLocked(bool isLocked);

    /// Null for an icon.
    Lettering* Text() const;

    void CheckAndUpdate() override;

private:
    friend struct DsLayoutParamDsText;

    void UpdateText(Lettering& text) const;
    bool IsOnCanvas() const;
    std::optional<Colour> ShownColour() const;
    void ShowColour(Colour colour) const;

    std::optional<TextAlignment> TextAlignmentOptions;
    Tamber::DsColorComponent DsColorComponent;
    Tamber::DsTextComponent DsTextComponent;
    /// While it is locked: what it shows afterwards.
    std::optional<Colour> CoveredColour;
};

} // namespace Kwex::Tamber
