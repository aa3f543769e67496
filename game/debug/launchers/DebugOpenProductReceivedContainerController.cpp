/*
 * Builds a made-up grant of cloud drops and chests from the launcher's configs and opens the
 * container reveal on it. The configs are settled once, when the button is created, and each tap
 * then makes fresh content from them. A tap first pushes the grant's coins and cards to the
 * player, then leaves a callback with the debug reward service that pushes a cloud drop's bonus in
 * the same way.
 */
#include "framework/application/Lookups.h"
#include "game/debug/DebugButton.h"
#include "game/debug/launchers/MockContainers.h"
#include "game/debug/launchers/MockPlayerUpdates.h"
#include "game/domain/rewards/GameContent.h"
#include "game/screens/productreceivedcontainer/ProductReceivedContainerSceneData.h"
#include "game/services/debug/DebugRewardService.h"

namespace Kwex::Valdor {

namespace {

void ApplyCloudDropBonus(const CloudDropBonus& bonus)
{
    // Converted coins reach the player as coins, beside the cards: Coins 0, ConvertedCoins 20 and
    // 3 cards push 20 coins and 3 cards. Without a card the totals stay empty and no ability is
    // touched.
    const CardsReward& cards = *bonus.Reward->CardReward;
    PushMockGains(
        bonus.Reward->Coins + cards.ConvertedCoins, cards.HasCard() ? CardTotals{{cards.Ability, cards.Amount}} : CardTotals());
}

class DebugOpenProductReceivedContainerController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenProductReceivedContainerController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.DebugOpenProductReceivedContainerController");
        type.Base<DebugButton>();
        type.Member("CloudDrop", &DebugOpenProductReceivedContainerController::CloudDrop);
        type.Member("Chest", &DebugOpenProductReceivedContainerController::Chest);
        type.Member("CloudDropConfigs", &DebugOpenProductReceivedContainerController::CloudDropConfigs);
        type.Member("ChestConfigs", &DebugOpenProductReceivedContainerController::ChestConfigs);
    }

private:
    void OnCreated() override
    {
        // By reference, since validation rewrites the entries in place. Create passes the values
        // on as they are, so this has to come before the first tap.
        for (DebugCloudDropConfig& cloud : CloudDropConfigs)
            cloud.ValidateData();
        for (DebugChestConfig& chest : ChestConfigs)
            chest.ValidateConfig();
    }

    Task<> OnClickButton() override
    {
        const Ref<GameContent> grant = CreateCustomGameContent();
        PushMockGains(grant->TotalCoinsReceived(), grant->TotalCardsReceived());
        const Ref<IDebugRewardService> rewards = GetService<IDebugRewardService>();
        // Registered before the overlay is pushed, so the callback is in place by the time the
        // scene gets the service.
        rewards->RegisterCloudDrop(ApplyCloudDropBonus);
        return PushOverlay(MakeRef<ProductReceivedContainerSceneData>(grant, rewards));
    }

    Ref<GameContent> CreateCustomGameContent() const
    {
        GrantedProducts grant;
        // A flag that is off keeps its list out of the grant, even where the list is filled.
        if (CloudDrop)
            for (const DebugCloudDropConfig& cloud : CloudDropConfigs)
                grant.CloudDropContents.push_back(cloud.Create());
        if (Chest)
            for (const DebugChestConfig& chest : ChestConfigs)
                grant.ChestContents.push_back(chest.Create());
        return MakeRef<GameContent>(grant);
    }

    bool CloudDrop = false;
    bool Chest = false;
    std::vector<DebugCloudDropConfig> CloudDropConfigs;
    std::vector<DebugChestConfig> ChestConfigs;
};
LIST_TYPE(DebugOpenProductReceivedContainerController);

} // namespace

} // namespace Kwex::Valdor
