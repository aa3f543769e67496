#pragma once
#include "game/services/GameService.h"
#include "game/services/onboarding/IOnboardingService.h"

#include <functional>

namespace Kwex::Valdor {

class PlayerLocal;

class OnboardingService final : public GameService, public IOnboardingService {
public:
    using GameService::GameService;

    Ref<Valdor::OnboardingData> OnboardingData() const override { return Data; }
    void LoadOnboardingData() override;
    void SaveOnboardingData();

    bool ShouldStartFirstMiniGame() const override;
    bool ShouldStartSecondMiniGame() const override;
    bool ShouldStartThirdMiniGame() const override;
    bool HasToPlayMiniGamesOnboarding() const override;
    bool ShouldStartLumoRoadTooltip() const override;
    bool ShouldStartLumoRoadFirstRedeem() const override;
    bool ShouldStartLumoRoadSecondOpen() const override;
    bool ShouldStartLumoRoadThirdOpen() const override;
    bool ShouldStartFirstMatch() const override;
    bool ShouldStartNickname() const override;

    void DebugSetOnboardingCompleted(OnboardingFlowType flowType, bool completed) override;
    bool DebugIsOnboardingCompleted(OnboardingFlowType flowType) const override;

    /// Throws ArgumentError where the record has no such flow.
    void IsOnboardingCompleted(OnboardingFlowType flowType, const std::function<void(bool)>& callback) const;

private:
    void Complete(BaseOnboarding& flow) override;
    BaseOnboarding& FlowOf(OnboardingFlowType flowType) const;
    Ref<PlayerLocal> Player() const;

    Ref<Valdor::OnboardingData> Data;
};

} // namespace Kwex::Valdor
