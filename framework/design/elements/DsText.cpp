/*
 * Gives the text or icon on its object a colour, and a text also its style, font, material and
 * alignment, from presets. Setters that take a component apply it at once through CheckAndUpdate.
 * A lock paints a fixed ink over the colour and keeps the covered one in CoveredColour; while that
 * holds a value, colour presets are written there instead of to the text, and unlocking brings the
 * latest one out.
 */
#include "framework/design/elements/DsText.h"

#include "engine/graphics/Material.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Icon.h"
#include "engine/text/Label.h"

namespace Kwex::Tamber {

static Colour LockedColour()
{
    return DsColorComponent::OfPreset("ink.light").GetColor();
}

void DsText::Describe(TypeBuilder<DsText>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsText");
    type.Base<DsBase>();
    type.Member("Alignment", &DsText::TextAlignmentOptions);
    type.Member("Colour", &DsText::DsColorComponent);
    type.Member("Style", &DsText::DsTextComponent);
    type.Member("CoveredColour", &DsText::CoveredColour);
}
LIST_TYPE(DsText);

Lettering* DsText::Text() const
{
    // A Label is preferred to other lettering on the object. The result is null when there is
    // neither, as on an object with only an icon.
    const ObjectRef<Label> label = Owner().Find<Label>();
    return label ? label.Get() : Owner().Find<Lettering>().Get();
}

bool DsText::IsOnCanvas() const
{
    return Owner().Find<Label>() || Owner().Find<Icon>();
}

std::optional<Colour> DsText::ShownColour() const
{
    if (const Lettering* const text = Text())
        return text->GetColour();
    const ObjectRef<Icon> icon = Owner().Find<Icon>();
    return icon ? std::optional(icon->GetColour()) : std::nullopt;
}

void DsText::ShowColour(Colour colour) const
{
    if (Lettering* const text = Text())
        text->SetColour(colour);
    else if (const ObjectRef<Icon> icon = Owner().Find<Icon>())
        icon->SetColour(colour);
}

DsColorComponent DsText::GetDsColorComponent() const
{
    // The written preset comes first, then the colour under a lock, then the one on show, so a
    // locked text does not report the ink of the lock.
    if (!DsColorComponent.IsUnset())
        return DsColorComponent.Instance();
    const std::optional<Colour> colour = CoveredColour ? CoveredColour : ShownColour();
    return colour ? DsColorComponent::OfColour(*colour) : DsColorComponent;
}

DsTextComponent DsText::GetDsTextComponent() const
{
    // Null both when a preset is set and when there is no text; either way the stored component is
    // the answer.
    const Lettering* const text = DsTextComponent.IsUnset() ? Text() : nullptr;
    return text ? DsTextComponent::OfParameters(TextComponentParameters::Of(text->Style(), text->GetFont()))
                : DsTextComponent.Instance();
}

void DsText::SetColor(const Tamber::DsColorComponent& dsColorComponent)
{
    DsColorComponent = dsColorComponent.Instance();
    CheckAndUpdate();
}

void DsText::SetTextPreset(const Tamber::DsTextComponent& dsTextComponent)
{
    DsTextComponent = dsTextComponent.Instance();
    CheckAndUpdate();
}

void DsText::SetColor(std::string_view colorPresetName)
{
    // The overloads that take a name only store it, and only for a Label or an Icon; it shows with
    // the next CheckAndUpdate.
    if (IsOnCanvas())
        DsColorComponent.SetIdByPresetName(colorPresetName);
}

void DsText::SetTextPreset(std::string_view textPresetName)
{
    if (IsOnCanvas())
        DsTextComponent.SetIdByPresetName(textPresetName);
}

void DsText::SetLocked(bool isLocked)
{
    // Locking twice would otherwise save the ink of the lock as the covered colour. Past this line
    // an unlock is sure to find a value in CoveredColour.
    if (isLocked == CoveredColour.has_value())
        return;
    if (isLocked) {
        CoveredColour = ShownColour();
        return ShowColour(LockedColour());
    }
    const Colour covered = *std::exchange(CoveredColour, std::nullopt);
    if (ShownColour() == LockedColour()) // else somebody has coloured the label itself since
        ShowColour(covered);
    if (const ObjectRef<Label> label = Owner().Find<Label>())
        label->MatchGround();
}

void DsText::CheckAndUpdate()
{
    // Under a lock the new colour waits in CoveredColour. Without a colour preset, the colour on
    // show stays.
    if (!DsColorComponent.IsUnset() && CoveredColour)
        CoveredColour = DsColorComponent.GetColor();
    else if (!DsColorComponent.IsUnset())
        ShowColour(DsColorComponent.GetColor());
    if (Lettering* const text = Text())
        UpdateText(*text);
}

/// The label shapes itself anew when it is next measured or drawn, and only if something is different.
void DsText::UpdateText(Lettering& text) const
{
    // Set before the early return, so an alignment holds without a style preset too.
    if (TextAlignmentOptions)
        text.SetAlignment(*TextAlignmentOptions);
    if (DsTextComponent.IsUnset())
        return;
    const TextComponentParameters& preset = DsTextComponent.GetParameters();
    // The preset is applied on top of the text's present style. Font and material are replaced
    // only where the preset names them.
    text.SetStyle(preset.AppliedTo(text.Style()));
    if (!preset.FontAsset.IsEmpty())
        text.SetFont(preset.FontAsset);
    if (!preset.Material.IsEmpty())
        text.SetMaterial(preset.Material.Get());
}

} // namespace Kwex::Tamber
