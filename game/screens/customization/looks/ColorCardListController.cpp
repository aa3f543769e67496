/*
 * Makes a card for each colour and keeps the picked one in SelectedColorCard. A card's OnSelect
 * leads to SelectSkinColor, which colours the figure, and its OnEquip to EquipSkinColor, which
 * asks the backend. The worn colour comes back through OnPlayerUpdated, which marks its card and
 * selects it. The outfit list works with this one both ways: it tells whether the outfit takes a
 * colour, and it asks SelectedColorId for one after loading an outfit.
 */
#include "game/screens/customization/looks/ColorCardListController.h"

#include "engine/objects/SceneObject.h"
#include "engine/widgets/ToggleGroup.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/player/Player.h"
#include "game/pawns/characters/CharacterCustomize.h"
#include "game/screens/customization/looks/ColorCardController.h"
#include "game/screens/customization/looks/SkinCardListController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/skins/ICharacterSkinService.h"

#include <algorithm>

namespace Kwex::Valdor {

void ColorCardListController::Describe(TypeBuilder<ColorCardListController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Color.ColorCardListController");
    type.Base<Component>();
    type.Required("ColorCardControllerTemplate", &ColorCardListController::ColorCardControllerTemplate);
    type.Required("ColorListHolder", &ColorCardListController::ColorListHolder);
    type.Required("Pawn", &ColorCardListController::Pawn);
}
LIST_TYPE(ColorCardListController);

void ColorCardListController::Init(const CharacterSkinColorList& colours, Valdor::SkinCardListController& skins)
{
    SkinCardListController = skins;
    for (const Ref<CharacterSkinColor>& colour : colours.List) {
        const ObjectRef<ColorCardController> card
            = Instantiate(ColorCardControllerTemplate, &ColorListHolder->Owner()).Find<ColorCardController>();
        card->Init(colour, *ColorListHolder);
        card->OnSelect.Subscribe(*this, [this, card] { SelectSkinColor(card); });
        card->OnEquip.Subscribe(
            *this, [this, card] { EquipSkinColor(card, ItemEquipSource::ButtonUseOnCustomizationScreen).Forget(); });
        ColorCardList.push_back(card);
    }
    // Registered last, since an update selects the worn card, and that needs the cards, their
    // subscriptions and SkinCardListController in place.
    GetService<IAccountService>()->RegisterListener(Ref(this));
}

int ColorCardListController::SelectedColorId() const
{
    return SelectedColorCard ? SelectedColorCard->CharacterSkinColor->Number
                             : GetService<IAccountService>()->PlayerLocal()->Custom->SkinColorId;
}

void ColorCardListController::SelectSkinColor(ObjectRef<ColorCardController> card)
{
    SelectedColorCard = card;
    // Otherwise the pick is just remembered, and SkinCardListController::SelectCard loads it once
    // an outfit that takes a colour is on the figure.
    if (SkinCardListController->TakesColor() && Pawn->PawnLoaded())
        Pawn->LoadColor(SelectedColorId());
}

ObjectRef<ColorCardController> ColorCardListController::UnsavedPick() const
{
    const ObjectRef<ColorCardController> card = SelectedColorCard;
    if (card && SkinCardListController->TakesColor() && !card->Equipped && card->CharacterSkinColor->Owned)
        return card;
    return {};
}

Task<> ColorCardListController::EquipSkinColor(ObjectRef<ColorCardController> card, ItemEquipSource source)
{
    const Ref<CharacterSkinColor> colour = card->CharacterSkinColor;
    co_await GetManager<SceneManager>()->WhenIdle();
    const auto response = co_await AsyncResponseCaller::Call(
        [colour, source] { return GetService<ICharacterSkinService>()->EquipSkinColor(colour, source); });
    // Success needs nothing here, as the worn mark is set by OnPlayerUpdated. After a failure the
    // card is redrawn from its own Equipped.
    if (response.Fail())
        card->Refresh();
}

void ColorCardListController::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    for (const ObjectRef<ColorCardController>& card : ColorCardList)
        card->UpdateState(*playerLocal->Custom);
    // Searched after all the cards are updated, or the card worn before could still be found.
    // Equipped is already true when Select runs, so a card that was selected before is not
    // equipped again by its toggle.
    const auto worn = std::ranges::find_if(ColorCardList, [](const auto& card) { return card->Equipped; });
    if (worn != ColorCardList.end())
        (*worn)->Select();
}

} // namespace Kwex::Valdor
