/*
 * Turns what a toggle reports into trying a colour on and wearing it. SetState raises OnSelect
 * when the card becomes selected, and OnEquip when an "on" arrives while it is already selected,
 * owned and not worn. Init comes first, as it sets the colour and the ColorId that UpdateState
 * compares.
 */
#include "game/screens/customization/looks/ColorCardController.h"

#include "engine/canvas/Graphic.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "framework/application/Lookups.h"
#include "game/screens/customization/looks/LookCardView.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"

namespace Kwex::Valdor {

void ColorCardController::Describe(TypeBuilder<ColorCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Color.ColorCardController");
    type.Base<Component>();
    type.Required("Toggle", &ColorCardController::Toggle);
    type.Required("Swatch", &ColorCardController::Swatch);
    type.Required("View", &ColorCardController::View);
}
LIST_TYPE(ColorCardController);

void ColorCardController::Init(Ref<Valdor::CharacterSkinColor> colour, ToggleGroup& group)
{
    CharacterSkinColor = std::move(colour);
    const SkinColorDefinition definition
        = GetService<ICharacterAssetsLoadingService>()->GetSkinColorDefinition(CharacterSkinColor->Number);
    ColorId = definition.Id;
    Swatch->SetColour(definition.Color);
    Toggle->SetGroup(group);
    Toggle->ValueChanged.Subscribe(*this, &ColorCardController::SetState);
}

void ColorCardController::UpdateState(const PlayerCustom& worn)
{
    Equipped = ColorId == worn.SkinColorId;
    Refresh();
}

void ColorCardController::Select()
{
    Toggle->SetIsOn(true);
}

void ColorCardController::SetState(bool active)
{
    // The old value decides: off to on selects, on to on may equip, and a change to off just
    // redraws.
    const bool wasSelected = std::exchange(Selected, active);
    Refresh();
    if (active && !wasSelected) {
        OnSelect();
    } else if (active && CharacterSkinColor->Owned && !Equipped) {
        // Comes after Refresh, which would put the layout back to "Use". The card looks worn
        // before the equip is confirmed, and the list calls Refresh again if it fails.
        View->AnimateEquipping();
        OnEquip();
    }
}

void ColorCardController::Refresh() const
{
    View->UpdateState({.IsSelected = Selected, .IsOwned = CharacterSkinColor->Owned, .IsEquipped = Equipped}, true);
}

} // namespace Kwex::Valdor
