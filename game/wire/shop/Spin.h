/*
 * Holds a spin in wire form as categories that hold items, plus the separate daily spin state.
 */
#pragma once
#include "game/domain/shop/DailySpin.h"
#include "game/domain/shop/Spin.h"
#include "game/wire/Shape.h"

namespace Kwex::Valdor::Wire {

struct SpinPrizeCategoryItem {
    static void Describe(TypeBuilder<SpinPrizeCategoryItem>& type);

    Valdor::SpinPrizeCategoryItem ToDomain() const;

    float HitRate = 0;
    SpinPrizeCategoryItemType ItemType = SpinPrizeCategoryItemType::Unknown;
    int Quantity = 0;
};

struct SpinPrizeCategory {
    static void Describe(TypeBuilder<SpinPrizeCategory>& type);

    Ref<Valdor::SpinPrizeCategory> ToDomain() const;

    SpinPrizeCategoryType PrizeCategoryType = SpinPrizeCategoryType::Unknown;
    // Separate from the items' own HitRate; nothing here multiplies or totals the two.
    float HitRate = 0;
    ListOrNull<SpinPrizeCategoryItem> Items;
};

struct Spin {
    static void Describe(TypeBuilder<Spin>& type);

    Ref<Valdor::Spin> ToDomain() const;

    Guid Id;
    ListOrNull<SpinPrizeCategory> PrizeCategories;
};

/// The state of the daily spin.
struct TimedReward {
    static void Describe(TypeBuilder<TimedReward>& type);

    Ref<DailySpin> ToDomain() const;

    // A span, carried next to the date in AvailableDate; neither is worked out from the other
    // here.
    TimeSpan Remaining;
    DateTime AvailableDate;
    bool FreeSpinEnabled = false;
    int TotalRewards = 0;
    int AvailableRewards = 0;
};

} // namespace Kwex::Valdor::Wire
