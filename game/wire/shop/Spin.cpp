/*
 * Converts a spin from the wire, from its prize categories down to the items in each, and the
 * daily spin state beside it. The work goes down level by level: Spin maps its categories, and
 * each category maps its items. Hit rates and quantities are copied as they are, with no check or
 * scaling on the way.
 */
#include "game/wire/shop/Spin.h"

#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void SpinPrizeCategoryItem::Describe(TypeBuilder<SpinPrizeCategoryItem>& type)
{
    type.Name("Kwex.Valdor.Wire.SpinPrizeCategoryItem");
    type.Member("HitRate", &SpinPrizeCategoryItem::HitRate);
    type.Member("ItemType", &SpinPrizeCategoryItem::ItemType);
    type.Member("Quantity", &SpinPrizeCategoryItem::Quantity);
}

Valdor::SpinPrizeCategoryItem SpinPrizeCategoryItem::ToDomain() const
{
    return {HitRate, ItemType, Quantity};
}

void SpinPrizeCategory::Describe(TypeBuilder<SpinPrizeCategory>& type)
{
    type.Name("Kwex.Valdor.Wire.SpinPrizeCategory");
    type.Member("PrizeCategoryType", &SpinPrizeCategory::PrizeCategoryType);
    type.Member("HitRate", &SpinPrizeCategory::HitRate);
    type.Member("Items", &SpinPrizeCategory::Items);
}

Ref<Valdor::SpinPrizeCategory> SpinPrizeCategory::ToDomain() const
{
    // Each item converts to a plain value, while the category itself is made as a Ref.
    return MakeRef<Valdor::SpinPrizeCategory>(PrizeCategoryType, HitRate, Mapped(Items));
}

void Spin::Describe(TypeBuilder<Spin>& type)
{
    type.Name("Kwex.Valdor.Wire.Spin");
    type.Member("Id", &Spin::Id);
    type.Member("PrizeCategories", &Spin::PrizeCategories);
}

Ref<Valdor::Spin> Spin::ToDomain() const
{
    return MakeRef<Valdor::Spin>(Id, Mapped(PrizeCategories));
}

void TimedReward::Describe(TypeBuilder<TimedReward>& type)
{
    type.Name("Kwex.Valdor.Wire.TimedReward");
    type.Member("Remaining", &TimedReward::Remaining);
    type.Member("AvailableDate", &TimedReward::AvailableDate);
    type.Member("FreeSpinEnabled", &TimedReward::FreeSpinEnabled);
    type.Member("TotalRewards", &TimedReward::TotalRewards);
    type.Member("AvailableRewards", &TimedReward::AvailableRewards);
}

Ref<DailySpin> TimedReward::ToDomain() const
{
    // TotalRewards goes before AvailableRewards: a total of 5 with 2 available is passed as 5, 2.
    return MakeRef<DailySpin>(Remaining, AvailableDate, FreeSpinEnabled, TotalRewards, AvailableRewards);
}

} // namespace Kwex::Valdor::Wire
