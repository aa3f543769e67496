#include "game/services/onboarding/OnboardingService.h"

#include "engine/base/Lists.h"
#include "framework/settings/DeveloperTools.h"
#include "framework/storage/DatabaseManager.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

void OnboardingService::LoadOnboardingData()
{
    Data = DatabaseManager->Load<Valdor::OnboardingData>();
    if (!Data)
        Data = MakeRef<Valdor::OnboardingData>();
    Data->CreateOnboardingsIfNotExists();
    SaveOnboardingData();
}

void OnboardingService::SaveOnboardingData()
{
    DatabaseManager->StoreLater(Data);
}

void OnboardingService::Complete(BaseOnboarding& flow)
{
    flow.SetCompleted();
    SaveOnboardingData();
    GetService<IValdorAnalyticsService>()->OnboardingCompleted(NameOf(flow.FlowType()));
}

BaseOnboarding& OnboardingService::FlowOf(OnboardingFlowType flowType) const
{
    const Ref<BaseOnboarding>* const flow = FindBy(Data->Onboardings, &BaseOnboarding::FlowType, flowType);
    if (!flow)
        throw ArgumentError("Onboarding " + NameOf(flowType) + " não registrado");
    return **flow;
}

void OnboardingService::IsOnboardingCompleted(OnboardingFlowType flowType, const std::function<void(bool)>& callback) const
{
    const bool isCompleted = FlowOf(flowType).Completed;
    if (callback)
        callback(isCompleted);
}

bool OnboardingService::DebugIsOnboardingCompleted(OnboardingFlowType flowType) const
{
    return Tamber::DeveloperTools::AreOn() && FlowOf(flowType).Completed;
}

void OnboardingService::DebugSetOnboardingCompleted(OnboardingFlowType flowType, bool completed)
{
    if (!Tamber::DeveloperTools::AreOn())
        return;
    FlowOf(flowType).DebugSetCompleted(completed);
    SaveOnboardingData();
}

Ref<PlayerLocal> OnboardingService::Player() const
{
    return GetService<IAccountService>()->PlayerLocal();
}

bool OnboardingService::ShouldStartFirstMiniGame() const
{
    return Data->Get<FirstMiniGameOnboarding>()->ShouldStart(*Player()->Stats);
}

bool OnboardingService::ShouldStartSecondMiniGame() const
{
    return Data->Get<SecondMiniGameOnboarding>()->ShouldStart(Data->Onboardings, *Player()->Stats);
}

bool OnboardingService::ShouldStartThirdMiniGame() const
{
    return Data->Get<ThirdMiniGameOnboarding>()->ShouldStart(Data->Onboardings, *Player()->Stats);
}

bool OnboardingService::HasToPlayMiniGamesOnboarding() const
{
    return ShouldStartFirstMiniGame() || ShouldStartSecondMiniGame() || ShouldStartThirdMiniGame();
}

bool OnboardingService::ShouldStartLumoRoadTooltip() const
{
    return Data->Get<LumoRoadOnboarding>()->ShouldStart(Data->Onboardings, *Player()->Level);
}

bool OnboardingService::ShouldStartLumoRoadFirstRedeem() const
{
    return Data->Get<LumoRoadFirstRedeemOnboarding>()->ShouldStart(*Player()->Level);
}

bool OnboardingService::ShouldStartLumoRoadSecondOpen() const
{
    return Data->Get<LumoRoadSecondOpenOnboarding>()->ShouldStart(Data->Onboardings, *Player()->Level);
}

bool OnboardingService::ShouldStartLumoRoadThirdOpen() const
{
    return Data->Get<LumoRoadThirdOpenOnboarding>()->ShouldStart(Data->Onboardings, *Player()->Level);
}

bool OnboardingService::ShouldStartFirstMatch() const
{
    return Data->Get<FirstMatchOnboarding>()->ShouldStart(*Player()->Stats);
}

bool OnboardingService::ShouldStartNickname() const
{
    return Data->Get<NicknameOnboarding>()->ShouldStart(*Player()->Profile);
}

} // namespace Kwex::Valdor
