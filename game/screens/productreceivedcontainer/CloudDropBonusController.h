#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/rewards/GameContent.h"
#include "game/services/account/IAccountService.h"
#include "game/services/rewards/IRewardService.h"

#include <functional>

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class ContainerItemController;
class TextController;

/// Offers a cloud drop's second reward, for an advert or for gems.
class CloudDropBonusController final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<CloudDropBonusController>& type);

    /// `rest` is what the grant has left after this drop. A drop without a bonus offers nothing. Once the bonus is taken, it
    /// calls `closeScene`.
    void Show(Ref<Valdor::CloudDropContent> cloudDrop, const GameContent& rest, Ref<IRewardService> rewardService,
        std::function<void()> closeScene);
    void Hide();
    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    void OnStarted() override;
    void Take(bool useCurrency);
    Routine GetBonus(bool useCurrency);
    Routine ApplyBonus();
    void HideAllButtons();

    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<ContainerItemController> Item;
    ObjectRef<KinomatorBase> CloseButtonKinomator;
    ObjectRef<ButtonController> FreeButton;
    ObjectRef<ButtonController> BuyButton;
    ObjectRef<TextController> CostLabel;
    ObjectRef<KinomatorBase> ButtonsKinomator;

    Ref<Valdor::CloudDropContent> CloudDropContent;
    Ref<IRewardService> RewardService;
    std::function<void()> CloseScene;
    int CoinsBeforeApplyBonus = 0;
    CardTotals CardsBeforeApplyBonus;
    RoutineHandle Request;
    bool HasPlayerChanged = false; // since the request began: its push may come before its answer
};

} // namespace Kwex::Valdor
