#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/domain/ads/AdsConfig.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/screens/rewards/ProductReceivedSceneData.h"
#include "game/screens/rewards/steps/ProductBaseController.h"

namespace Kwex::Tamber {
class VoraFxUfoGenerator;
}

namespace Kwex::Valdor {

class CurrencyContent;
class IRewardedLumoRoadMultiplyService;
class MultiplyRewardController;
class TextValueUpdateController;

/// Coins or gems, which fly to their purse. Those of the road can be multiplied for an advert.
class ProductCurrencyController final : public ProductBaseController {
public:
    static void Describe(TypeBuilder<ProductCurrencyController>& type);

    /// Shows the one currency that the type names.
    void Init(const CurrencyContent& currencyContent, ProductType currencyType, ProductReceivedOrigin origin, bool isSpin);
    void Close() override;
    void Reset() override;

private:
    void OnIntroCompleted() override;
    void TryInitMultiplyRewardButton(ProductReceivedOrigin origin);
    Task<> Multiply(Ref<IRewardedLumoRoadMultiplyService> placement, MultiplyRewardPlacementConfig config);
    bool IsCoins() const { return CurrencyType == ProductType::Coins; }

    ObjectRef<Valdor::MultiplyRewardController> MultiplyRewardController;
    ObjectRef<TextValueUpdateController> QuantityLabel;
    ObjectRef<VoraFxUfoGenerator> CoinGenerator;
    ObjectRef<VoraFxUfoGenerator> GemGenerator;
    ProductType CurrencyType = ProductType::Coins;
    int Amount = 0;
    bool ShouldMultiplyReward = false;
    bool WasMultiplied = false; // the backend does that once for a reward
};

} // namespace Kwex::Valdor
