/*
 * Declares the component that holds the shop's cards and the state kept between taps. Init comes
 * first: it supplies the cards that UpdateCards refreshes and the action that Reveal awaits. The
 * counter and the two flags at the end keep overlapping coroutines of one component from getting
 * in each other's way.
 */
#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "framework/services/CallbackResponse.h"
#include "game/Valdor.h"
#include "game/domain/shop/Products.h"
#include "game/screens/rewards/ProductReceivedSceneData.h"

#include <functional>

namespace Kwex::Valdor {

class CharacterSkin;
class ChestItem;
class GameContent;
class GameCurrencyProduct;
class ProductList;
class ShopCardOfferItemController;
class ShopDailySpinController;
struct ShopPurchaseModalSceneData;
class ShopSkinProductController;

/// Builds the shop's cards, and leads from a tap on one to its purchase.
class ProductListController final : public Component {
public:
    /// Ends when what was bought has been shown.
    using PurchaseAction = std::function<Task<>(Ref<GameContent>, ProductReceivedOrigin)>;

    static void Describe(TypeBuilder<ProductListController>& type);

    /// In place of the cards of an earlier attempt. Fails where a card's picture doesn't load.
    Task<CallbackResponse> Init(Ref<ProductList> catalogue, PurchaseAction onPurchase);
    void UpdateCards();

private:
    using Loads = std::vector<Task<CallbackResponse>>;

    void OnCreated() override;
    void Clear();
    SceneObject& GetHolder(ShopCategory category) const;
    const Template& GetSpinTemplate(const GameCurrencyProduct& product) const;
    Task<std::vector<Ref<ChestItem>>> GetChestList();
    Task<CallbackResponse> CreateDailySpin();
    // Appends a load for each skin or spin card, for Init to await together.
    void CreateGameCurrencyProducts(Loads& loads);
    void CreateCurrencyChests(std::vector<Ref<ChestItem>> chests);
    Task<> TryCreateCardOffer();
    Task<> UpdateCardOfferView();
    Task<> UpdateOwned();
    void MarkGranted(const GameContent& grant) const;
    void MarkOwned(const std::vector<Ref<CharacterSkin>>& outfits) const;

    Task<> OnClickDailySpinCard();
    Task<> Reveal(Ref<GameContent> grant, ProductReceivedOrigin origin);
    template <class Ware>
    void Offer(const Ware& ware, ProductReceivedOrigin origin);
    Task<> OpenPurchaseModal(Ref<ShopPurchaseModalSceneData> data, ProductReceivedOrigin origin);

    Template SkinOfferTemplate;
    Template ShopSpinCommonTemplate;
    Template ShopSpinRareTemplate;
    Template ShopSpinEpicTemplate;
    Template ShopSpinDailyTemplate;
    Template ShopChestTemplate;
    Template ShopCardOfferTemplate;

    // Each is off until it gets a card.
    ObjectRef<SceneObject> DailySpinHolder;
    ObjectRef<SceneObject> SpinsHolder;
    ObjectRef<SceneObject> OffersHolder;
    ObjectRef<SceneObject> CoinsHolder;
    ObjectRef<SceneObject> GemsHolder;
    ObjectRef<SceneObject> CardHolder;
    ObjectRef<SceneObject> ChestHolder;

    PurchaseAction OnPurchase;
    // Replaced by Init. The skin cards are given these same products, so a skin marked here can
    // show at the card's next UpdateView.
    std::vector<Ref<GameCurrencyProduct>> Products;
    // Just the skin cards: spin and chest cards aren't refreshed later, so no reference to them is
    // kept.
    std::vector<ObjectRef<ShopSkinProductController>> Skins;
    ObjectRef<ShopDailySpinController> DailySpinController;
    // Unset until a card offer has been loaded, so it is tested before use.
    ObjectRef<ShopCardOfferItemController> ShopCardOfferController;
    // Number of the newest card offer refresh; being unsigned, it may wrap round without undefined
    // behaviour.
    unsigned LatestRefresh = 0;
    // Set by LeftUnclear and by a failed reload, cleared when a reload starts.
    bool IsOwnedUnclear = false;
    // True from the tap until the modal's outcome is known, not through the reveal.
    bool PurchaseInProgress = false;
};

} // namespace Kwex::Valdor
