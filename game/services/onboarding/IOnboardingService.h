#pragma once
#include "game/domain/onboarding/OnboardingData.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// The player's way through the tutorial, and which of its flows is due. The questions need the load and the first push.
class IOnboardingService : public virtual Tamber::IService {
public:
    virtual Ref<Valdor::OnboardingData> OnboardingData() const = 0;
    virtual void LoadOnboardingData() = 0;

    template <std::derived_from<BaseOnboarding> Flow>
    void CompleteOnboarding()
    {
        Complete(*OnboardingData()->Get<Flow>());
    }

    /// Not stored until the flow is completed.
    template <std::derived_from<LevelOnRedeemedOnboarding> Flow>
    void SetLevelWhenRedeemed(int level)
    {
        OnboardingData()->Get<Flow>()->LevelWhenRedeemed = level;
    }

    virtual bool ShouldStartFirstMiniGame() const = 0;
    virtual bool ShouldStartSecondMiniGame() const = 0;
    virtual bool ShouldStartThirdMiniGame() const = 0;
    virtual bool HasToPlayMiniGamesOnboarding() const = 0;
    virtual bool ShouldStartLumoRoadTooltip() const = 0;
    virtual bool ShouldStartLumoRoadFirstRedeem() const = 0;
    virtual bool ShouldStartLumoRoadSecondOpen() const = 0;
    virtual bool ShouldStartLumoRoadThirdOpen() const = 0;
    virtual bool ShouldStartFirstMatch() const = 0;
    virtual bool ShouldStartNickname() const = 0;

    // Hooks of the developers' tools, which neither change nor tell a real player's progress.
    virtual void DebugSetOnboardingCompleted(OnboardingFlowType flowType, bool completed) = 0;
    virtual bool DebugIsOnboardingCompleted(OnboardingFlowType flowType) const = 0;

private:
    virtual void Complete(BaseOnboarding& flow) = 0;
};

} // namespace Kwex::Valdor
