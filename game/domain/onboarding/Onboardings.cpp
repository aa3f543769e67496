/*
 * Decides when each tutorial step is due. A step weighs its own Completed flag, the flags of the
 * steps it depends on, which are looked up by FlowType in the player's list, and a condition drawn
 * from match stats, profile or road progress. The later redeem steps also wait for a road level
 * above the one stored in the step before them. The ShouldStart methods only read state, so
 * marking a step as completed, and storing its level, is left to the caller. The Describe
 * functions supply the type names and the fields that make up a step's state.
 */
#include "game/domain/onboarding/Onboardings.h"

#include "engine/base/Checked.h"
#include "engine/base/Type.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/player/PlayerStats.h"
#include "game/domain/road/PlayerProgress.h"

namespace Kwex::Valdor {

namespace {

// Matches on FlowType rather than on the class and takes the first hit, so a second entry with the
// same type would be ignored. The result is a reference, to be used before the list changes.
const Ref<BaseOnboarding>& FlowOf(const OnboardingList& onboardings, OnboardingFlowType type)
{
    return First(onboardings, [&](const auto& flow) { return flow->FlowType() == type; });
}

} // namespace

// A new enumerator has to be added here as well as in the enum, since the values are listed by
// hand.
void Describe(TypeBuilder<OnboardingFlowType>& type)
{
    type.Name("Kwex.Valdor.OnboardingFlowType");
    type.Value<OnboardingFlowType::Unknown>();
    type.Value<OnboardingFlowType::FirstMiniGame>();
    type.Value<OnboardingFlowType::SecondMiniGame>();
    type.Value<OnboardingFlowType::ThirdMiniGame>();
    type.Value<OnboardingFlowType::FirstMatch>();
    type.Value<OnboardingFlowType::Nickname>();
    type.Value<OnboardingFlowType::LumoRoadTooltip>();
    type.Value<OnboardingFlowType::LumoRoadFirstRedeem>();
    type.Value<OnboardingFlowType::LumoRoadSecondOpen>();
    type.Value<OnboardingFlowType::LumoRoadThirdOpen>();
}

// Completed is the only state all steps share. The flow type and the dependencies are fixed by
// each class, so they are not described as members.
void BaseOnboarding::Describe(TypeBuilder<BaseOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.BaseOnboarding");
    type.Base<Tamber::IValueObject>();
    type.Member("Completed", &BaseOnboarding::Completed);
}

bool BaseOnboarding::DependenciesCompleted(const OnboardingList& onboardings) const
{
    // A step without dependencies passes, because all_of is true for an empty range. Only the
    // flags of the listed steps are read, not the dependencies of those steps in turn.
    return std::ranges::all_of(Dependencies(), [&](OnboardingFlowType type) { return FlowOf(onboardings, type)->Completed; });
}

void LevelOnRedeemedOnboarding::Describe(TypeBuilder<LevelOnRedeemedOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.LevelOnRedeemedOnboarding");
    type.Base<BaseOnboarding>();
    type.Member("LevelWhenRedeemed", &LevelOnRedeemedOnboarding::LevelWhenRedeemed);
}

// Shared test of the second and third road openings: the step is open, its dependencies are done,
// a reward is waiting and the road has moved on since the previous step.
bool LevelOnRedeemedOnboarding::IsDueAfter(
    OnboardingFlowType previous, const OnboardingList& onboardings, const PlayerProgress& road) const
{
    // The level must be strictly higher: with LevelWhenRedeemed at 3, CurrentLevel 3 is not yet
    // due and 4 is. The result of As is dereferenced at once, so previous has to name a step
    // derived from LevelOnRedeemedOnboarding.
    return !Completed && DependenciesCompleted(onboardings) && road.HasUnlockedRewards()
        && FlowOf(onboardings, previous).As<LevelOnRedeemedOnboarding>()->LevelWhenRedeemed < road.CurrentLevel;
}

void FirstMiniGameOnboarding::Describe(TypeBuilder<FirstMiniGameOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.FirstMiniGameOnboarding");
    type.Base<BaseOnboarding>();
}
LIST_TYPE(FirstMiniGameOnboarding);

bool FirstMiniGameOnboarding::ShouldStart(const PlayerStats& stats) const
{
    // Any counted match ends the chance for this step, even if it was never completed.
    return !Completed && stats.TotalMatches == 0;
}

void SecondMiniGameOnboarding::Describe(TypeBuilder<SecondMiniGameOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.SecondMiniGameOnboarding");
    type.Base<BaseOnboarding>();
}
LIST_TYPE(SecondMiniGameOnboarding);

std::vector<OnboardingFlowType> SecondMiniGameOnboarding::Dependencies() const
{
    // This makes the second mini-game wait until the first one's flag is set.
    return {OnboardingFlowType::FirstMiniGame};
}

bool SecondMiniGameOnboarding::ShouldStart(const OnboardingList& onboardings, const PlayerStats& stats) const
{
    // The dependency check comes first, so the list is searched even when this step is already
    // completed.
    return DependenciesCompleted(onboardings) && !Completed && stats.TotalMatches == 0;
}

void ThirdMiniGameOnboarding::Describe(TypeBuilder<ThirdMiniGameOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.ThirdMiniGameOnboarding");
    type.Base<BaseOnboarding>();
}
LIST_TYPE(ThirdMiniGameOnboarding);

std::vector<OnboardingFlowType> ThirdMiniGameOnboarding::Dependencies() const
{
    // Both earlier games are named because the check does not follow dependencies further: with
    // only the second listed, a first one still open would go unnoticed.
    return {OnboardingFlowType::FirstMiniGame, OnboardingFlowType::SecondMiniGame};
}

bool ThirdMiniGameOnboarding::ShouldStart(const OnboardingList& onboardings, const PlayerStats& stats) const
{
    return DependenciesCompleted(onboardings) && !Completed && stats.TotalMatches == 0;
}

void FirstMatchOnboarding::Describe(TypeBuilder<FirstMatchOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.FirstMatchOnboarding");
    type.Base<BaseOnboarding>();
}
LIST_TYPE(FirstMatchOnboarding);

bool FirstMatchOnboarding::ShouldStart(const PlayerStats& stats) const
{
    // The same condition as for the first mini-game, with no look at the mini-games themselves.
    // Both can be due at once, so the order in which a caller asks decides which is shown.
    return !Completed && stats.TotalMatches == 0;
}

void NicknameOnboarding::Describe(TypeBuilder<NicknameOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.NicknameOnboarding");
    type.Base<BaseOnboarding>();
}
LIST_TYPE(NicknameOnboarding);

bool NicknameOnboarding::ShouldStart(const PlayerProfile& profile) const
{
    // Depends on the profile alone; neither matches played nor other steps hold it back.
    return !Completed && profile.FirstRename;
}

void LumoRoadOnboarding::Describe(TypeBuilder<LumoRoadOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.LumoRoadOnboarding");
    type.Base<BaseOnboarding>();
}
LIST_TYPE(LumoRoadOnboarding);

std::vector<OnboardingFlowType> LumoRoadOnboarding::Dependencies() const
{
    // The tooltip waits for the first match step to be flagged as completed, not merely for a
    // match to have been played.
    return {OnboardingFlowType::FirstMatch};
}

bool LumoRoadOnboarding::ShouldStart(const OnboardingList& onboardings, const PlayerProgress& road) const
{
    // Any progress on the road is enough: level 1 with 0 XP is not due, while level 1 with 10 XP
    // or level 2 with 0 XP is.
    return !Completed && DependenciesCompleted(onboardings) && (road.CurrentLevel >= 2 || road.CurrentXp > 0);
}

void LumoRoadFirstRedeemOnboarding::Describe(TypeBuilder<LumoRoadFirstRedeemOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.LumoRoadFirstRedeemOnboarding");
    type.Base<LevelOnRedeemedOnboarding>();
}
LIST_TYPE(LumoRoadFirstRedeemOnboarding);

bool LumoRoadFirstRedeemOnboarding::ShouldStart(const PlayerProgress& road) const
{
    // Starts the redeem chain, so there is no earlier level to compare with and an unlocked reward
    // suffices.
    return !Completed && road.HasUnlockedRewards();
}

void LumoRoadSecondOpenOnboarding::Describe(TypeBuilder<LumoRoadSecondOpenOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.LumoRoadSecondOpenOnboarding");
    type.Base<LevelOnRedeemedOnboarding>();
}
LIST_TYPE(LumoRoadSecondOpenOnboarding);

std::vector<OnboardingFlowType> LumoRoadSecondOpenOnboarding::Dependencies() const
{
    return {OnboardingFlowType::LumoRoadFirstRedeem};
}

bool LumoRoadSecondOpenOnboarding::ShouldStart(const OnboardingList& onboardings, const PlayerProgress& road) const
{
    // The flow named here must also be among the Dependencies, so that its level is read only once
    // that step is done.
    return IsDueAfter(OnboardingFlowType::LumoRoadFirstRedeem, onboardings, road);
}

void LumoRoadThirdOpenOnboarding::Describe(TypeBuilder<LumoRoadThirdOpenOnboarding>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.LumoRoadThirdOpenOnboarding");
    type.Base<LevelOnRedeemedOnboarding>();
}
LIST_TYPE(LumoRoadThirdOpenOnboarding);

std::vector<OnboardingFlowType> LumoRoadThirdOpenOnboarding::Dependencies() const
{
    return {OnboardingFlowType::LumoRoadFirstRedeem, OnboardingFlowType::LumoRoadSecondOpen};
}

bool LumoRoadThirdOpenOnboarding::ShouldStart(const OnboardingList& onboardings, const PlayerProgress& road) const
{
    // Measured against the second opening, not the first redeem. If those were done at levels 2
    // and 3, this one needs level 4.
    return IsDueAfter(OnboardingFlowType::LumoRoadSecondOpen, onboardings, road);
}

} // namespace Kwex::Valdor
