#pragma once
#include "engine/assets/AssetRef.h"
#include "game/Valdor.h"
#include "game/screens/rewards/steps/ProductBaseController.h"

namespace Kwex::Tamber {
class VoraFxUfoGenerator;
}

namespace Kwex::Valdor {

class AbilityCardView;
class AbilityConfigManager;
class CardsReward;
class GameContent;
class TextController;

/// Cards of one ability, which fly into the bar of its card; or the coins that were paid for them.
class ProductAbilityCardController final : public ProductBaseController {
public:
    static void Describe(TypeBuilder<ProductAbilityCardController>& type);

    /// `rest` is what the grant still has to show after this reward.
    void Init(Ref<CardsReward> reward, const GameContent& rest, bool isSpin);
    void Close() override;

private:
    void OnIntroCompleted() override;
    void CountCardsUp();

    ObjectRef<AbilityCardView> AbilityView;
    ObjectRef<TextController> QuantityCardLabel;
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;
    ObjectRef<VoraFxUfoGenerator> CoinGenerator;
    ObjectRef<VoraFxUfoGenerator> CardGenerator;
    Ref<CardsReward> Reward;
    int CardInitial = 0; // so many of the player's cards are still to be shown, these included
};

} // namespace Kwex::Valdor
