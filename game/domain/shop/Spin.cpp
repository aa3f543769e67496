#include "game/domain/shop/Spin.h"

#include "engine/base/Checked.h"
#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<SpinType>& type)
{
    type.Name("Kwex.Valdor.SpinType");
    type.Value<SpinType::Unknown>();
    type.Value<SpinType::FreeDailySpin>();
    type.Value<SpinType::RewardedAdDailySpin>();
    type.Value<SpinType::CommonSpin>();
    type.Value<SpinType::RareSpin>();
    type.Value<SpinType::EpicSpin>();
}

void Describe(TypeBuilder<SpinPrizeCategoryType>& type)
{
    type.Name("Kwex.Valdor.SpinPrizeCategoryType");
    type.Value<SpinPrizeCategoryType::Unknown>();
    type.Value<SpinPrizeCategoryType::Coins>();
    type.Value<SpinPrizeCategoryType::Gems>();
    type.Value<SpinPrizeCategoryType::CharacterSkins>();
    type.Value<SpinPrizeCategoryType::AbilityCards>();
}

void Describe(TypeBuilder<SpinPrizeCategoryItemType>& type)
{
    type.Name("Kwex.Valdor.SpinPrizeCategoryItemType");
    type.Value<SpinPrizeCategoryItemType::Unknown>();
    type.Value<SpinPrizeCategoryItemType::CharacterSkinCommon>();
    type.Value<SpinPrizeCategoryItemType::CharacterSkinUncommon>();
    type.Value<SpinPrizeCategoryItemType::CharacterSkinRare>();
    type.Value<SpinPrizeCategoryItemType::CharacterSkinEpic>();
    type.Value<SpinPrizeCategoryItemType::CharacterSkinLegendary>();
    type.Value<SpinPrizeCategoryItemType::CharacterSkinSpecial>();
    type.Value<SpinPrizeCategoryItemType::CardsUncommon>();
    type.Value<SpinPrizeCategoryItemType::CardsRare>();
    type.Value<SpinPrizeCategoryItemType::CardsEpic>();
    type.Value<SpinPrizeCategoryItemType::CardsLegendary>();
    type.Value<SpinPrizeCategoryItemType::CurrencyCoins>();
    type.Value<SpinPrizeCategoryItemType::CurrencyGems>();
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
