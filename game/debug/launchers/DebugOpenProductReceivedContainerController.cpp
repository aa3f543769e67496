#include "framework/application/Lookups.h"
#include "game/debug/DebugButton.h"
#include "game/debug/launchers/MockPlayerUpdates.h"
#include "game/domain/rewards/ChestContent.h"
#include "game/domain/rewards/GameContent.h"
#include "game/screens/productreceivedcontainer/ProductReceivedContainerSceneData.h"
#include "game/services/debug/DebugRewardService.h"

namespace Kwex::Valdor {

namespace {

struct DebugChestCardConfig {
    static void Describe(TypeBuilder<DebugChestCardConfig>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.DebugChestCardConfig");
        type.Member("ability", &DebugChestCardConfig::Ability);
        type.Member("amount", &DebugChestCardConfig::Amount);
        type.Member("convertedCoins", &DebugChestCardConfig::ConvertedCoins);
    }

    Ref<CardsReward> Create() const { return MakeRef<CardsReward>(Ability, Amount, ConvertedCoins); }

    AbilityName Ability = AbilityName::Unknown;
    int Amount = 0;
    int ConvertedCoins = 0;
};

struct DebugChestConfig {
    static void Describe(TypeBuilder<DebugChestConfig>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.DebugChestConfig");
        type.Member("rarity", &DebugChestConfig::Rarity);
        type.Member("cards", &DebugChestConfig::Cards);
        type.Member("coins", &DebugChestConfig::Coins);
    }

    Ref<ChestContent> Create() const
    {
        std::vector<Ref<CardsReward>> cards;
        for (const DebugChestCardConfig& card : Cards)
            cards.push_back(card.Create());
        return MakeRef<ChestContent>(Coins, cards, Rarity);
    }

    ChestRarity Rarity = ChestRarity::Unknown;
    std::vector<DebugChestCardConfig> Cards;
    int Coins = 0;
};

struct DebugCloudDropConfig {
    static void Describe(TypeBuilder<DebugCloudDropConfig>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.DebugCloudDropConfig");
        type.Member("rarity", &DebugCloudDropConfig::Rarity);
        type.Member("coins", &DebugCloudDropConfig::Coins);
        type.Member("convertedCoins", &DebugCloudDropConfig::ConvertedCoins);
        type.Member("cardQuantity", &DebugCloudDropConfig::CardQuantity);
        type.Member("cardReward", &DebugCloudDropConfig::CardReward);
        type.Member("hasAdReward", &DebugCloudDropConfig::HasAdReward);
        type.Member("cost", &DebugCloudDropConfig::Cost);
        type.Member("bonusCoins", &DebugCloudDropConfig::BonusCoins);
        type.Member("bonusConvertedCoins", &DebugCloudDropConfig::BonusConvertedCoins);
        type.Member("bonusCardQuantity", &DebugCloudDropConfig::BonusCardQuantity);
        type.Member("bonusCardReward", &DebugCloudDropConfig::BonusCardReward);
    }

    Ref<CloudDropContent> Create() const
    {
        const auto reward = MakeRef<CloudDropReward>(CardQuantity, CardReward, Coins, ConvertedCoins);
        const auto bonus = MakeRef<CloudDropReward>(BonusCardQuantity, BonusCardReward, BonusCoins, BonusConvertedCoins);
        return MakeRef<CloudDropContent>(
            MakeRef<CloudDropItem>(Rarity), reward, MakeRef<CloudDropBonus>(HasAdReward, Cost, bonus, Guid()));
    }

    CloudDropRarity Rarity = CloudDropRarity::Unknown;
    int Coins = 0;
    int ConvertedCoins = 0;
    int CardQuantity = 0;
    AbilityName CardReward = AbilityName::Unknown;
    bool HasAdReward = false;
    int Cost = 0;
    int BonusCoins = 0;
    int BonusConvertedCoins = 0;
    int BonusCardQuantity = 0;
    AbilityName BonusCardReward = AbilityName::Unknown;
};

void ApplyCloudDropBonus(const CloudDropBonus& bonus)
{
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
    Task<> OnClickButton() override
    {
        const Ref<GameContent> grant = CreateCustomGameContent();
        PushMockGains(grant->TotalCoinsReceived(), grant->TotalCardsReceived());
        const Ref<IDebugRewardService> rewards = GetService<IDebugRewardService>();
        rewards->RegisterCloudDrop(ApplyCloudDropBonus);
        return PushOverlay(MakeRef<ProductReceivedContainerSceneData>(grant, rewards));
    }

    Ref<GameContent> CreateCustomGameContent() const
    {
        GrantedProducts grant;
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
