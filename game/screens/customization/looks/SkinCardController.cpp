/*
 * Decides on each tap whether an outfit is tried on or worn. Unlike a colour card it does not
 * change Selected on its own: it raises OnSelect, and the list answers with SetState. Init has to
 * come before the other calls, which read CharacterSkin.
 */
#include "game/screens/customization/looks/SkinCardController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/screens/customization/looks/LookCardView.h"
#include "game/services/skins/SkinDefinition.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void SkinCardController::Describe(TypeBuilder<SkinCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Skin.SkinCardController");
    type.Base<Component>();
    type.Required("CardButton", &SkinCardController::CardButton);
    type.Required("Picture", &SkinCardController::Picture);
    type.Required("LayoutChangerRarity", &SkinCardController::LayoutChangerRarity);
    type.Required("View", &SkinCardController::View);
}
LIST_TYPE(SkinCardController);

void SkinCardController::Init(Ref<Sprite> sprite, Ref<ICharacterSkin> skin, Ref<Valdor::SkinDefinition> definition)
{
    CharacterSkin = std::move(skin);
    SkinDefinition = std::move(definition);
    // A rarity without a layout stops the card here, before its button gets a click.
    if (!LayoutChangerRarity->HasLayoutName(NameOf(CharacterSkin->Rarity)))
        throw InvalidOperationError("invalid skin rarity");
    LayoutChangerRarity->ChangeTo(NameOf(CharacterSkin->Rarity));
    Picture->SetSprite(std::move(sprite));
    CardButton->SetClick([this] { Select(); });
}

void SkinCardController::Select()
{
    // A first tap raises OnSelect; a second one on an owned, unworn card goes on to OnEquip. A
    // locked or worn card raises OnSelect again, and the list ignores it if the card is already
    // the selected one.
    if (!Selected || !CharacterSkin->Owned || Equipped)
        return OnSelect();
    View->AnimateEquipping();
    OnEquip();
}

void SkinCardController::SetState(bool selected)
{
    Selected = selected;
    Show(true);
}

void SkinCardController::UpdateState(const PlayerCustom& worn)
{
    Equipped = CharacterSkin->Custom->SkinId == worn.SkinId;
    Refresh();
}

void SkinCardController::Show(bool playAnimation) const
{
    View->UpdateState({.IsSelected = Selected, .IsOwned = CharacterSkin->Owned, .IsEquipped = Equipped}, playAnimation);
}

} // namespace Kwex::Valdor
