/*
 * Builds the outfit cards, tries the picked outfit on the figure and sends an equip to the
 * backend. Init loads the pictures, makes the cards, registers for player updates and then selects
 * the worn card, and each step needs the one before. SelectCard moves the selection and loads the
 * look, while EquipSkin leaves the worn mark to OnPlayerUpdated. SelectedSkinCard is what the rest
 * goes by: UnsavedPick and TakesColor read it, and the colour list asks TakesColor before it
 * colours the figure.
 */
#include "game/screens/customization/looks/SkinCardListController.h"

#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/assets/AddressablesManager.h"
#include "framework/logging/Log.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/player/Player.h"
#include "game/pawns/characters/CharacterCustomize.h"
#include "game/screens/TryLoadLook.h"
#include "game/screens/customization/CustomizationMenuController.h"
#include "game/screens/customization/looks/ColorCardListController.h"
#include "game/screens/customization/looks/SkinCardController.h"
#include "game/screens/customization/looks/SkinLabelController.h"
#include "game/screens/customization/looks/SkinRarityFilterController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/screens/shop/ShopSceneData.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/services/skins/ICharacterSkinService.h"
#include "game/widgets/ButtonController.h"

#include <algorithm>

namespace Kwex::Valdor {

static void OpenShopForSkins(ShopAnalyticsSourceElement source)
{
    GetManager<SceneManager>()->Push(MakeRef<ShopSceneData>(source, SourceScene::Customization, ShopInitTab::Default));
}

void SkinCardListController::Describe(TypeBuilder<SkinCardListController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Skin.SkinCardListController");
    type.Base<Component>();
    type.Required("SkinCardTemplate", &SkinCardListController::SkinCardTemplate);
    type.Required("SkinRarityFilterController", &SkinCardListController::SkinRarityFilterController);
    type.Required("OwnedSkinsHolder", &SkinCardListController::OwnedSkinsHolder);
    type.Required("LockedSkinsHolder", &SkinCardListController::LockedSkinsHolder);
    type.Required("GetNewSkinsSection", &SkinCardListController::GetNewSkinsSection);
    type.Required("CustomizationMenuController", &SkinCardListController::CustomizationMenuController);
    type.Required("SkinLabelController", &SkinCardListController::SkinLabelController);
    type.Required("CharacterCustomize", &SkinCardListController::CharacterCustomize);
    type.Required("ColorCardList", &SkinCardListController::ColorCardList);
    type.Required("BuySkinsButton", &SkinCardListController::BuySkinsButton);
}
LIST_TYPE(SkinCardListController);

void SkinCardListController::OnStarted()
{
    SkinRarityFilterController->Init([this] { FilterSkins(); });
    SkinLabelController->Init([] { OpenShopForSkins(ShopAnalyticsSourceElement::SeeOnShop); });
    BuySkinsButton->SetClick([] { OpenShopForSkins(ShopAnalyticsSourceElement::MoreSkins); });
}

Task<AddressablesResponse> SkinCardListController::Init(Ref<CharacterSkinList> skins)
{
    const Ref<ICharacterAssetsLoadingService> assets = GetService<ICharacterAssetsLoadingService>();
    std::vector<Task<AddressablesResponseOf<Ref<Sprite>>>> loads;
    for (const Ref<ICharacterSkin>& skin : skins->List)
        loads.push_back(
            assets->AddressablesManager()->LoadAsset(assets->GetSkinDefinition(skin->Custom->SkinId)->SpriteAssetReference));

    std::vector<AddressablesResponseOf<Ref<Sprite>>> pictures;
    // All pictures are awaited before the first card is made. If the second of three fails, no
    // card exists yet, so a repeated Init does not double any.
    for (const auto& load : loads) {
        pictures.push_back(co_await load);
        if (pictures.back().Fail()) {
            Log::I(this, "Falha ao carregar sprites");
            co_return pictures.back();
        }
    }

    // The loads were requested in the order of skins->List, so one index fits both picture and
    // outfit. The handles are kept until OnDestroyed.
    for (std::size_t index = 0; index < pictures.size(); index++) {
        SpriteLoadHandles.push_back(pictures[index].OperationHandle);
        AddCard(skins->List[index], pictures[index].Data);
    }
    // Counted after the cards are made, as AddCard puts the locked ones under this holder.
    GetNewSkinsSection->SetActive(LockedSkinsHolder->ChildCount() > 0);
    GetService<IAccountService>()->RegisterListener(Ref(this));

    // Equipped starts false and is set by OnPlayerUpdated, so this search counts on the
    // registration above having delivered the player. Without a worn card nothing is selected yet,
    // and TakesColor is false.
    const auto worn = std::ranges::find_if(SkinCardList, [](const auto& card) { return card->Equipped; });
    if (worn != SkinCardList.end())
        co_await SelectCard(*worn);
    co_return AddressablesResponse();
}

void SkinCardListController::AddCard(const Ref<ICharacterSkin>& skin, Ref<Sprite> picture)
{
    // Chosen once, when the card is made; a player update does not move the card to the other
    // holder.
    SceneObject& holder = skin->Owned ? *OwnedSkinsHolder : *LockedSkinsHolder;
    const ObjectRef<SkinCardController> card = Instantiate(SkinCardTemplate, &holder).Find<SkinCardController>();
    card->Init(std::move(picture), skin, GetService<ICharacterAssetsLoadingService>()->GetSkinDefinition(skin->Custom->SkinId));
    card->OnSelect.Subscribe(*this, [this, card] { SelectCard(card).Forget(); });
    card->OnEquip.Subscribe(*this, [this, card] { EquipSkin(card, ItemEquipSource::ButtonUseOnCustomizationScreen).Forget(); });
    SkinCardList.push_back(card);
}

Task<> SkinCardListController::SelectCard(ObjectRef<SkinCardController> card)
{
    // Further taps on a selected card that is locked or worn end here, without loading the look
    // again.
    if (card == SelectedSkinCard)
        co_return;
    if (SelectedSkinCard)
        SelectedSkinCard->SetState(false);
    // Set before TakesColor, which reads it, and before the wait, so that an earlier load can tell
    // it has been overtaken.
    SelectedSkinCard = card;
    card->SetState(true);
    CustomizationMenuController->SetTabColorEnable(TakesColor());
    SkinLabelController->UpdateState(*card->CharacterSkin);

    // Of loads that overlap the figure takes the latest. The colour is asked for afterwards, as it may change meanwhile.
    const bool isLoaded = co_await TryLoadLook(CharacterCustomize, card->CharacterSkin->Custom);
    // The wait may outlast the screen or the pick. If a second card is tapped while the first one
    // loads, the first finds another card selected and leaves the colour to the second.
    if (isLoaded && IsAlive() && card == SelectedSkinCard && TakesColor() && CharacterCustomize->PawnLoaded())
        CharacterCustomize->LoadColor(ColorCardList->SelectedColorId());
}

Task<> SkinCardListController::EquipSkin(ObjectRef<SkinCardController> card, ItemEquipSource source)
{
    const Ref<ICharacterSkin> skin = card->CharacterSkin;
    co_await GetManager<SceneManager>()->WhenIdle();
    const auto response = co_await AsyncResponseCaller::Call(
        [skin, source] { return GetService<ICharacterSkinService>()->EquipSkin(skin, source); });
    // The card may already look worn from the tap, so a failure has to redraw it. After a success
    // just the figure is animated here.
    if (response.Fail())
        card->Refresh();
    else
        CharacterCustomize->PlayEquipAnimation();
}

ObjectRef<SkinCardController> SkinCardListController::UnsavedPick() const
{
    if (SelectedSkinCard && !SelectedSkinCard->Equipped && SelectedSkinCard->CharacterSkin->Owned)
        return SelectedSkinCard;
    return {};
}

bool SkinCardListController::TakesColor() const
{
    return SelectedSkinCard && SelectedSkinCard->SkinDefinition->CanChangeSkinColor;
}

// The selection is left alone, unlike in the colour list, so an outfit that is being tried on
// stays picked.
void SkinCardListController::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    for (const ObjectRef<SkinCardController>& card : SkinCardList)
        card->UpdateState(*playerLocal->Custom);
}

// Hiding a card does not unselect it, so SelectedSkinCard may be one that the filter keeps out of
// sight.
void SkinCardListController::FilterSkins() const
{
    for (const ObjectRef<SkinCardController>& card : SkinCardList)
        card->Owner().SetActive(SkinRarityFilterController->Passes(card->CharacterSkin->Rarity));
}

} // namespace Kwex::Valdor
