/*
 * Answers a cloud drop's redemption with a made-up success after handing the current bonus to the
 * registered callback; the refused calls end in a throw.
 */
#include "game/services/debug/DebugRewardService.h"

#include "game/services/debug/MadeUpAnswer.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<Ref<CloudDropBonusResult>>> DebugRewardService::RedeemCloudBonus(bool, Ref<CloudDropContent>)
{
    // Calling an empty std::function would throw std::bad_function_call, so without a callback the
    // bonus is skipped and the answer is still a success.
    if (ApplyBonus)
        ApplyBonus(*CurrentCloudDropContent);
    co_return MadeUpAnswer(
        MakeRef<CloudDropBonusResult>(CloudDropBonusStatus::Success, 0), EndPoints::Reward_Redeem_CloudDropBonus);
}

void DebugRewardService::Refuse()
{
    throw InvalidOperationError("The debug rewards know only a cloud drop's bonus.");
}

} // namespace Kwex::Valdor
