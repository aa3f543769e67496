/*
 * Registers the wire shapes of redeemed rewards and converts them from the outside in:
 * TimedRewardRedeem maps its prize, which in turn maps its GameContent.
 */
#include "game/wire/rewards/RewardRedeem.h"

#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void RewardRedeem::Describe(TypeBuilder<RewardRedeem>& type)
{
    type.Name("Kwex.Valdor.Wire.RewardRedeem");
    type.Member("GameContent", &RewardRedeem::GameContent);
}

Valdor::RewardRedeem RewardRedeem::ToDomain() const
{
    return {Mapped(GameContent)};
}

void TimedRewardPrize::Describe(TypeBuilder<TimedRewardPrize>& type)
{
    type.Name("Kwex.Valdor.Wire.TimedRewardPrize");
    type.Member("GameContent", &TimedRewardPrize::GameContent);
}

Valdor::TimedRewardPrize TimedRewardPrize::ToDomain() const
{
    return {Mapped(GameContent)};
}

void TimedRewardRedeem::Describe(TypeBuilder<TimedRewardRedeem>& type)
{
    type.Name("Kwex.Valdor.Wire.TimedRewardRedeem");
    type.Member("Prize", &TimedRewardRedeem::Prize);
    type.Member("ShopDailySpin", &TimedRewardRedeem::ShopDailySpin);
}

Valdor::TimedRewardRedeem TimedRewardRedeem::ToDomain() const
{
    // The braces fill the domain value by position, so the prize has to come before the spin
    // state.
    return {Mapped(Prize), Mapped(ShopDailySpin)};
}

} // namespace Kwex::Valdor::Wire
