/*
 * Declares the steps of the tutorial and the list that holds them. Every step shares a completion
 * flag, a flow type that identifies it and a set of flows it waits for; the redeem steps add the
 * level at which they were done. ShouldStart is not virtual and its parameters differ from class
 * to class, so a caller needs the concrete type to ask whether a step is due. The whole list is
 * passed in where a step has to check others.
 */
#pragma once
#include "framework/storage/IRoot.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

// Names are enough here, as the signatures below take these types by reference and OnboardingList
// is used inside BaseOnboarding itself.
class BaseOnboarding;
class PlayerProfile;
class PlayerProgress;
class PlayerStats;

// Each value but Unknown belongs to one concrete class below. The names mostly agree, but
// LumoRoadTooltip is the type of LumoRoadOnboarding.
enum class OnboardingFlowType {
    Unknown,
    FirstMiniGame,
    SecondMiniGame,
    ThirdMiniGame,
    FirstMatch,
    Nickname,
    LumoRoadTooltip,
    LumoRoadFirstRedeem,
    LumoRoadSecondOpen,
    LumoRoadThirdOpen,
};
void Describe(TypeBuilder<OnboardingFlowType>& type);

using OnboardingList = std::vector<Ref<BaseOnboarding>>;

/// One step of the tutorial. Each kind has a ShouldStart of its own, which tells whether it is due.
class BaseOnboarding : public Shared, public Tamber::IValueObject {
public:
    static void Describe(TypeBuilder<BaseOnboarding>& type);

    // The key by which steps find one another, so it must be unique within a list.
    virtual OnboardingFlowType FlowType() const = 0;

    /// The flows that must be completed first.
    virtual std::vector<OnboardingFlowType> Dependencies() const { return {}; }
    // True at once for a step that has no dependencies.
    bool DependenciesCompleted(const OnboardingList& onboardings) const;

    // Sets the flag and nothing else. For a redeem step LevelWhenRedeemed has to be stored
    // separately, or the next step compares with the old value.
    void SetCompleted() { Completed = true; }
    // Unlike SetCompleted, this can also reopen a step.
    void DebugSetCompleted(bool completed) { Completed = completed; }

    bool Completed = false;
};

/// A step on the road that remembers at which level it was done, so that the next one waits for a higher one.
class LevelOnRedeemedOnboarding : public BaseOnboarding {
public:
    static void Describe(TypeBuilder<LevelOnRedeemedOnboarding>& type);

    // At the initial 0, a road at level 1 or above already counts as having moved on.
    int LevelWhenRedeemed = 0;

protected:
    // Here previous must be the flow of another LevelOnRedeemedOnboarding, since its level is
    // read, and it must be present in the list.
    bool IsDueAfter(OnboardingFlowType previous, const OnboardingList& onboardings, const PlayerProgress& road) const;
};

// Has no dependencies, so ShouldStart needs no list.
class FirstMiniGameOnboarding : public BaseOnboarding {
public:
    static void Describe(TypeBuilder<FirstMiniGameOnboarding>& type);

    OnboardingFlowType FlowType() const override { return OnboardingFlowType::FirstMiniGame; }
    bool ShouldStart(const PlayerStats& stats) const;
};

class SecondMiniGameOnboarding : public BaseOnboarding {
public:
    static void Describe(TypeBuilder<SecondMiniGameOnboarding>& type);

    OnboardingFlowType FlowType() const override { return OnboardingFlowType::SecondMiniGame; }
    std::vector<OnboardingFlowType> Dependencies() const override;
    bool ShouldStart(const OnboardingList& onboardings, const PlayerStats& stats) const;
};

// Waits for both earlier mini-games.
class ThirdMiniGameOnboarding : public BaseOnboarding {
public:
    static void Describe(TypeBuilder<ThirdMiniGameOnboarding>& type);

    OnboardingFlowType FlowType() const override { return OnboardingFlowType::ThirdMiniGame; }
    std::vector<OnboardingFlowType> Dependencies() const override;
    bool ShouldStart(const OnboardingList& onboardings, const PlayerStats& stats) const;
};

class FirstMatchOnboarding : public BaseOnboarding {
public:
    static void Describe(TypeBuilder<FirstMatchOnboarding>& type);

    OnboardingFlowType FlowType() const override { return OnboardingFlowType::FirstMatch; }
    bool ShouldStart(const PlayerStats& stats) const;
};

class NicknameOnboarding : public BaseOnboarding {
public:
    static void Describe(TypeBuilder<NicknameOnboarding>& type);

    OnboardingFlowType FlowType() const override { return OnboardingFlowType::Nickname; }
    bool ShouldStart(const PlayerProfile& profile) const;
};

// Derives directly from BaseOnboarding: it keeps no level and takes no part in the redeem chain.
class LumoRoadOnboarding : public BaseOnboarding {
public:
    static void Describe(TypeBuilder<LumoRoadOnboarding>& type);

    OnboardingFlowType FlowType() const override { return OnboardingFlowType::LumoRoadTooltip; }
    std::vector<OnboardingFlowType> Dependencies() const override;
    bool ShouldStart(const OnboardingList& onboardings, const PlayerProgress& road) const;
};

// First link of the chain; its stored level is what the second opening is measured against.
class LumoRoadFirstRedeemOnboarding : public LevelOnRedeemedOnboarding {
public:
    static void Describe(TypeBuilder<LumoRoadFirstRedeemOnboarding>& type);

    OnboardingFlowType FlowType() const override { return OnboardingFlowType::LumoRoadFirstRedeem; }
    bool ShouldStart(const PlayerProgress& road) const;
};

class LumoRoadSecondOpenOnboarding : public LevelOnRedeemedOnboarding {
public:
    static void Describe(TypeBuilder<LumoRoadSecondOpenOnboarding>& type);

    OnboardingFlowType FlowType() const override { return OnboardingFlowType::LumoRoadSecondOpen; }
    std::vector<OnboardingFlowType> Dependencies() const override;
    bool ShouldStart(const OnboardingList& onboardings, const PlayerProgress& road) const;
};

// Last link of the chain: it inherits a level too, but no step here reads it.
class LumoRoadThirdOpenOnboarding : public LevelOnRedeemedOnboarding {
public:
    static void Describe(TypeBuilder<LumoRoadThirdOpenOnboarding>& type);

    OnboardingFlowType FlowType() const override { return OnboardingFlowType::LumoRoadThirdOpen; }
    std::vector<OnboardingFlowType> Dependencies() const override;
    bool ShouldStart(const OnboardingList& onboardings, const PlayerProgress& road) const;
};

} // namespace Kwex::Valdor
