/*
 * Describes the contents that a reward can grant to TypeBuilder and converts them to the domain.
 * GameContent is the outermost shape: it maps its lists of skins, currencies, cards, spins, cloud
 * drops and chests and gathers them in one GrantedProducts. Spins and chests contain further card
 * rewards, which are converted by the same CardsReward shape. Ability and rarity names are parsed
 * from text along the way.
 */
#include "game/wire/rewards/GameContent.h"

#include "game/domain/abilities/AbilityName.h"
#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

void CharacterSkinContent::Describe(TypeBuilder<CharacterSkinContent>& type)
{
    type.Name("Kwex.Valdor.Wire.CharacterSkinContent");
    type.Member("CharacterSkin", &CharacterSkinContent::CharacterSkin);
    type.Member("HasCharacterSkin", &CharacterSkinContent::HasCharacterSkin);
    type.Member("CoinsReward", &CharacterSkinContent::CoinsReward);
    type.Member("GemsReward", &CharacterSkinContent::GemsReward);
}

Ref<Valdor::CharacterSkinContent> CharacterSkinContent::ToDomain() const
{
    // The skin is mapped whether or not HasCharacterSkin is set, so the flag does not excuse a
    // skin that cannot be converted. The two reward amounts are passed on unchanged next to it.
    return MakeRef<Valdor::CharacterSkinContent>(Mapped(CharacterSkin), HasCharacterSkin, CoinsReward, GemsReward);
}

void CurrencyContent::Describe(TypeBuilder<CurrencyContent>& type)
{
    type.Name("Kwex.Valdor.Wire.CurrencyContent");
    type.Member("Coins", &CurrencyContent::Coins);
    type.Member("Gems", &CurrencyContent::Gems);
}

Ref<Valdor::CurrencyContent> CurrencyContent::ToDomain() const
{
    // Coins come before Gems, here as in the reward items of a ranking.
    return MakeRef<Valdor::CurrencyContent>(Coins, Gems);
}

void CardsReward::Describe(TypeBuilder<CardsReward>& type)
{
    type.Name("Kwex.Valdor.Wire.CardsReward");
    type.Member("Ability", &CardsReward::Ability);
    type.Member("Amount", &CardsReward::Amount);
    type.Member("ConvertedCoins", &CardsReward::ConvertedCoins);
}

Ref<Valdor::CardsReward> CardsReward::ToDomain() const
{
    // Ability is text on the wire and becomes an AbilityName here. Amount and ConvertedCoins are
    // passed on as they are, with no sum or conversion between them.
    return MakeRef<Valdor::CardsReward>(
        ParseNamed<AbilityName>(Ability, "'ability' is not a valid ability."), Amount, ConvertedCoins);
}

void SpinContent::Describe(TypeBuilder<SpinContent>& type)
{
    type.Name("Kwex.Valdor.Wire.SpinContent");
    type.Member("CharacterSkinContent", &SpinContent::CharacterSkinContent);
    type.Member("CurrencyContent", &SpinContent::CurrencyContent);
    type.Member("CardsRewards", &SpinContent::CardsRewards);
}

Ref<Valdor::SpinContent> SpinContent::ToDomain() const
{
    // The three parts go through MappedOrNone, so a spin may yield a skin, currency or cards
    // without the others. They are evaluated in no fixed order, and none may depend on another.
    return MakeRef<Valdor::SpinContent>(
        MappedOrNone(CharacterSkinContent), MappedOrNone(CurrencyContent), MappedOrNone(CardsRewards));
}

void ChestContent::Describe(TypeBuilder<ChestContent>& type)
{
    type.Name("Kwex.Valdor.Wire.ChestContent");
    type.Member("ChestRarity", &ChestContent::ChestRarity);
    type.Member("Coins", &ChestContent::Coins);
    type.Member("CardsRewards", &ChestContent::CardsRewards);
}

Ref<Valdor::ChestContent> ChestContent::ToDomain() const
{
    // Parsed in a statement of its own, so an unknown rarity is met before the cards are mapped.
    // Valdor:: is needed because the bare name is the text member.
    const auto rarity = ParseNamed<Valdor::ChestRarity>(ChestRarity, "'rarity' is not a valid rarity.");
    // Cards go through Mapped here but through MappedOrNone in a spin, so the two treat their
    // lists differently.
    return MakeRef<Valdor::ChestContent>(Coins, Mapped(CardsRewards), rarity);
}

void GameContent::Describe(TypeBuilder<GameContent>& type)
{
    type.Name("Kwex.Valdor.Wire.GameContent");
    type.Member("CharacterSkinContents", &GameContent::CharacterSkinContents);
    type.Member("CurrencyContents", &GameContent::CurrencyContents);
    type.Member("UnlockSlot", &GameContent::UnlockSlot);
    type.Member("CardsRewards", &GameContent::CardsRewards);
    type.Member("FeatureContents", &GameContent::FeatureContents);
    type.Member("SpinsContents", &GameContent::SpinsContents);
    type.Member("CloudDropResults", &GameContent::CloudDropResults);
    type.Member("ChestContents", &GameContent::ChestContents);
}

Ref<Valdor::GameContent> GameContent::ToDomain() const
{
    // Designated initializers have to follow the order in which GrantedProducts declares its
    // members, and a member left out would get its default without an error, so a new kind of
    // content needs a line here as well as in Describe. The lists are converted from top to
    // bottom.
    return MakeRef<Valdor::GameContent>(GrantedProducts{
        .CharacterSkinContents = Mapped(CharacterSkinContents),
        .CurrencyContents = Mapped(CurrencyContents),
        .UnlockSlot = UnlockSlot,
        .CardsRewards = Mapped(CardsRewards),
        .Features = Select(FeatureContents, ParseFeature),
        .SpinContents = Mapped(SpinsContents),
        .CloudDropContents = Mapped(CloudDropResults),
        .ChestContents = Mapped(ChestContents),
    });
}

} // namespace Kwex::Valdor::Wire
