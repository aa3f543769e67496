/*
 * Carries the arguments of two onboarding scenes, each struct naming the scene it belongs to
 * through SceneName. The fields are const, so what the constructor takes in stays the same for as
 * long as the scene reads it.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/match/SessionType.h"
#include "game/domain/onboarding/Onboardings.h"

#include <vector>

namespace Kwex::Valdor {

struct LoadingOnboardingSceneData final : ISceneData {
    LoadingOnboardingSceneData(
        OnboardingFlowType flowType, Valdor::SessionType sessionType, std::vector<Valdor::SessionType> sequenceSessions)
        : FlowType(flowType), SessionType(sessionType), SequenceSessions(std::move(sequenceSessions))
    {
    }
    std::string SceneName() const override { return "LoadingOnboarding"; }

    const OnboardingFlowType FlowType;
    // The type is qualified because this field has the same name and hides it within the struct.
    const Valdor::SessionType SessionType;
    const std::vector<Valdor::SessionType> SequenceSessions; // all tutorial games, in their order
};

struct MatchResultOnboardingSceneData final : ISceneData {
    explicit MatchResultOnboardingSceneData(std::vector<SessionType> sequenceSessions)
        : SequenceSessions(std::move(sequenceSessions))
    {
    }
    std::string SceneName() const override { return "MatchResultOnboarding"; }

    const std::vector<SessionType> SequenceSessions;
};

} // namespace Kwex::Valdor
