#pragma once
#include "game/Valdor.h"
#include "game/screens/productreceivedcontainer/BaseContainerController.h"
#include "game/services/rewards/IRewardService.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class CloudDropBonusController;
class Vfx;

/// A cloud drop spins up to its rarity, holds one item, and then offers a bonus.
class CloudDropController final : public BaseContainerController {
public:
    static void Describe(TypeBuilder<CloudDropController>& type);

    /// Takes the next cloud drop out of the grant. Throws an ArgumentError for one that can't be shown.
    void SetupContainer(const Ref<Valdor::GameContent>& grant, Ref<IRewardService> rewardService);
    Routine ShowContainer() override;
    void Reset() override;

private:
    Routine OpenContainer() override;
    Routine ShowBonus();
    void CloseScene();

    ObjectRef<CloudDropBonusController> BonusController;
    ObjectRef<KinomatorBase> CloseButtonKinomator;
    ObjectRef<ButtonController> CloseButton;
    ObjectRef<KinomatorBase> SpinSequencer;
    ObjectRef<Vfx> IntroSpin;
    ObjectRef<SceneObject> RaritySpins; // has an effect by each rarity's name

    Ref<Valdor::CloudDropContent> CloudDropContent;
    Ref<IRewardService> RewardService;

    // What the grant still had to show, this drop included.
    CardTotals TotalCardsReceived;
    int TotalCoinsReceived = 0;
};

} // namespace Kwex::Valdor
