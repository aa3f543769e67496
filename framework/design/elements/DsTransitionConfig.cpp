/*
 * Restyles the parts of a control for the state it enters. UpdateByPreset picks one state's entry
 * from a config, UpdateTransition walks that entry's parts in order, and Restyle sends each part
 * to the overload for its kind of element. The settings all sit in the part itself, and its type
 * decides which of them are read. The Describe functions tie the members to the names they are
 * known by outside the code.
 */
#include "framework/design/elements/DsTransitionConfig.h"

#include "engine/base/Lists.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsText.h"
#include "framework/design/layouts/DsLayoutChanger.h"

namespace Kwex::Tamber {

namespace {

void Restyle(DsLayoutChanger& changer, const TransitionDsComponent& part)
{
    // The index counts into the changer's present list of names, so reordering its layouts changes
    // which one a part picks.
    const std::vector<std::string> names = changer.GetLayoutNameList();
    changer.ChangeTo(At(names, part.LayoutSelectedIndex), true);
}

void Restyle(DsImageSolid& solid, const TransitionDsComponent& part)
{
    if (part.ChangeComponentPreset)
        solid.SetSolidPreset(part.DsSolidComponent);
    if (part.ChangeComponentColor)
        solid.SetColor(part.Color, part.OutlineColor);
    // This comes after both setters and runs even with both flags off, so such a part still
    // refreshes the solid.
    solid.UpdateDesign();
}

void Restyle(DsText& text, const TransitionDsComponent& part)
{
    if (part.ChangeComponentPreset)
        text.SetTextPreset(part.DsTextComponent);
    // A text takes one colour; the part's OutlineColor and ColorB go unread here.
    if (part.ChangeComponentColor)
        text.SetColor(part.Color);
    text.UpdateDesign();
}

void Restyle(DsImage& image, const TransitionDsComponent& part)
{
    // The scheme decides how many of the part's colours count: three for PresetsRGB, one for
    // Presets and none for None, which gives plain white.
    switch (part.ColorScheme) {
    case ColorScheme::PresetsRGB:
        return image.SetColor(part.Color, part.OutlineColor, part.ColorB);
    case ColorScheme::Presets:
        return image.SetColor(part.Color);
    case ColorScheme::None:
        return image.SetColor(Colour::White());
    }
    // Each case returns, so this is reached only by a scheme that no case names.
    throw ArgumentError("ColorScheme");
}

void Restyle(const TransitionDsComponent& part)
{
    // The overload is chosen at compile time from the element that is passed in, so each case
    // below must hand over the reference that belongs to its type.
    const auto restyle = [&](const auto& element) {
        if (element)
            Restyle(*element, part);
    };
    switch (part.DsComponentType) {
    case DsComponentType::Layout:
        return restyle(part.DsLayoutChanger);
    case DsComponentType::Solid:
        return restyle(part.DsImageSolid);
    case DsComponentType::Text:
        return restyle(part.DsText);
    case DsComponentType::Image:
        return restyle(part.DsImage);
    }
    throw ArgumentError("DsComponentType");
}

} // namespace

// A new kind needs its value here and a case in Restyle, which throws for a kind it doesn't know.
void Describe(TypeBuilder<DsComponentType>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsTransition.DsComponentType");
    type.Value<DsComponentType::Layout>();
    type.Value<DsComponentType::Solid>();
    type.Value<DsComponentType::Text>();
    type.Value<DsComponentType::Image>();
}

void TransitionDsComponent::Describe(TypeBuilder<TransitionDsComponent>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsTransition.TransitionDsComponent");
    type.Member("DsComponentType", &TransitionDsComponent::DsComponentType);
    type.Member("DsLayoutChanger", &TransitionDsComponent::DsLayoutChanger);
    type.Member("LayoutSelectedIndex", &TransitionDsComponent::LayoutSelectedIndex);
    type.Member("DsImageSolid", &TransitionDsComponent::DsImageSolid);
    type.Member("DsText", &TransitionDsComponent::DsText);
    type.Member("DsImage", &TransitionDsComponent::DsImage);
    type.Member("ChangeComponentPreset", &TransitionDsComponent::ChangeComponentPreset);
    type.Member("DsSolidComponent", &TransitionDsComponent::DsSolidComponent);
    type.Member("DsTextComponent", &TransitionDsComponent::DsTextComponent);
    type.Member("ChangeComponentColor", &TransitionDsComponent::ChangeComponentColor);
    type.Member("ColorScheme", &TransitionDsComponent::ColorScheme);
    type.Member("Color", &TransitionDsComponent::Color);
    type.Member("OutlineColor", &TransitionDsComponent::OutlineColor);
    type.Member("ColorB", &TransitionDsComponent::ColorB);
}

void TransitionStateConfig::Describe(TypeBuilder<TransitionStateConfig>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsTransition.TransitionStateConfig");
    type.Member("DsSelectionState", &TransitionStateConfig::DsSelectionState);
    type.Member("TransitionDsComponentList", &TransitionStateConfig::TransitionDsComponentList);
}

void DsTransitionConfig::Describe(TypeBuilder<DsTransitionConfig>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsTransition.DsTransitionConfig");
    type.Member("PresetName", &DsTransitionConfig::PresetName);
    type.Member("TransitionStateConfigList", &DsTransitionConfig::TransitionStateConfigList);
}

void DsTransitionUtil::UpdateByPreset(const DsTransitionConfig& dsTransitionConfig, SelectionState selectionState)
{
    const std::vector<TransitionStateConfig>& states = dsTransitionConfig.TransitionStateConfigList;
    // With Normal as its one entry, a config asked for Selected finds no match and shows Normal. A
    // config with no entries changes nothing.
    if (const TransitionStateConfig* const own = FindBy(states, &TransitionStateConfig::DsSelectionState, selectionState))
        UpdateTransition(*own);
    else if (!states.empty())
        UpdateTransition(states.front());
}

void DsTransitionUtil::UpdateTransition(const TransitionStateConfig& transitionStateConfig)
{
    // List order matters where two parts share an element: what the later one sets replaces the
    // earlier.
    for (const TransitionDsComponent& part : transitionStateConfig.TransitionDsComponentList)
        Restyle(part);
}

} // namespace Kwex::Tamber
