#include "framework/design/elements/DsText.h"

#include "engine/graphics/Material.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Icon.h"
#include "engine/text/Label.h"

namespace Kwex::Tamber {

void DsText::Describe(TypeBuilder<DsText>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsText");
    type.Base<DsBase>();
    type.Member("Alignment", &DsText::TextAlignmentOptions);
    type.Member("Colour", &DsText::DsColorComponent);
    type.Member("Style", &DsText::DsTextComponent);
}

Lettering* DsText::Text() const
{
    const ObjectRef<Label> label = Owner().Find<Label>();
    return label ? label.Get() : Owner().Find<Lettering>().Get();
}

bool DsText::IsOnCanvas() const
{
    return Owner().Find<Label>() || Owner().Find<Icon>();
}

DsColorComponent DsText::GetDsColorComponent() const
{
    if (!DsColorComponent.IsUnset())
        return DsColorComponent.Instance();
    if (const Lettering* const text = Text())
        return DsColorComponent::OfColour(text->GetColour());
    const ObjectRef<Icon> icon = Owner().Find<Icon>();
    return icon ? DsColorComponent::OfColour(icon->GetColour()) : DsColorComponent;
}

DsTextComponent DsText::GetDsTextComponent() const
{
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
    if (IsOnCanvas())
        DsColorComponent.SetIdByPresetName(colorPresetName);
}

void DsText::SetTextPreset(std::string_view textPresetName)
{
    if (IsOnCanvas())
        DsTextComponent.SetIdByPresetName(textPresetName);
}

void DsText::CheckAndUpdate()
{
    if (Lettering* const text = Text())
        UpdateText(*text);
    else if (const ObjectRef<Icon> icon = Owner().Find<Icon>(); icon && !DsColorComponent.IsUnset())
        icon->SetColour(DsColorComponent.GetColor());
}

/// The label shapes itself anew when it is next measured or drawn, and only if something is different.
void DsText::UpdateText(Lettering& text) const
{
    if (!DsColorComponent.IsUnset())
        text.SetColour(DsColorComponent.GetColor());
    if (TextAlignmentOptions)
        text.SetAlignment(*TextAlignmentOptions);
    if (DsTextComponent.IsUnset())
        return;
    const TextComponentParameters& preset = DsTextComponent.GetParameters();
    text.SetStyle(preset.AppliedTo(text.Style()));
    if (!preset.FontAsset.IsEmpty())
        text.SetFont(preset.FontAsset);
    if (!preset.Material.IsEmpty())
        text.SetMaterial(preset.Material.Get());
}

} // namespace Kwex::Tamber
