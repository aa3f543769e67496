#pragma once
#include "game/domain/player/PlayerParts.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/domain/rewards/ChestContent.h"
#include "game/domain/rewards/CloudDrop.h"
#include "game/domain/skins/CharacterSkin.h"

namespace Kwex::Valdor {

/// A granted skin, or what was paid for one that the player had.
class CharacterSkinContent : public Shared {
public:
    CharacterSkinContent(Ref<Valdor::CharacterSkin> characterSkin, bool hasCharacterSkin, int coinsReward, int gemsReward);

    /// One that pays nothing is shown as new.
    bool IsDuplicatedSkin() const { return HasCharacterSkin && (CoinsReward > 0 || GemsReward > 0); }
    ProductType RewardType() const { return IsDuplicatedSkin() ? ProductType::DuplicatedSkin : ProductType::Skin; }

    Ref<Valdor::CharacterSkin> CharacterSkin;
    bool HasCharacterSkin = false;
    int CoinsReward = 0;
    int GemsReward = 0;
};

class CurrencyContent : public Shared {
public:
    CurrencyContent(int coins, int gems);

    bool HasCoins() const { return Coins > 0; }
    bool HasGems() const { return Gems > 0; }

    int Coins = 0;
    int Gems = 0;
};

/// What one spin of a prize wheel gave. Any of the three parts may be absent.
class SpinContent : public Shared {
public:
    SpinContent(
        Ref<CharacterSkinContent> skinContent, Ref<Valdor::CurrencyContent> currencyContent, Ref<CardsReward> abilityCardContent);

    ProductType RewardType() const;
    int TotalCoins() const;
    int TotalGems() const;

    Ref<CharacterSkinContent> SkinContent;
    Ref<Valdor::CurrencyContent> CurrencyContent;
    Ref<CardsReward> AbilityCardContent;
};

struct GrantedProducts {
    std::vector<Ref<CharacterSkinContent>> CharacterSkinContents;
    std::vector<Ref<CurrencyContent>> CurrencyContents;
    bool UnlockSlot = false; // the second ability slot
    std::vector<Ref<CardsReward>> CardsRewards;
    std::vector<Feature> Features;
    std::vector<Ref<SpinContent>> SpinContents;
    std::vector<Ref<CloudDropContent>> CloudDropContents;
    std::vector<Ref<ChestContent>> ChestContents;
};

/// All that a player is handed in one go. Its lists are queues: each Next takes from one and throws when that is empty, and
/// every list and total tells of what is left, so read those before the reveal.
class GameContent : public Shared, public GrantedProducts {
public:
    /// Puts the rarest skin last and coins before gems.
    explicit GameContent(GrantedProducts products = {});

    /// The steps of the reveal. A currency content is two steps with both coins and gems, and none with neither.
    std::vector<ProductType> GetProductTypeList() const;

    Ref<CharacterSkinContent> NextCharacterSkinContent();
    Ref<CurrencyContent> NextCurrencyContent();
    Ref<CardsReward> NextAbilityCardContent();
    Feature NextFeatureContent();
    Ref<SpinContent> NextSpinContent();
    Ref<CloudDropContent> NextCloudDropContent();
    Ref<ChestContent> NextChestContent();

    bool HasCloudDrops() const { return !CloudDropContents.empty(); }
    bool HasContainer() const { return HasCloudDrops() || !ChestContents.empty(); }

    /// The numbers of the new skins, in decimals.
    std::vector<std::string> SkinUnlockedIds() const;

    int TotalCoinsReceived() const;
    int TotalGemsReceived() const;

    /// Cards that were paid out count too, unless they lie in a cloud drop or chest.
    CardTotals TotalCardsReceived() const;
};
using IGameContent = GameContent;

} // namespace Kwex::Valdor
