#include "game/domain/shop/Spin.h"

#include "engine/base/Checked.h"
#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<SpinType>& type)
{
    type.Name("Kwex.Valdor.SpinType");
    type.Value("Unknown", SpinType::Unknown);
    type.Value("FreeDailySpin", SpinType::FreeDailySpin);
    type.Value("RewardedAdDailySpin", SpinType::RewardedAdDailySpin);
    type.Value("CommonSpin", SpinType::CommonSpin);
    type.Value("RareSpin", SpinType::RareSpin);
    type.Value("EpicSpin", SpinType::EpicSpin);
}

void Describe(TypeBuilder<SpinPrizeCategoryType>& type)
{
    type.Name("Kwex.Valdor.SpinPrizeCategoryType");
    type.Value("Unknown", SpinPrizeCategoryType::Unknown);
    type.Value("Coins", SpinPrizeCategoryType::Coins);
    type.Value("Gems", SpinPrizeCategoryType::Gems);
    type.Value("CharacterSkins", SpinPrizeCategoryType::CharacterSkins);
    type.Value("AbilityCards", SpinPrizeCategoryType::AbilityCards);
}

void Describe(TypeBuilder<SpinPrizeCategoryItemType>& type)
{
    type.Name("Kwex.Valdor.SpinPrizeCategoryItemType");
    type.Value("Unknown", SpinPrizeCategoryItemType::Unknown);
    type.Value("CharacterSkinCommon", SpinPrizeCategoryItemType::CharacterSkinCommon);
    type.Value("CharacterSkinUncommon", SpinPrizeCategoryItemType::CharacterSkinUncommon);
    type.Value("CharacterSkinRare", SpinPrizeCategoryItemType::CharacterSkinRare);
    type.Value("CharacterSkinEpic", SpinPrizeCategoryItemType::CharacterSkinEpic);
    type.Value("CharacterSkinLegendary", SpinPrizeCategoryItemType::CharacterSkinLegendary);
    type.Value("CharacterSkinSpecial", SpinPrizeCategoryItemType::CharacterSkinSpecial);
    type.Value("CardsUncommon", SpinPrizeCategoryItemType::CardsUncommon);
    type.Value("CardsRare", SpinPrizeCategoryItemType::CardsRare);
    type.Value("CardsEpic", SpinPrizeCategoryItemType::CardsEpic);
    type.Value("CardsLegendary", SpinPrizeCategoryItemType::CardsLegendary);
    type.Value("CurrencyCoins", SpinPrizeCategoryItemType::CurrencyCoins);
    type.Value("CurrencyGems", SpinPrizeCategoryItemType::CurrencyGems);
}

SpinPrizeCategoryItem::SpinPrizeCategoryItem(float hitRate, SpinPrizeCategoryItemType itemType, int quantity)
    : HitRate(Require::NotNegative(hitRate, "hitRate")), ItemType(itemType), Quantity(Require::NotNegative(quantity, "quantity"))
{
}

SpinPrizeCategory::SpinPrizeCategory(
    SpinPrizeCategoryType prizeCategoryType, float hitRate, std::vector<SpinPrizeCategoryItem> items)
    : PrizeCategoryType(prizeCategoryType), HitRate(Require::NotNegative(hitRate, "hitRate")), Items(std::move(items))
{
}

Spin::Spin(Guid id, std::vector<Ref<SpinPrizeCategory>> prizeCategories) : Id(id), PrizeCategories(std::move(prizeCategories)) {}

SpinPrizeCategoryItemType Spin::RaritySpin() const
{
    if (HasSkins())
        return First(Skins()->Items).ItemType;
    if (HasCoins())
        return SpinPrizeCategoryItemType::CurrencyCoins;
    if (HasGems())
        return SpinPrizeCategoryItemType::CurrencyGems;
    return HasAbilityCards() ? First(AbilityCards()->Items).ItemType : SpinPrizeCategoryItemType::Unknown;
}

int Spin::AbilityCardAmount() const
{
    return HasAbilityCards() ? First(AbilityCards()->Items).Quantity : 0;
}

Ref<SpinPrizeCategory> Spin::FindCategory(SpinPrizeCategoryType type) const
{
    const auto* const found = FindBy(PrizeCategories, &SpinPrizeCategory::PrizeCategoryType, type);
    return found ? *found : nullptr;
}

} // namespace Kwex::Valdor
