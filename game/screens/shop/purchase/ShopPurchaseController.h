#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

class GameContent;
class GameCurrencyProduct;
class PurchaseModalView;
struct ShopPurchaseResult;

/// One kind of offer in the purchase modal. It sits on its own picture, which is off until it is set up. Too little money, a
/// refusal and a failed call leave the modal open.
class ShopPurchaseController : public Component {
public:
    static void Describe(TypeBuilder<ShopPurchaseController>& type);

    /// The modal is done. The result may hold no grant.
    Event<const Ref<ShopPurchaseResult>&> OnPurchase;

protected:
    void Present(std::string title, std::string description);
    void Finish(Ref<GameContent> grant, bool isFromSpin = true);

    /// Looks into the purse first, and sends nothing where that is short.
    Task<> BuyProduct(Ref<GameCurrencyProduct> product, CurrencySpentOrigin origin, std::string itemId);

    /// For chests and cards it is the backend that looks into the purse.
    template <class Status>
    void FinishByStatus(Status status, Ref<GameContent> grant)
    {
        if (status == Status::Success)
            Finish(std::move(grant));
        else
            Refuse(status == Status::NotEnoughGems ? TextKey::shop_spin_warning_noResources_gems
                                                   : TextKey::network_error_modal_title);
    }

    ObjectRef<PurchaseModalView> View;

private:
    static void Refuse(TextKey reason);

    bool LacksAnswer = false; // of its latest purchase
};

} // namespace Kwex::Valdor
