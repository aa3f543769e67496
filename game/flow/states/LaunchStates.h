#pragma once
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/BaseFlowState.h"

namespace Kwex::Valdor {

class PartyUpdate;

/// At home. It lies at the bottom for ever.
class IdleFlowState final : public BaseFlowState {
public:
    explicit IdleFlowState(MatchStateMachine& stateMachine) : BaseFlowState(stateMachine, AwaitsScreen::No) {}

    void GotBackOnTop(const Ref<BaseStateResult>&) override { OnSceneAppeared(); }
    void OnPartyUpdate(const Ref<PartyUpdate>& partyUpdate) override;
};

struct ShowingModalSkipGamesResult final : BaseStateResult {
    explicit ShowingModalSkipGamesResult(bool skip) : Skip(skip) {}

    bool Skip;
};

/// After the boot, the party's state decides: home, or back into the match that it is in.
class LaunchingState final : public BaseFlowState {
public:
    explicit LaunchingState(MatchStateMachine& stateMachine) : BaseFlowState(stateMachine, AwaitsScreen::No) {}

    void OnPartyUpdate(const Ref<PartyUpdate>& partyUpdate) override;
    void GotBackOnTop(const Ref<BaseStateResult>& result) override;

private:
    void FollowParty();

    Ref<PartyUpdate> LastPartyUpdate;
};

/// Makes home the only screen.
class ReplacingHomeSceneStackState final : public BaseFlowState {
public:
    explicit ReplacingHomeSceneStackState(MatchStateMachine& stateMachine) : BaseFlowState(stateMachine, AwaitsScreen::Yes) {}

    void Init() override;
};

} // namespace Kwex::Valdor
