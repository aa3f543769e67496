#include "framework/application/Lookups.h"
#include "game/debug/DebugButton.h"
#include "game/debug/launchers/MockAmount.h"
#include "game/debug/launchers/MockPlayerUpdates.h"
#include "game/domain/rewards/ChestContent.h"
#include "game/domain/rewards/GameContent.h"
#include "game/screens/productreceivedcontainer/ProductReceivedContainerSceneData.h"
#include "game/services/debug/DebugRewardService.h"

#include <algorithm>

namespace Kwex::Valdor {

namespace {

MockAmount AtLeastOne(MockAmount amount)
{
    return {std::max(amount.Value, 1)};
}

// What a file leaves open, or says twice, is settled once it is read: no container comes without anything in it.

struct DebugChestCardConfig {
    static void Describe(TypeBuilder<DebugChestCardConfig>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.DebugChestCardConfig");
        type.Member("ability", &DebugChestCardConfig::Ability);
        type.Member("amount", &DebugChestCardConfig::Amount);
        type.Member("convertedCoins", &DebugChestCardConfig::ConvertedCoins);
    }

    void ValidateConfig()
    {
        if (Ability == AbilityName::Unknown)
            Ability = AbilityName::Banana;
        Amount = AtLeastOne(Amount);
    }

    Ref<CardsReward> Create() const { return MakeRef<CardsReward>(Ability, Amount, ConvertedCoins); }

    AbilityName Ability = AbilityName::Unknown;
    MockAmount Amount;
    MockAmount ConvertedCoins;
};

struct DebugChestConfig {
    static void Describe(TypeBuilder<DebugChestConfig>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.DebugChestConfig");
        type.Member("rarity", &DebugChestConfig::Rarity);
        type.Member("cards", &DebugChestConfig::Cards);
        type.Member("coins", &DebugChestConfig::Coins);
    }

    void ValidateConfig()
    {
        if (Rarity == ChestRarity::Unknown)
            Rarity = ChestRarity::Uncommon;
        Coins = AtLeastOne(Coins);
        for (DebugChestCardConfig& card : Cards)
            card.ValidateConfig();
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
    MockAmount Coins;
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

    void ValidateData()
    {
        if (Rarity == CloudDropRarity::Unknown)
            Rarity = CloudDropRarity::Uncommon;
        if (BonusCoins == 0 && BonusCardReward == AbilityName::Unknown)
            BonusCardReward = AbilityName::Banana;
        ValidateReward(CardReward, Coins, ConvertedCoins, CardQuantity);
        ValidateReward(BonusCardReward, BonusCoins, BonusConvertedCoins, BonusCardQuantity);
    }

    /// Cards where it names their ability, and otherwise coins.
    static void ValidateReward(AbilityName card, MockAmount& coins, MockAmount& convertedCoins, MockAmount& quantity)
    {
        const bool hasCoins = card == AbilityName::Unknown;
        coins = hasCoins ? AtLeastOne(coins) : MockAmount();
        quantity = hasCoins ? MockAmount() : AtLeastOne(quantity);
        if (hasCoins)
            convertedCoins = {};
    }

    Ref<CloudDropContent> Create() const
    {
        const auto reward = MakeRef<CloudDropReward>(CardQuantity, CardReward, Coins, ConvertedCoins);
        const auto bonus = MakeRef<CloudDropReward>(BonusCardQuantity, BonusCardReward, BonusCoins, BonusConvertedCoins);
        return MakeRef<CloudDropContent>(
            MakeRef<CloudDropItem>(Rarity), reward, MakeRef<CloudDropBonus>(HasAdReward, Cost, bonus, Guid()));
    }

    CloudDropRarity Rarity = CloudDropRarity::Unknown;
    MockAmount Coins;
    MockAmount ConvertedCoins;
    MockAmount CardQuantity;
    AbilityName CardReward = AbilityName::Unknown;
    bool HasAdReward = false;
    MockAmount Cost;
    MockAmount BonusCoins;
    MockAmount BonusConvertedCoins;
    MockAmount BonusCardQuantity;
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
    void OnCreated() override
    {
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
